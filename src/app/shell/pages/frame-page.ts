import { Component, computed, input } from '@angular/core';
import { PageData } from '../../core/page-data/page-data';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { PageFrame } from '../../ui/page/page-frame';

interface TitledContent {
  title?: string;
  category?: { title?: string };
}

/** The frame of a page that has no content of its own yet: its title and the way back. */
@Component({
  selector: 'app-frame-page',
  imports: [PageFrame, VarTextPipe],
  template: `
    <app-page-frame
      [heading]="titleKey() ? (titleKey()! | var_text: titleParams()) : ownTitle()"
      [forOrdering]="isForOrdering()"
    />
  `,
})
export class FramePage {
  /** Without a key the title comes with the page's data. */
  readonly titleKey = input<string>();
  readonly isForOrdering = input(false);
  readonly data = input<PageData<TitledContent>>();

  protected readonly content = computed(() => this.data()?.content());
  protected readonly ownTitle = computed(() => this.content()?.category?.title ?? this.content()?.title);
  protected readonly titleParams = computed(() => ({ item: this.content()?.category }));
}
