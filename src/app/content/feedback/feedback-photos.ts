/*
 * Keeps up to five photos for a review and uploads each one in the background. The array of slots
 * is the only state, and the list of photos and the uploading flag are computed from it. A photo
 * enters its slot before the upload starts, is swapped for a copy with its image id when that
 * succeeds, and leaves the slot when it fails. Photos are told apart by object identity, so an
 * answer for one that is already gone changes nothing.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Camera } from '@capacitor/camera';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import type { ApiError, Id } from '../../core/records/common';
import { VariablesStateService } from '../../core/texts/variables-state-service';

interface FeedbackPhoto {
  /** For the preview. */
  address: string;
  /** Nothing while it is being uploaded. */
  imageId?: Id;
}

const mostPhotos = 5;
const format = { quality: 100, targetWidth: 640, targetHeight: 640, correctOrientation: true };
const texts = 'modal.feedbackAdd.alertPhoto';

/** The photos of a review. Each is uploaded as soon as it is chosen, and takes the first free place. */
@Injectable()
export class FeedbackPhotos {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly texts = inject(VariablesStateService);

  /**
   * Stays five long, with gaps. If the second of three photos is removed, the next one lands at
   * index 1 and the others don't move.
   */
  private readonly slots = signal<(FeedbackPhoto | undefined)[]>(Array(mostPhotos).fill(undefined));
  readonly all = computed(() => this.slots().filter((photo) => photo !== undefined));
  readonly isUploading = computed(() => this.all().some(({ imageId }) => imageId === undefined));

  constructor() {
    // Closing the form gives back the preview addresses. Uploads under way run on, but their
    // results no longer find a slot.
    inject(DestroyRef).onDestroy(() => this.all().forEach((photo) => this.remove(photo)));
  }

  /** Says so when there is none. */
  hasPlace(): boolean {
    const hasPlace = this.all().length < mostPhotos;
    if (!hasPlace) void this.alert.alert('', this.texts.getVariable(`${texts}.maxPhotoError`));
    return hasPlace;
  }

  /** From the phone's gallery or camera, as the guest likes. */
  async ask() {
    await this.alert.choose({
      header: this.texts.getVariable(`${texts}.header`),
      firstText: this.texts.getVariable(`${texts}.chooseImg`),
      secondText: this.texts.getVariable(`${texts}.takePhoto`),
      // The brands' own styles know the buttons by these names.
      firstStyle: 'my-custom-class-gallery',
      secondStyle: 'my-custom-class-camera',
      thirdStyle: 'my-custom-class-back-button',
      firstFunction: () => void this.take(() => Camera.chooseFromGallery({ ...format, limit: 1 })),
      secondFunction: () => void this.take(() => Camera.takePhoto(format)),
    });
  }

  /**
   * Looks for a place again, because the gallery or the camera may have been open for a while
   * since the first check.
   */
  async add(picture: Blob) {
    if (!this.hasPlace()) return;
    const photo: FeedbackPhoto = { address: URL.createObjectURL(picture) };
    // Can't be -1: a place was found just above, and nothing is awaited in between.
    const place = this.slots().indexOf(undefined);
    this.slots.update((slots) => slots.with(place, photo));
    const form = new FormData();
    form.append('image', picture);
    try {
      const { imageId } = await this.api.uploadImage(form);
      // If the guest has removed the photo meanwhile, no slot matches and it doesn't come back.
      this.replace(photo, { ...photo, imageId });
    } catch (error) {
      console.error('A photo could not be uploaded', error);
      // The guest doesn't want it any more.
      if (!this.all().includes(photo)) return;
      this.remove(photo);
      const { isUnsent } = error as ApiError;
      // An unsent request is shown as the connection error it is; other failures get the text
      // about the photo.
      await this.alert.error(isUnsent ? error : this.texts.getVariable(`${texts}.loadPhotoError`));
    }
  }

  remove(photo: FeedbackPhoto) {
    this.replace(photo, undefined);
    // Without this the browser would hold the picture in memory as long as the page lives.
    URL.revokeObjectURL(photo.address);
  }

  private replace(photo: FeedbackPhoto, next: FeedbackPhoto | undefined) {
    this.slots.update((slots) => slots.map((slot) => (slot === photo ? next : slot)));
  }

  /**
   * The gallery answers with a list, the camera with a single photo. An empty list or a missing
   * path ends quietly, and a rejection, such as a cancelled choice, is only logged.
   */
  private async take(choose: () => Promise<{ webPath?: string } | { results: { webPath?: string }[] }>) {
    try {
      const chosen = await choose();
      const { webPath } = 'results' in chosen ? (chosen.results[0] ?? {}) : chosen;
      if (webPath) await this.add(await (await fetch(webPath)).blob());
    } catch (error) {
      console.warn('Camera plugin error or cancel', error);
    }
  }
}
