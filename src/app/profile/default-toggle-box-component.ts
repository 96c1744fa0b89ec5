/*
 * Builds one button for each section that ProfileSections offers and hands a click back to it.
 * Which section is open is read from there too, so the pressed state and the look of a tile follow
 * the shared state and nothing is remembered here. The texts and icons come from a fixed table,
 * joined to the sections in a computed list.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ProfileTab } from '../core/navigation/nav-service';
import { VarTextPipe } from '../core/texts/var-text-pipe';
import { SafeHtmlPipe } from '../ui/html/safe-html-pipe';
import { ProfileSections } from './profile-sections';

/**
 * A section that can be offered needs an entry here, as its button takes all its wording from it.
 * The title is the end of a text key and the icon the end of a class name: the cards use
 * profile.toggleBox.myCardsTitle and app-icon-card. The action goes into data-action unchanged.
 */
const tiles = {
  [ProfileTab.INFO]: { title: 'myDataTitle', icon: 'profile_settings', action: 'my-data' },
  [ProfileTab.ADDRESSES]: { title: 'myAddressesTitle', icon: 'location', action: 'addresses' },
  [ProfileTab.CARDS]: { title: 'myCardsTitle', icon: 'card', action: 'cards' },
  [ProfileTab.HISTORY]: { title: 'orderHistoryTitle', icon: 'history', action: 'order-history' },
};

/** Leads from one section of the profile to another. */
@Component({
  selector: 'app-default-toggle-box',
  imports: [SafeHtmlPipe, VarTextPipe],
  template: `
    <div>
      @for (tile of tiles(); track tile.section) {
        <button
          type="button"
          data-location="profile"
          [attr.data-action]="tile.action"
          [attr.aria-pressed]="tile.section === sections.open()"
          [class.chosen]="tile.section === sections.open()"
          (click)="sections.show(tile.section)"
        >
          @if (!withoutIcons()) {
            <i aria-hidden="true" [class]="'app-icon-' + tile.icon"></i>
          }
          <span [innerHTML]="'profile.toggleBox.' + tile.title | var_text | safeHtml"></span>
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      --tile-color: var(--app-placeholder-color);
      --chosen-tile-color: var(--app-surface-color);
      --chosen-tile-text-color: var(--app-surface-text-color);
      --chosen-tile-icon-color: var(--app-surface-icon-color);
      --chosen-tile-shadow: var(--app-shadow);

      display: block;
      container-type: inline-size;
      animation: unfold 0.25s ease-out;
    }

    div {
      display: grid;
      grid-auto-columns: minmax(0, 1fr);
      grid-auto-flow: column;
      gap: var(--app-space-8);
    }

    @container (width < 16rem) {
      div {
        grid-auto-flow: row;
        grid-template-columns: 1fr 1fr;
      }
    }

    button {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--app-space-8);
      padding: var(--app-space-12) var(--app-space-4);
      border-radius: var(--app-radius);
      background: var(--tile-color);
      color: var(--app-page-text-color);
      font: inherit;
      font-size: var(--app-text-caption);
      line-height: 1.25;
    }

    i {
      font-size: 1.5rem;
    }

    .chosen {
      background: var(--chosen-tile-color);
      box-shadow: var(--chosen-tile-shadow);
      color: var(--chosen-tile-text-color);
      font-weight: 600;

      i {
        background: var(--chosen-tile-icon-color);
      }
    }

    @keyframes unfold {
      from {
        opacity: 0;
        translate: 0 -12px;
      }
    }

    @media (prefers-reduced-motion: reduce) {
      :host {
        animation: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'group', 'aria-label': 'Разделы профиля' },
})
export class DefaultToggleBoxComponent {
  /**
   * The template compares open() with each tile's section twice, for aria-pressed and for the
   * chosen class, so what is seen and what is read aloud agree.
   */
  protected readonly sections = inject(ProfileSections);

  /**
   * The transform lets the bare attribute count as true, so a parent can write withoutIcons
   * without a binding.
   */
  readonly withoutIcons = input(false, { transform: booleanAttribute });

  /**
   * The order of the buttons is the order of offered(). The section is kept beside the entry's
   * fields because the template needs it to track the tile, to compare it with the open one and to
   * show it on a click.
   */
  protected readonly tiles = computed(() =>
    this.sections.offered().map((section) => ({ section, ...tiles[section] })),
  );
}
