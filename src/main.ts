import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from './app/shell/app-config';
import { AppRootComponent } from './app/shell/app-root';

// Outside the evaluation of this file: whoever watches requests (developer tools, measurements) notes where each one
// began, and for that the browser would have to read the whole bundle a second time.
queueMicrotask(() => {
  bootstrapApplication(AppRootComponent, appConfig).catch((error: unknown) => console.error(error));
});
