import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { thumbsUp } from 'ionicons/icons';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import type { PageData } from '../../core/page-data/page-data';
import type { SocialEarnBonusItem } from '../../core/records/pages';
import { BusyAction, waitAMoment } from '../../core/requests/guards';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { AppButton } from '../../ui/button/app-button';
import { PageFrame } from '../../ui/page/page-frame';
import { FollowedBrowser } from './followed-browser';
import { NetworkIcon } from './network-icon';
import { type SocialTask, SocialTaskFlows } from './social-task-flows';
import { stepsOf, type TaskStep } from './task-steps';

/** Leads the buyer through one task of a social network, to the bonus for it. */
@Component({
  selector: 'app-feedback',
  imports: [AppButton, IonIcon, NetworkIcon, PageFrame, VarTextPipe],
  providers: [FollowedBrowser, SocialTaskFlows],
  template: `
    <app-page-frame menuItem="social_earn_bonus" [heading]="'social-earn-bonus-item.header.title' | var_text">
      <div class="titles">
        <p>{{ 'socialEarnBonusPage.title.bonus' | var_text }}</p>
        @for (block of blocks(); track block.network) {
          <app-network-icon [type]="block.network" />
        }
        <h2>{{ 'socialEarnBonusPage.title.social' | var_text }}</h2>
      </div>
      @for (block of blocks(); track block.network) {
        @if (block.label) {
          <section class="app-surface">
            <h3>{{ bonus() }} {{ 'socialEarnBonusPage.' + block.label | var_text }}</h3>
            @if (block.steps.length) {
              <ol>
                @for (step of block.steps; track $index) {
                  <li>
                    @for (text of step.texts; track text) {
                      <p>{{ inWords(text) }}</p>
                      @if (step.isLike && $first) {
                        <ion-icon aria-hidden="true" [icon]="like" />
                      }
                    }
                    @if (step.label) {
                      <button
                        type="button"
                        appButton
                        [disabled]="!isOpen(step)"
                        [busy]="rewarding.busy() && isOpen(step) && !!step.reward"
                        (click)="take(step)"
                      >
                        {{ 'socialEarnBonusPage.' + step.label | var_text }}
                      </button>
                    }
                  </li>
                }
              </ol>
            }
          </section>
        }
      }
    </app-page-frame>
  `,
  styles: `
    .titles {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--app-space-8);
      padding: var(--app-space-24) var(--app-space-16) var(--app-space-8);
      text-align: center;
    }

    .titles p,
    h2 {
      margin: 0;
      font-size: 1.3125rem;
      font-weight: 700;
      line-height: 1.2;
    }

    h2 {
      font-size: 1.5625rem;
    }

    section {
      overflow: hidden;
      margin: var(--app-space-16);
      box-shadow: var(--app-shadow);
    }

    h3 {
      margin: 0;
      padding: var(--app-space-12) var(--app-space-16);
      background: var(--app-element-background-color);
      color: var(--app-element-text-color);
      font-size: var(--app-text-body);
      font-weight: 700;
      line-height: 1.5;
    }

    ol {
      display: grid;
      gap: var(--app-space-16);
      margin: 0;
      padding: var(--app-space-16);
      padding-inline-start: calc(var(--app-space-12) + 1.25em);
    }

    li p {
      margin: 0 0 var(--app-space-8);
    }

    ion-icon {
      display: block;
      margin: 0 auto var(--app-space-8);
      color: var(--app-link-color);
      font-size: 32px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SocialEarnBonusItemPage {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly flows = inject(SocialTaskFlows);
  private readonly nav = inject(NavService);
  private readonly texts = inject(VariablesStateService);

  /** From the route. */
  readonly type = input.required<string>();
  readonly id = input.required<string>();
  readonly data = input.required<PageData<SocialEarnBonusItem>>();

  protected readonly like = thumbsUp;
  protected readonly rewarding = new BusyAction();
  private readonly task = computed((): SocialTask => ({
    ...this.data().content(),
    kind: this.type() === 'post' ? 'post' : 'group',
    id: this.id(),
  }));
  protected readonly blocks = computed(() =>
    /^(post|group)$/.test(this.type()) ? stepsOf(this.task()) : [],
  );
  protected readonly bonus = computed(() => {
    const { kind, post_bonus, group_bonus } = this.task();
    return kind === 'post' ? post_bonus : group_bonus;
  });

  /** A network's own login comes first, and only once. */
  protected isOpen({ after }: TaskStep): boolean {
    if (!after) return true;
    const token = after.network === 'vk' ? this.flows.vkToken() : this.flows.odToken();
    return after.login === !!token;
  }

  protected inWords(text: string): string {
    const task = this.task();
    return this.texts
      .getVariable(`socialEarnBonusPage.${text}`)
      .replace(/{{(post_bonus|group_bonus)}}/g, (_, bonus: 'post_bonus' | 'group_bonus') =>
        String(task[bonus]),
      );
  }

  /** The guest may close the network's page at any time, and begin again. */
  protected async take({ visit, reward }: TaskStep) {
    const isStillHere = this.nav.noteWhereabouts();
    if (visit && (await visit(this.flows, this.task())) !== true) return;
    if (!reward) return;
    await this.rewarding.run(async () => {
      if (!(await this.isGranted(reward(this.flows, this.task())))) return;
      // The list must know that this task is done.
      await waitAMoment(this.api.socialEarnBonusList(true));
      // Whoever has gone on to something else meanwhile stays there.
      if (isStillHere()) await this.nav.socialEarnBonusList();
    });
  }

  private async isGranted(reward: Promise<unknown>): Promise<boolean> {
    try {
      await reward;
    } catch (error) {
      void this.alert.error(error);
      return false;
    }
    const message = this.texts.getVariable('socialEarnBonusPage.success.message');
    void this.alert.alert(
      this.texts.getVariable('socialEarnBonusPage.success.title'),
      message.replace('{{bonus_amount}}', () => String(this.bonus())),
    );
    return true;
  }
}
