/*
 * Plays the part of the widget engine: the tests let its script tag load, fail or stay silent and
 * look at what the service then asks of it. Requests are started without awaiting them, because
 * they settle only when the script does. Fake timers drive the pause before embedding and the wait
 * for a silent script.
 */
import { TestBed } from '@angular/core/testing';
import type { Deployment } from '../deployment/deployment';
import { WidgetService } from './widget-service';

/**
 * Matches the start of the address only, as a repeated attempt uses a different one.
 */
const engineScript = () => document.querySelector<HTMLScriptElement>('script[src^="widget-js/bundle.js"]');

/**
 * The widget has to be on the window before the load event, since waiting requests look for it
 * right afterwards. Spreading the old object keeps the settings that the service put there.
 */
function startEngine() {
  const widget = { show: vi.fn(), close: vi.fn(), embed: vi.fn() };
  window.ecom = { ...window.ecom, widget };
  engineScript()!.dispatchEvent(new Event('load'));
  return widget;
}

describe('WidgetService', () => {
  let widgets: WidgetService;

  beforeEach(() => {
    vi.useFakeTimers();
    window.DEPLOYMENT = {
      widgetServiceAddress: 'https://widgets.example',
      widgetLeadsAddress: '',
      apiProtocol: 'https',
      apiHost: 'platform.example/api/public/v1/proxy',
    } as Deployment;
    widgets = TestBed.inject(WidgetService);
  });

  afterEach(() => {
    vi.useRealTimers();
    document.body.replaceChildren();
    document.head.querySelectorAll('script').forEach((script) => script.remove());
    delete window.ecom;
    delete window.DEPLOYMENT;
  });

  it('keeps early requests until the engine runs, in their order', async () => {
    const requests = [widgets.show('one'), widgets.show('two', 'show-2'), widgets.close('one')];
    expect(document.querySelectorAll('script')).toHaveLength(1);

    const engine = startEngine();
    await Promise.all(requests);

    expect(engine.show.mock.calls).toEqual([
      ['one', null],
      ['two', 'show-2'],
    ]);
    expect(engine.close).toHaveBeenCalledWith('one', null);
  });

  it('tells the engine before it starts whom to ask, and loads none where there is nobody', async () => {
    void widgets.show('one');
    // With no address for leads the API address is cut behind its first `/api/`, which drops
    // `public/v1/proxy`.
    expect(window.ecom).toMatchObject({
      widgetUrl: 'https://widgets.example',
      leadsUrl: 'https://platform.example/api/',
    });
    // With the first script gone, the last check would notice a second one being added.
    engineScript()!.remove();

    delete window.DEPLOYMENT;
    expect(await widgets.show('two')).toBe(false);
    expect(engineScript()).toBeNull();
  });

  it('tells what has happened in pop-ups also to a listener that comes later', () => {
    // The request is needed here because `processEvent` is put on the window when loading begins.
    void widgets.show('one');
    const heard: string[] = [];
    window.ecom!.processEvent!('ecom_popup_show', {});
    window.ecom!.processEvent!('ecom_popup_submit', {});
    widgets.reportTo((name) => heard.push(name));
    window.ecom!.processEvent!('ecom_popup_close', {});
    expect(heard).toEqual(['ecom_popup_show', 'ecom_popup_submit', 'ecom_popup_close']);
  });

  it('loads no engine only to close something', async () => {
    await widgets.close('one');
    expect(engineScript()).toBeNull();
  });

  it('copes without the engine, and tries again with the next request', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    const lost = widgets.show('one');
    engineScript()!.dispatchEvent(new Event('error'));
    expect(await lost).toBe(false);
    expect(engineScript()).toBeNull();

    const silent = widgets.show('one');
    const { src } = engineScript()!;
    // Neither load nor error comes, and the request must still end with false.
    await vi.advanceTimersByTimeAsync(30_000);
    expect(await silent).toBe(false);

    const shown = widgets.show('two');
    // For the same address the browser would go on waiting.
    expect(engineScript()!.src).not.toBe(src);
    const engine = startEngine();
    expect(await shown).toBe(true);
    // The two requests that failed before are not made up for once the engine runs.
    expect(engine.show).toHaveBeenCalledTimes(1);
    engine.show.mockResolvedValue(false);
    expect(await widgets.show('unknown')).toBe(false);
  });

  // The last requests come at 900, so the pause ends at 1900: at 1899 not even the engine is asked
  // for. The new widget takes over the entry of `first`, which therefore stays ahead of `second`,
  // and the request without a container is skipped.
  it('embeds the latest widget of every container once no request has come for a second', async () => {
    document.body.innerHTML = '<div id="first"></div><div id="second"></div>';
    widgets.callEmbed.next(['old', 'first']);
    widgets.callEmbed.next(['other', 'second']);
    vi.advanceTimersByTime(900);
    widgets.callEmbed.next(['new', 'first']);
    widgets.callEmbed.next(['lost', 'container that left the page']);
    vi.advanceTimersByTime(999);
    expect(engineScript()).toBeNull();

    vi.advanceTimersByTime(1);
    const engine = startEngine();
    await vi.runAllTimersAsync();

    expect(engine.embed.mock.calls).toEqual([
      ['new', 'first'],
      ['other', 'second'],
    ]);
  });
});
