import { cleanHtml } from '../../src/app/core/outside/clean-html.ts';
import type { WidgetElementProps } from '../model/widget-props.ts';
import { WidgetElementComponent } from './widget-element-component.ts';

export interface SocialsPostProps extends WidgetElementProps {
  elementType: 'socials';
  elementSubtype: 'youtubePost' | 'vimeoPost' | 'facebookPost';
  /** As the network gives it for other pages. */
  postHtml: string;
}

/** Of a post only its text and its player are shown; the network's scripts don't run. */
export class SocialsPostElementComponent extends WidgetElementComponent<SocialsPostProps> {
  protected override fill(content: HTMLElement) {
    content.innerHTML = cleanHtml(this.props.postHtml);
  }

  protected override setElementStyles() {
    super.setElementStyles();
    this.element.style.overflow = 'visible';
  }
}
