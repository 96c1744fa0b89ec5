import type { WidgetElementProps } from '../model/widget-props.ts';
import { showMarkup } from './markup.ts';
import { WidgetElementComponent } from './widget-element-component.ts';

export interface HTMLInputProps extends WidgetElementProps {
  elementType: 'html-input';
  defaultHtml: string;
}

/** The marketer's own markup. It stands apart: its styles change nothing else. */
export class HTMLInputElementComponent extends WidgetElementComponent<HTMLInputProps> {
  private isEmpty = true;

  /** Marketers also put scripts here, which only count something. They don't run. */
  protected override hasContent(): boolean {
    return !this.isEmpty;
  }

  protected override fill(content: HTMLElement) {
    const html = this.props.defaultHtml ?? '';
    const page = new DOMParser().parseFromString(html, 'text/html');
    const styles = page.querySelectorAll('style');
    const style = document.createElement('style');
    style.textContent = [...styles].map(({ textContent }) => textContent).join('\n');
    page.querySelectorAll('script, noscript, style').forEach((code) => code.remove());
    this.isEmpty = !page.body.childElementCount && !page.body.textContent.trim();
    const markup = document.createElement('div');
    content.attachShadow({ mode: 'open' }).append(style, markup);
    void showMarkup(markup, html);
  }

  protected override setElementStyles() {
    super.setElementStyles();
    // As wide as its place, unless a word is wider, and as high as it gets.
    Object.assign(this.element.style, { minWidth: 'min-content', height: '', overflow: 'visible' });
  }
}
