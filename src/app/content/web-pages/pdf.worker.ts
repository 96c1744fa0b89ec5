// Reads documents beside the app, so that the screen stays quick. There it has to bring what older phones lack itself.
import '../../core/platform/older-phones';
import 'pdfjs-dist/legacy/build/pdf.worker.min.mjs';
