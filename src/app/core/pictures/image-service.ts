import { inject, Injectable } from '@angular/core';
import { PlatformService } from '../platform/platform-service';
import { GLOBAL_WINDOW } from '../platform/global-window';

export interface ImageResizeOptions {
  /** Without one there is no picture, and no address. */
  url: string | null | undefined;
  /** The box in screen pixels. A side of 0 or less means the screen's side plus this number. */
  width?: number;
  height?: number;
  /** Pixels of the picture for one pixel of the box: 2 for most pictures. */
  coefficient?: number;
  /** File extension of the wanted picture: "jpg", "png". */
  format?: string;
}

/** Addresses under which the platform delivers a picture in the size that a screen needs. */
@Injectable({ providedIn: 'root' })
export class ImageService {
  private readonly platform = inject(PlatformService);
  private readonly pictureServiceAddress = inject(GLOBAL_WINDOW).DEPLOYMENT?.pictureServiceAddress ?? '';

  /** Fills the box; what stands over is cut off. */
  resizeCover(options: ImageResizeOptions): string | null {
    return this.address(options, this.screenWidth(options), this.screenHeight(options));
  }

  /** Fits into the box as a whole. */
  resizeContain(options: ImageResizeOptions): string | null {
    return this.address(options, this.screenWidth(options), this.screenHeight(options), ',fit');
  }

  /** As wide as asked for, as high as the picture's own shape makes it. */
  resizeCoverW({ url, width, coefficient }: ImageResizeOptions): string | null {
    return this.address({ url, coefficient }, this.screenWidth({ width }), 0);
  }

  /** As high as asked for, as wide as the picture's own shape makes it. */
  resizeCoverH({ url, height, coefficient }: ImageResizeOptions): string | null {
    return this.address({ url, coefficient }, 0, this.screenHeight({ height }));
  }

  private screenWidth({ width = 0 }: Pick<ImageResizeOptions, 'width'>): number {
    return width > 0 ? width : this.platform.width + width;
  }

  private screenHeight({ height = 0 }: Pick<ImageResizeOptions, 'height'>): number {
    return height > 0 ? height : this.platform.height + height;
  }

  private address(
    { url, coefficient = 1, format }: ImageResizeOptions,
    width: number,
    height: number,
    fit = '',
  ): string | null {
    if (!url) return null;
    if (!this.pictureServiceAddress) return url;
    const density = Math.max(coefficient, 1);
    const size = `${Math.round(width * density)}x${Math.round(height * density)}`;
    const extension = format ? `.${format}` : '';
    return `${this.pictureServiceAddress}${size}${fit}${extension}/${url}`;
  }
}
