import type { MainPageContent } from '../core/records/main-page';

/** The balance card of one brand: an element of its own name, what stands in it, and a style sheet. */
export interface BrandCard {
  /** The card's element is called "block-card-" and this name. */
  name: string;
  /**
   * The text of the card's style sheet. It is on the page as long as the card is, and no other brand's is: class
   * names need to be unique within one card only.
   */
  styles: string;
  parts: CardPart[];
}

/** One element of a card. Whatever isn't given is left out. */
export interface CardPart {
  className?: string;
  /** Without this the part is always there. */
  shownIf?: (content: CardContent) => boolean;
  text?: string | ((content: CardContent) => unknown);
  /** Path of an icon in the store of brand pictures. */
  icon?: string;
  /** The drawing behind the part, which gives the part its height. */
  artwork?: Artwork;
  tap?: CardTap;
  /** What a screen reader says in place of what the part shows. */
  spoken?: (content: CardContent) => string;
  parts?: CardPart[];
}

export type CardTap = 'login' | 'profile' | 'purchases' | 'code';

/** What the texts of a card are made of. */
export interface CardContent extends MainPageContent {
  /** The phone number as people write it. */
  formattedPhone: string;
}

export interface Artwork {
  /** Path in the store of brand pictures. */
  path: string;
  /** Size of the drawing. The part is as high as the drawing when it fills the width of the screen without margins. */
  width: number;
  height: number;
  /** How many of the card's two side margins are taken off that width. */
  margins: 1 | 2;
  /** The side margin where the brand's theme has none. */
  defaultMargin?: number;
  /** Pixels of the picture for one pixel of the screen. */
  density: 1 | 2;
}

export const forGuests = ({ isLoggedIn }: CardContent) => !isLoggedIn;
export const forBuyers = ({ isLoggedIn }: CardContent) => isLoggedIn;
