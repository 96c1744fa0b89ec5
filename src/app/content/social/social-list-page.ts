/*
 * Turns the links in the route's page data into a column of buttons and hands a tapped one to the
 * navigation service. The route binds data, page unwraps its content, and both the template and
 * the click handler read from page. A link without an address still shows its title and comment,
 * but its button is disabled and has no arrow. An empty list gives way to the empty state.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';
import type { PageData } from '../../core/page-data/page-data';
import type { SocialLink } from '../../core/records/pages';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { EmptyState } from '../../ui/empty/empty-state';
import { MessagesButtonComponent } from '../../ui/messages/messages-button-component';
import { PageFrame } from '../../ui/page/page-frame';
import { TilePicture } from '../../ui/pictures/tile-picture';

/** Where the brand is to be found in social networks. */
@Component({
  selector: 'app-feedback',
  imports: [
    AppMetricaIdDirective,
    EmptyState,
    IonIcon,
    MessagesButtonComponent,
    PageFrame,
    TilePicture,
    VarTextPipe,
  ],
  template: `
    <app-page-frame menuItem="social_list" [heading]="'social.header.title' | var_text">
      <app-messages-button end appMetricaId="message-button-click" />
      @for (link of page().list; track $index) {
        <button type="button" [disabled]="!link.link_url" (click)="goToSocialInfo(link)">
          @if (link.icon_url) {
            <img appTilePicture alt="" [src]="prepareUrlpath(link.icon_url)" />
          }
          <span class="social-info">
            <b>{{ link.title }}</b>
            <span>{{ link.comment }}</span>
          </span>
          @if (link.link_url) {
            <ion-icon aria-hidden="true" [icon]="arrow" />
          }
        </button>
      } @empty {
        <app-empty-state icon="social" heading="Здесь пока ничего нет" text="Загляните чуть позже" />
      }
    </app-page-frame>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: var(--app-space-12);
      width: calc(100% - 2 * var(--app-space-16));
      margin: var(--app-space-12) var(--app-space-16);
      padding: var(--app-space-12) var(--app-space-16);
      border-radius: var(--app-radius);
      background: var(--app-surface-color);
      box-shadow: var(--app-shadow);
      color: var(--app-surface-text-color);
      font: inherit;
      text-align: start;
    }

    img {
      flex: none;
      width: 48px;
      height: 48px;
      object-fit: contain;
    }

    .social-info {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-width: 0;
      color: var(--app-surface-muted-color);
      font-size: var(--app-text-small);
      overflow-wrap: anywhere;
    }

    b {
      color: var(--app-surface-text-color);
      font-size: 1.125rem;
    }

    ion-icon {
      flex: none;
      color: var(--app-surface-muted-color);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SocialListPage {
  private readonly actions = inject(NavigationActionService);

  /** From the route. */
  readonly data = input.required<PageData<{ list: SocialLink[]; is_external: boolean }>>();

  protected readonly arrow = chevronForward;
  /**
   * Lazy, so the required input is read only once the template asks, after Angular has bound it;
   * reading it earlier would throw. Another PageData from the route leads to a new value.
   */
  protected readonly page = computed(() => this.data().content());

  /** The platform knows the app's own pictures by the folder in which they once stood. */
  protected prepareUrlpath(address: string): string {
    return address.replace(/^\/?www\//i, '');
  }

  /**
   * Reached only for links with an address, because the template disables the other buttons.
   */
  protected goToSocialInfo({ link_url, title }: SocialLink) {
    // One flag of the page decides for the whole list; a single link can't choose between opening
    // inside and outside.
    const action = this.page().is_external ? 'url_external' : 'url_internal';
    this.actions.doAction({ action, action_param: link_url, title });
  }
}
