/*
 * Starts the app only after firstRepliesInReach has resolved; a failure of either step is logged
 * to the console.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { firstRepliesInReach } from './app/core/api/first-replies-interceptor';
import { appConfig } from './app/shell/app-config';
import { AppRootComponent } from './app/shell/app-root';

firstRepliesInReach()
  .then(() => bootstrapApplication(AppRootComponent, appConfig))
  .catch((error: unknown) => console.error(error));
