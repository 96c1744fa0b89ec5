import { DOCUMENT, inject, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';

import { AngularDelegate, ConfigToken, provideComponentInputBinding } from '@ionic/angular/common';
import { initialize } from '@ionic/core/components';

/**
 * Sets the phone UI kit up. The kit's own function for it brings sheets and pop-overs into the first download; here
 * they come when they are needed (see `Overlays`).
 */
export const providePhoneKit = (config: Parameters<typeof initialize>[0] & { useSetInputAPI?: boolean }) =>
  makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    provideAppInitializer(() => {
      // Without it the kit hides its controls until a server-rendered page is hydrated.
      inject(DOCUMENT).documentElement.classList.add('ion-ce');
      initialize(config);
    }),
    provideComponentInputBinding(),
    AngularDelegate,
  ]);
