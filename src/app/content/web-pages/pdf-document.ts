import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChildren,
} from '@angular/core';
import { Capacitor, CapacitorHttp } from '@capacitor/core';
import type { PDFDocumentProxy } from 'pdfjs-dist';

/** The pages of a PDF, as wide as the screen. Phones have no way of their own to show one inside an app. */
@Component({
  selector: 'app-pdf-document',
  template: `
    @for (shape of shapes(); track $index) {
      <canvas
        #page
        role="img"
        [attr.aria-label]="'Страница ' + ($index + 1)"
        [style.aspect-ratio]="shape"
      ></canvas>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-8);
    }

    canvas {
      display: block;
      width: 100%;
      background: #fff;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdfDocument {
  readonly url = input.required<string>();
  readonly loaded = output();
  readonly failed = output();

  /** Width by height of each page. */
  protected readonly shapes = signal<number[]>([]);
  private readonly canvases = viewChildren<string, ElementRef<HTMLCanvasElement>>('page', {
    read: ElementRef,
  });
  private document?: PDFDocumentProxy;
  private readonly nearby = new Set<Element>();
  /** The last drawing of each page: a canvas takes one at a time. */
  private readonly drawings = new WeakMap<Element, Promise<void>>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect((onCleanup) => {
      // Only pages near the screen are drawn: hundreds of them would not fit into a phone's memory.
      const observer = new IntersectionObserver((pages) => pages.forEach((page) => this.follow(page)), {
        root: host.parentElement,
        rootMargin: '100%',
      });
      this.canvases().forEach(({ nativeElement }) => observer.observe(nativeElement));
      onCleanup(() => observer.disconnect());
    });
    effect((onCleanup) => {
      const worker = new Worker(new URL('./pdf.worker', import.meta.url), { type: 'module' });
      // Without its code it leaves every question open.
      worker.onerror = () => {
        if (!this.document) this.failed.emit();
      };
      onCleanup(() => worker.terminate());
      void this.load(this.url(), worker);
    });
  }

  private async load(url: string, port: Worker) {
    try {
      const { getDocument, PDFWorker } = await import('pdfjs-dist/legacy/build/pdf.mjs');
      const source = Capacitor.isNativePlatform() ? { data: await fetchByPhone(url) } : { url };
      const document = await getDocument({ ...source, worker: PDFWorker.create({ port }) }).promise;
      this.document = document;
      this.shapes.set(await shapesOf(document));
      this.loaded.emit();
    } catch (error) {
      console.error('The document could not be shown', error);
      this.failed.emit();
    }
  }

  private follow({ target, isIntersecting }: IntersectionObserverEntry) {
    if (isIntersecting) this.nearby.add(target);
    else this.nearby.delete(target);
    const former = this.drawings.get(target) ?? Promise.resolve();
    const drawing = former.then(() => this.draw(target as HTMLCanvasElement));
    this.drawings.set(
      target,
      drawing.catch((error: unknown) => console.error('A page could not be drawn', error)),
    );
  }

  private async draw(canvas: HTMLCanvasElement) {
    const number = this.canvases().findIndex(({ nativeElement }) => nativeElement === canvas) + 1;
    if (!this.nearby.has(canvas) || !number || !this.document) {
      canvas.width = 0;
      return;
    }
    const page = await this.document.getPage(number);
    const density = Math.min(window.devicePixelRatio, 2);
    const scale = (canvas.clientWidth * density) / page.getViewport({ scale: 1 }).width;
    const viewport = page.getViewport({ scale });
    Object.assign(canvas, { width: Math.round(viewport.width), height: Math.round(viewport.height) });
    await page.render({ canvas, viewport }).promise;
  }
}

/** A page needs the server's leave to read a document of others, the phone itself doesn't. It gives the content as text. */
async function fetchByPhone(url: string): Promise<ArrayBuffer> {
  const { data } = await CapacitorHttp.get({ url: new URL(url).href, responseType: 'arraybuffer' });
  return (await fetch(`data:;base64,${data}`)).arrayBuffer();
}

async function shapesOf(document: PDFDocumentProxy): Promise<number[]> {
  const numbers = Array.from({ length: document.numPages }, (_, index) => index + 1);
  return Promise.all(
    numbers.map(async (number) => {
      const { width, height } = (await document.getPage(number)).getViewport({ scale: 1 });
      return width / height;
    }),
  );
}
