/*
 * Turns one push message into what its bubble shows. Everything on display is computed from the
 * `message` input: the rating as a number, the address of the picture, and the photos, which
 * arrive as JSON text and become pairs of small and large addresses. A tap on the button hands the
 * message's action to NavigationActionService and then tells the parent to close the list.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { star } from 'ionicons/icons';
import { DatexPipe } from '../../core/formatting/datex-pipe';
import { LibraryFunctionsService } from '../../core/formatting/library-functions-service';
import { readJson } from '../../core/outside/read-json';
import { ImageService } from '../../core/pictures/image-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { PushMessage } from '../../core/records/messages';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { AppButton } from '../button/app-button';
import { LinkyTextExtPipe } from '../html/linky-text-ext-pipe';
import { TilePicture } from '../pictures/tile-picture';

/**
 * An entry of the JSON in the message's `images`. The type is a claim about that text and isn't
 * checked at run time; the sizes may be absent.
 */
interface Photo {
  src: string;
  width?: number;
  height?: number;
}

/** One message as a chat bubble: the venue's on the left, the guest's own feedback with its rating on the right. */
@Component({
  selector: 'app-message-item',
  imports: [AppButton, DatexPipe, IonIcon, LinkyTextExtPipe, TilePicture, VarTextPipe],
  templateUrl: './message-item-component.html',
  styleUrl: './message-item-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageItemComponent {
  private readonly actions = inject(NavigationActionService);
  private readonly images = inject(ImageService);
  private readonly library = inject(LibraryFunctionsService);
  /**
   * Read once, when the bubble is created. It has to stand above `pictureHeight`, as fields are
   * initialised in order.
   */
  private readonly screenWidth = inject(PlatformService).width;

  readonly message = input.required<PushMessage>();
  /** The message's button leads elsewhere: the list of messages closes. */
  readonly emitCloseModal = output();

  protected readonly star = star;
  /**
   * A quarter of the screen, 125 at most: a width of 400 gives 100, and from 500 on it stays 125.
   */
  protected readonly pictureHeight = Math.min(this.screenWidth / 4, 125);
  /**
   * One switch for all photos of the message, not one for each.
   */
  protected readonly arePhotosLarge = signal(false);
  /**
   * The rating may be a number, a string or null. '0' and null both become 0 and a missing one
   * NaN, all of them falsy; the bare string '0' would be truthy.
   */
  protected readonly rating = computed(() => Number(this.message().rating));
  protected readonly picture = computed(() =>
    this.images.resizeCoverH({
      url: this.message().push_image_url,
      height: this.screenWidth / 4,
      coefficient: 1,
    }),
  );
  /**
   * Valid JSON need not be a list: `{"src":"a"}` parses, but has no `map`. Whatever isn't an array
   * counts as no photos, and the message still shows.
   */
  protected readonly photos = computed(() => {
    const photos = readJson<Photo[]>(this.message().images);
    return Array.isArray(photos) ? photos.map((photo) => this.addressesOf(photo)) : [];
  });

  /**
   * The action is started first and the list told to close right after, without waiting for a
   * result. A missing code or title goes out as an empty string, the params as they are.
   */
  protected clickButton() {
    const { push_button_action_code, push_button_action_params, push_button_title } = this.message();
    this.actions.doAction({
      action: push_button_action_code ?? '',
      action_param: push_button_action_params,
      title: push_button_title ?? '',
    });
    this.emitCloseModal.emit();
  }

  private addressesOf({ src, width = 0, height = 0 }: Photo) {
    const thumbnail = this.library.getCorrectgabarites(width, height);
    return {
      small: this.images.resizeCover({ url: src, coefficient: 1, ...thumbnail }),
      large: this.images.resizeCover({ url: src, coefficient: 1, width, height }),
    };
  }
}
