/*
 * Puts a block of plain text on the page. The text is chosen from the settings, its variables are
 * resolved, and the result is cut into lines with breaks between them. The lines go in as strings,
 * so markup in them shows as characters and isn't run. The styles that only this element has are
 * set after the shared look.
 */
import type { WidgetElementProps } from '../model/widget-props.ts';
import { px } from '../names.ts';
import { setLook, type TextLook } from './look.ts';
import { resolveVariables, type TextVariable } from './text-variables.ts';
import { WidgetElementComponent } from './widget-element-component.ts';

export interface ArbitraryTextProps extends WidgetElementProps, TextLook {
  elementType: 'arbitraryText';
  /** {{7}} stands for what the guest has entered in element 7. */
  textContent: string;
  /** The text with those places filled. */
  defaultValue?: string;
  rotation?: number;
  whiteSpace?: string;
  lineHeight?: number;
  /** Drawn anew each time the page is shown. */
  variables?: TextVariable[];
}

export class ArbitraryTextElementComponent extends WidgetElementComponent<ArbitraryTextProps> {
  protected override hasContent(): boolean {
    return super.hasContent() && !!String(this.props.textContent ?? '').trim();
  }

  protected override fill(content: HTMLElement) {
    const { defaultValue, textContent, variables } = this.props;
    // An empty defaultValue still wins over textContent: ?? passes over null and undefined only.
    const lines = resolveVariables(String(defaultValue ?? textContent ?? ''), variables ?? []).split(/\r?\n/);
    // "a\nb" becomes "a", a br and "b"; the first line, at index 0, gets no break before it.
    content.append(
      ...lines.flatMap((line, index) => (index ? [document.createElement('br'), line] : [line])),
    );
  }

  protected override setElementStyles() {
    super.setElementStyles();
    const { rotation = 0, whiteSpace = '', lineHeight } = this.props;
    setLook(this.element, this.props);
    Object.assign(this.element.style, {
      padding: '8px',
      rotate: `${rotation}deg`,
      whiteSpace,
      lineHeight: lineHeight ? px(lineHeight) : '',
    });
  }
}
