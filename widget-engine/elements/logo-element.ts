import type { WidgetElementProps } from '../model/widget-props.ts';
import { setPicture } from './look.ts';
import { WidgetElementComponent } from './widget-element-component.ts';

export interface LogoProps extends WidgetElementProps {
  elementType: 'logo';
  /** `enabled` shows it also where the widget has no logos. */
  logo: { url: string; enabled?: boolean };
}

export class LogoElementComponent extends WidgetElementComponent<LogoProps> {
  protected override fill(content: HTMLElement) {
    setPicture(content, { imageUrl: this.props.logo?.url, backgroundSize: 'contain' });
  }

  /** Over everything else on its page. */
  protected override getZIndex(): number {
    return 99_999;
  }
}
