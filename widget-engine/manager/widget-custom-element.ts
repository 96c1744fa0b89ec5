/** Holds all pop-ups of the page, apart from the styles of the page. */
export class WidgetCustomElement extends HTMLElement {
  /** Set before the first element is made. */
  static stylesheetUrl = '';

  readonly elementsContainer = this.attachShadow({ mode: 'open' });

  connectedCallback() {
    if (this.elementsContainer.querySelector('link')) return;
    const style = document.createElement('link');
    style.rel = 'stylesheet';
    style.href = WidgetCustomElement.stylesheetUrl;
    this.elementsContainer.prepend(style);
  }

  appendElement(element: Node) {
    this.elementsContainer.append(element);
  }

  removeElement(element: Node) {
    this.elementsContainer.removeChild(element);
  }
}
