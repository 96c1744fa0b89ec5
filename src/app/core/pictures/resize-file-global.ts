import { resizeFile } from './resize-file';

declare global {
  interface Window {
    /** For scripts that stand beside the app. The app itself sends photos as they are. */
    resizeFile: typeof resizeFile;
  }
}

window.resizeFile = resizeFile;
