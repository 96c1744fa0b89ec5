/*
 * Checks what the guest is told when an upload fails, and that the photo's place is free again
 * afterwards. One table drives a single test: the fake upload first does what happens meanwhile,
 * then rejects, so the service's catch block already finds the changed state.
 */
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { FeedbackPhotos } from './feedback-photos';

describe('a photo that could not be uploaded', () => {
  const tooLarge = { success: false, error_description: 'Too large' };
  const offline = { error_description: 'Нет связи', isUnsent: true };

  it.each([
    ['is spoken of', tooLarge, 'nothing', ['modal.feedbackAdd.alertPhoto.loadPhotoError']],
    ['is not to blame without a connection', offline, 'nothing', [offline]],
    ['is nobody’s loss once it was taken back', tooLarge, 'taken back', []],
    ['is nobody’s loss once the form is closed', tooLarge, 'closed', []],
  ])('%s', async (_, failure, meanwhile, told) => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    Object.assign(URL, { createObjectURL: () => 'blob:1', revokeObjectURL: () => {} });
    const alert = { error: vi.fn() };
    const uploadImage = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: alert },
        { provide: ApiService, useValue: { uploadImage } },
        { provide: VariablesStateService, useValue: { getVariable: (key: string) => key } },
      ],
    });
    // An injector of its own plays the open form. Destroying it runs the service's onDestroy
    // callback, while the TestBed's own injector lives on for the expectations.
    const form = createEnvironmentInjector([FeedbackPhotos], TestBed.inject(EnvironmentInjector));
    const photos = form.get(FeedbackPhotos);
    uploadImage.mockImplementation(async () => {
      if (meanwhile === 'taken back') photos.remove(photos.all()[0]);
      if (meanwhile === 'closed') form.destroy();
      throw failure;
    });
    await photos.add(new Blob());
    // Flattening leaves the bare arguments of the calls, so an empty list means that no error was
    // shown.
    expect(alert.error.mock.calls.flat()).toEqual(told);
    expect(photos.all()).toEqual([]);
  });
});
