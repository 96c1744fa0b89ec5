/*
 * Shows a video in an iframe that exists only while the page is visible. fill merely works out the
 * player address; onToggle builds the frame from it at each showing and drops it when the page
 * goes. A link without a player address leaves the element without content.
 */
import type { WidgetElementProps } from '../model/widget-props.ts';
import { getVideoSrc, isYoutube, type VideoProps } from './video-address.ts';
import { WidgetElementComponent } from './widget-element-component.ts';
import { keepPlaying } from './youtube-player.ts';

export interface VideoElementProps extends WidgetElementProps {
  elementType: 'video';
  video: VideoProps;
}

/** Plays while its page is seen, each time from the beginning. */
export class VideoElementComponent extends WidgetElementComponent<VideoElementProps> {
  private address?: string;

  override onToggle(isVisible: boolean) {
    // Removing the frame is what stops the playback, and it keeps a repeated showing from adding a
    // second one.
    this.elementContent.replaceChildren();
    if (!isVisible || !this.address) return;
    const { video, size, label } = this.props;
    const frame = document.createElement('iframe');
    Object.assign(frame, {
      id: `frame-${this.id}`,
      title: label || 'Видео',
      src: this.address,
      width: String(size.width),
      height: String(size.height),
      allow: 'accelerometer; autoplay; clipboard-write; encrypted-media; gyroscope; picture-in-picture',
      allowFullscreen: true,
    });
    frame.style.border = '0';
    this.elementContent.append(frame);
    // Comes after the append, because keepPlaying gives up on a frame that isn't in the document.
    if (isYoutube(video)) void keepPlaying(frame, video);
  }

  protected override hasContent(): boolean {
    return !!this.address && super.hasContent();
  }

  protected override fill() {
    this.address = getVideoSrc(this.props.video);
  }
}
