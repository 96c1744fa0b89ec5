import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NavService } from '../../core/navigation/nav-service';
import type { PageData } from '../../core/page-data/page-data';
import { PlatformService } from '../../core/platform/platform-service';
import type { SocialEarnBonusList } from '../../core/records/pages';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { PageFrame } from '../../ui/page/page-frame';
import { NetworkIcon } from './network-icon';

/** The groups to join and the posts to publish for which the buyer gets bonuses. */
@Component({
  selector: 'app-feedback',
  imports: [NetworkIcon, PageFrame, VarTextPipe],
  template: `
    <app-page-frame menuItem="social_earn_bonus" [heading]="'social-earn-bonus-list.header.title' | var_text">
      <p class="description">
        {{ 'socialEarnBonusList.description.startMessage' | var_text }}
        <b>
          {{ 'socialEarnBonusList.description.spanPrefix' | var_text }}
          {{ page().max_bonus }}
          {{ 'socialEarnBonusList.description.spanPostfix' | var_text }}
        </b>
      </p>
      @for (section of sections(); track section.kind) {
        <section class="app-surface">
          <h2>
            {{ 'socialEarnBonusList.' + section.kind + 'Description.spanPrefix' | var_text }}
            <b>+{{ section.bonus }}</b>
            {{ 'socialEarnBonusList.' + section.kind + 'Description.spanPostfix' | var_text }}
          </h2>
          <div class="soc-item-container">
            @for (task of section.tasks; track task.id) {
              <button
                type="button"
                [attr.aria-label]="task.type + (task.done ? ', выполнено' : '')"
                [disabled]="task.done"
                (click)="nav.socialEarnBonusItem(section.kind, task.id)"
              >
                <app-network-icon [type]="task.type" />
              </button>
            }
          </div>
        </section>
      }
      <p>{{ 'socialEarnBonusList.footer.title' | var_text }}</p>
    </app-page-frame>
  `,
  styles: `
    p {
      margin: var(--app-space-24) var(--app-space-16);
      text-align: center;
      text-wrap: balance;
    }

    .description {
      font-size: 1.3125rem;
      line-height: 1.3;
    }

    b {
      color: var(--app-link-color);
    }

    section {
      margin: var(--app-space-16);
      padding: var(--app-space-16);
      box-shadow: var(--app-shadow);
      text-align: center;
    }

    h2 {
      margin: 0 0 var(--app-space-12);
      font-size: 1.25rem;
      font-weight: 400;
      line-height: 1.2;
    }

    .soc-item-container {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: var(--app-space-12);
    }

    button {
      padding: 0;
      background: none;

      &:disabled {
        filter: grayscale(1);
        opacity: 0.5;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SocialEarnBonusListPage {
  private readonly isIos = inject(PlatformService).isIos;
  protected readonly nav = inject(NavService);

  /** From the route. */
  readonly data = input.required<PageData<SocialEarnBonusList>>();

  protected readonly page = computed(() => this.data().content());
  protected readonly sections = computed(() => {
    const { groups, posts, bonus_for_group, bonus_for_post } = this.page();
    const groupTasks = groups.map(({ social_id: id, ...task }) => ({ ...task, id }));
    const postTasks = posts
      .filter(({ type }) => !this.isIos || type !== 'facebook')
      .map(({ post_id: id, ...task }) => ({ ...task, id }));
    return [
      { kind: 'group', bonus: bonus_for_group, tasks: groupTasks },
      { kind: 'post', bonus: bonus_for_post, tasks: postTasks },
    ].filter(({ tasks }) => tasks.length);
  });
}
