import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { close } from 'ionicons/icons';
import { NavService } from '../../core/navigation/nav-service';
import { isForFrame } from '../../core/outside/addresses';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { EmptyState } from '../../ui/empty/empty-state';
import { SafePipe } from '../../ui/html/safe-pipe';
import { PdfDocument } from './pdf-document';

/** The content of a sheet that shows a page or a PDF of others. What can't be shown here opens outside the app. */
@Component({
  selector: 'app-web-page',
  imports: [EmptyState, IonIcon, IonSpinner, PdfDocument, SafePipe, VarTextPipe],
  templateUrl: './web-page.html',
  styleUrl: './web-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WebPage {
  protected readonly nav = inject(NavService);
  protected readonly sheet = inject(SheetHandle);

  readonly heading = input.required<string>();
  /** Nothing while it is on its way. */
  readonly url = input<string>();

  protected readonly closeIcon = close;
  protected readonly isPDF = computed(() => /\.pdf([?#]|$)/i.test(this.url() ?? ''));
  protected readonly state = linkedSignal<'loading' | 'loaded' | 'failed'>(() => {
    const url = this.url();
    return url === undefined || isForFrame(url) ? 'loading' : 'failed';
  });
}
