/** Holds all pop-ups of the page, apart from the styles of the page. */
export class WidgetCustomElement extends HTMLElement {
  /** Set before the first element is made. */
  static stylesheetUrl = '';

  readonly elementsContainer = this.attachShadow({ mode: 'open' });
  private styles?: Promise<void>;

  connectedCallback() {
    this.ready().catch(() => {});
  }

  /** Without its styles a pop-up would stand anywhere. When they didn't come, the next one asks for them again. */
  ready(): Promise<void> {
    return (this.styles ??= new Promise((resolve, reject) => {
      const style = document.createElement('link');
      style.rel = 'stylesheet';
      style.href = WidgetCustomElement.stylesheetUrl;
      style.onload = () => resolve();
      style.onerror = () => {
        style.remove();
        this.styles = undefined;
        reject(new Error('Widget styles are missing'));
      };
      this.elementsContainer.prepend(style);
    }));
  }

  appendElement(element: Node) {
    this.elementsContainer.append(element);
  }

  removeElement(element: Node) {
    this.elementsContainer.removeChild(element);
  }
}
