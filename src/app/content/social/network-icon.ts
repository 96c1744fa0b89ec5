import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** The app's pictures of the networks, by the names that the platform gives them. */
const pictures: Record<string, string> = {
  vkontakte: 'vk',
  odnoklassniki: 'odk',
  facebook: 'fb',
  instagram: 'inst',
};

/** The sign of a social network: `<app-network-icon type="vkontakte" />`. */
@Component({
  selector: 'app-network-icon',
  template: `<img [alt]="type()" [src]="address()" />`,
  styles: `
    :host,
    img {
      display: block;
      width: 64px;
      aspect-ratio: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NetworkIcon {
  readonly type = input.required<string>();

  protected readonly address = computed(() => `img/social-list/${pictures[this.type()] ?? this.type()}.png`);
}
