// Reads documents beside the app, so that the screen stays quick.
import 'pdfjs-dist/legacy/build/pdf.worker.min.mjs';
