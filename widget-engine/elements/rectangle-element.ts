import { cssUrl } from '../../src/app/core/outside/addresses.ts';
import { ecom } from '../bridge.ts';
import type { Border } from '../model/button-props.ts';
import type { WidgetElementProps } from '../model/widget-props.ts';
import { px } from '../names.ts';
import { borderOf, setPicture, type Picture } from './look.ts';
import { WidgetElementComponent } from './widget-element-component.ts';

export interface RectangleProps extends WidgetElementProps, Picture {
  elementType: 'rectangle';
  backgroundColor?: string;
  border?: Border;
  rotation?: number;
  /** A picture whose shape the rectangle takes. */
  maskUrl?: string;
  /** In percent. */
  opacity?: number;
  /** Blurs the rectangle itself; the lens blurs what lies behind it. */
  filterBlurSize?: number;
  filterLensSize?: number;
}

/** A coloured box, or a picture. */
export class RectangleElementComponent extends WidgetElementComponent<RectangleProps> {
  protected override fill(content: HTMLElement) {
    const { imageUrl, backgroundColor = '', filterLensSize } = this.props;
    // An animated picture begins anew with each showing.
    const isMoving = /\.(gif|svg)$/.test(imageUrl ?? '');
    setPicture(content, { ...this.props, imageUrl: isMoving ? `${imageUrl}?t=${Date.now()}` : imageUrl });
    content.style.backgroundColor = backgroundColor;
    const lens = filterLensSize ? `blur(${px(filterLensSize)})` : '';
    // iPhones before iOS 18 know the second name only.
    Object.assign(content.style, { backdropFilter: lens, webkitBackdropFilter: lens });
  }

  protected override setElementStyles() {
    super.setElementStyles();
    const { border, rotation = 0, maskUrl, opacity, filterBlurSize } = this.props;
    const { style } = this.element;
    if (border) style.border = borderOf(border);
    style.rotate = `${rotation}deg`;
    // The one name that old web views know, too.
    if (maskUrl)
      style.webkitMask = `${cssUrl((ecom().pictureProxyUrl ?? '') + maskUrl)} center / 100% 100% no-repeat`;
    if (opacity != null) style.opacity = String(opacity / 100);
    if (filterBlurSize) style.filter = `blur(${px(filterBlurSize)})`;
  }
}
