import type { BrandName } from '../../core/deployment/organizations';

/** In what the brands' sheets of status levels differ. */
export interface StatusLook {
  /** The sheet's inner element is called "tmq-", this name and "-profile-status-modal". */
  name: 'default' | 'brulavo' | 'galvoria';
  /** Class names of icons: beside the title, and for the level that the buyer has. */
  icon: string;
  currentIcon: string;
  /** Without one it is the platform's wording. */
  title?: string;
  /** At the top there is nothing left to say about the next level. */
  topLevelStandsAlone?: true;
}

const common: StatusLook = { name: 'default', icon: 'raiting', currentIcon: 'shtamps-icon-star' };

const ownLook = { icon: 'chart', title: 'Статус', topLevelStandsAlone: true } as const;

const looks: Partial<Record<BrandName, StatusLook>> = {
  brulavo: { ...ownLook, name: 'brulavo', currentIcon: 'app-icon-brulavo' },
  galvoria: { ...ownLook, name: 'galvoria', currentIcon: 'app-icon-galvoria-status' },
};

export const statusLookOf = (brand: BrandName | undefined): StatusLook => (brand && looks[brand]) ?? common;
