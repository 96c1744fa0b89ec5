/*
 * Drives a WebKit browser through the WebDriver protocol, with plain HTTP requests, on a virtual
 * screen of its own. start comes first: it launches both programs and stores the session's
 * address, on which the later commands are built. Looking and tapping run one search function
 * inside the page again and again until it gives a point or patience ends. Typing goes to whatever
 * has the focus, so a field has to be tapped before. end kills what has been launched, also when
 * start has failed halfway.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdir, writeFile } from 'node:fs/promises';
import { type AddressInfo, createServer } from 'node:net';
import { dirname } from 'node:path';
import type { Readable } from 'node:stream';
import { setTimeout as pause } from 'node:timers/promises';

/** For each step. Generous: a busy machine is slow, and a step that succeeds doesn't wait. */
const patience = 60_000;
const betweenTries = 100;

/** A window of the engine that iPhones have, in the hands of a guest: it waits for what can be seen. */
export class Phone {
  private readonly programs: ChildProcess[] = [];
  /** Where the browser listens. */
  private address = '';

  async start(): Promise<void> {
    // Xvfb picks a free display itself and writes its number to descriptor 3, the pipe that run
    // opens. If it writes “99” and a line break, the driver gets “:99”.
    const screen = this.run('Xvfb', ['-displayfd', '3', '-screen', '0', '800x1000x24', '-nolisten', 'tcp']);
    const signal = AbortSignal.timeout(patience);
    const [display] = (await once(screen.stdio[3] as Readable, 'data', { signal })) as [Buffer];
    const port = await freePort();
    this.run('WebKitWebDriver', [`--port=${port}`], {
      DISPLAY: `:${String(display).trim()}`,
      LANG: 'C.UTF-8',
      // Root, as whom tests run in a container, can't shut a browser in.
      WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
      LIBGL_ALWAYS_SOFTWARE: '1',
    });
    this.address = `http://127.0.0.1:${port}`;
    // The driver doesn't listen the moment it is spawned. Refused connections count as failed
    // attempts, and are tried again.
    const { sessionId } = await this.until('The browser has started', () =>
      this.ask<{ sessionId: string }>('session', { capabilities: {} }),
    );
    // Has to follow the session request, which goes to the bare address. Everything after it
    // belongs to the session.
    this.address += `/session/${sessionId}`;
    await this.ask('window/rect', { width: 390, height: 844 });
  }

  async opens(url: string): Promise<void> {
    await this.ask('url', { url });
  }

  async sees(words: string): Promise<void> {
    await this.until(`“${words}” can be seen`, () => this.placeOf(words));
  }

  /**
   * The point is measured from the corner of the viewport, as pointerMove counts by default, so it
   * needs no conversion.
   */
  async taps(words: string): Promise<void> {
    const [x, y] = await this.until(`“${words}” can be tapped`, () => this.placeOf(words));
    await this.does('pointer', [
      { type: 'pointerMove', x, y, duration: 0 },
      { type: 'pointerDown', button: 0 },
      { type: 'pointerUp', button: 0 },
    ]);
  }

  async types(text: string): Promise<void> {
    await this.does(
      'key',
      [...text].flatMap((value) => [
        { type: 'keyDown', value },
        { type: 'keyUp', value },
      ]),
    );
  }

  async keepsPicture(file: string): Promise<void> {
    await mkdir(dirname(file), { recursive: true });
    await writeFile(file, Buffer.from(await this.ask<string>('screenshot'), 'base64'));
  }

  end() {
    this.programs.forEach((program) => program.kill());
  }

  private run(name: string, options: string[], environment = {}): ChildProcess {
    const program = spawn(name, options, {
      env: { ...process.env, ...environment },
      stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
    });
    this.programs.push(program);
    return program;
  }

  /**
   * The function travels as source text, so it can use only its arguments and what the page
   * offers, nothing from this module. The driver waits for its promise.
   */
  private placeOf(words: string) {
    return this.ask<[number, number] | null>('execute/sync', {
      script: `return (${find})(...arguments)`,
      args: [words],
    });
  }

  private does(type: 'key' | 'pointer', actions: object[]) {
    return this.ask('actions', { actions: [{ type, id: type, actions }] });
  }

  /**
   * Without a body this is a GET, with one a POST, even if the body is empty. WebDriver wraps
   * results and errors alike in “value”, and an error has its message there.
   */
  private async ask<Value>(what: string, body?: object): Promise<Value> {
    const response = await fetch(
      `${this.address}/${what}`,
      body && { method: 'POST', body: JSON.stringify(body) },
    );
    const { value } = (await response.json()) as { value: Value & { message?: string } };
    if (!response.ok) throw new Error(value.message);
    return value;
  }

  /**
   * A null and a failure both lead to another try, and the last failure is kept as the cause. Any
   * falsy value counts as “not yet”, so an attempt mustn't return 0 or an empty string as its
   * result. The time is checked between attempts; a running one isn't cut off.
   */
  private async until<Value>(what: string, attempt: () => Promise<Value | null>): Promise<Value> {
    let cause: unknown;
    for (const end = Date.now() + patience; Date.now() < end; await pause(betweenTries)) {
      const value = await attempt().catch((error: unknown) => void (cause = error));
      if (value) return value;
    }
    throw new Error(`Not so: ${what}`, { cause });
  }
}

/** Runs in the page: the middle of what bears these words, once it can be used: it stands still and nothing covers it. */
async function find(words: string): Promise<[number, number] | null> {
  const bears = (element: Element) =>
    [element.textContent, element.ariaLabel, element.getAttribute('placeholder')].join().includes(words);
  const middleOf = (element: Element): [number, number] => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return [Math.round(x + width / 2), Math.round(y + height / 2)];
  };
  // The page on top comes last.
  for (const element of [...document.querySelectorAll('body *')].reverse()) {
    // Takes the innermost element: a parent whose child bears the words too is passed over.
    if (!bears(element) || [...element.children].some(bears)) continue;
    const middle = middleOf(element);
    // Outside the viewport there is no element at the point, and contains(null) is false, so what
    // is scrolled away is skipped like what is covered.
    if (!element.contains(document.elementFromPoint(...middle))) continue;
    for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
    const isReady = String(middleOf(element)) === String(middle) && !element.closest(':disabled');
    // An element that moved within two frames, or is disabled, ends this search with null instead
    // of giving way to the same words on a page below. The caller tries again.
    return isReady ? middle : null;
  }
  return null;
}

/**
 * Port 0 lets the system choose. The server has to be closed before the number is handed on, since
 * the driver will listen there itself.
 */
async function freePort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  server.close();
  await once(server, 'close');
  return port;
}
