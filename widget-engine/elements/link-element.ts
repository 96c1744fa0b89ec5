/*
 * Builds a link from the widget's props: `fill` makes the anchor with its address, text and
 * colours, and `setElementStyles` adds the look of the box around it.
 */
import { linkClass, openableAddress } from '../../src/app/core/outside/addresses.ts';
import type { WidgetElementProps } from '../model/widget-props.ts';
import { make } from '../names.ts';
import { setLook, type TextLook } from './look.ts';
import { showMarkup } from './markup.ts';
import { WidgetElementComponent } from './widget-element-component.ts';

export interface LinkProps extends WidgetElementProps, TextLook {
  elementType: 'link';
  link: {
    value: string;
    label: string;
    targetBlank?: boolean;
    color?: { link: string; active: string; visited: string };
  };
}

export class LinkElementComponent extends WidgetElementComponent<LinkProps> {
  protected override fill(content: HTMLElement) {
    const { value, label, targetBlank, color } = this.props.link;
    const link = make('a', 'link');
    // The app opens it with what the phone has for such an address, and stays where it is.
    link.classList.add(linkClass);
    const address = openableAddress(value);
    // An address that `openableAddress` gives nothing for leaves the anchor without `href`: its
    // text is shown, but it leads nowhere.
    if (address) link.href = address;
    if (targetBlank) link.target = '_blank';
    void showMarkup(link, label);
    // Becomes `--link-color`, `--active-color` and `--visited-color`. Inline styles can't address
    // states such as visited, so a style sheet has to pick these up.
    for (const [state, its] of Object.entries(color ?? {})) link.style.setProperty(`--${state}-color`, its);
    content.append(link);
  }

  protected override setElementStyles() {
    super.setElementStyles();
    setLook(this.element, this.props);
    Object.assign(this.element.style, { padding: '8px', lineHeight: '1.5' });
  }
}
