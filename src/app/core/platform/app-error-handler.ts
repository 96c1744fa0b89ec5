import { ErrorHandler } from '@angular/core';

/** Receives every failure that no code handles. */
export class AppErrorHandler implements ErrorHandler {
  handleError(error: unknown) {
    console.error('Application error occured: ', error);
  }
}
