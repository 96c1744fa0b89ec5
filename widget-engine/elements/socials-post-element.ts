import type { WidgetElementProps } from '../model/widget-props.ts';
import { showMarkup } from './markup.ts';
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
    void showMarkup(content, this.props.postHtml);
  }

  protected override setElementStyles() {
    super.setElementStyles();
    this.element.style.overflow = 'visible';
  }
}
