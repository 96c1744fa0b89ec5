import type { Type } from '@angular/core';
import type { MainPageContent } from '../core/records/main-page';

/**
 * The balance card of one brand: what a guest and what a buyer sees on it. Its texts belong to the brand, not to the
 * texts of the platform.
 */
export interface BrandCard {
  /** The card's element is called "block-card-" and the brand's name, or this one. */
  name?: string;
  /** Where its pictures lie in the store of brand pictures. */
  folder: string;
  /** The card has no margins on the main page, whatever the theme says. */
  reachesEdges?: boolean;
  /** The class of the element around everything. Without one the parts stand directly in the card's element. */
  className?: string;
  forGuests: CardPart[];
  forBuyers: CardPart[];
  /**
   * What `brand-card-component.css`, where the looks common to all cards are, leaves open. The style sheet is on the
   * page as long as the card is, and no other brand's is: class names need to be unique within one card only.
   */
  styles: string;
}

/** The card of the brand for which the app runs. */
export type OwnCard = BrandCard & { name: string };

/** One element of a card. Whatever isn't given is left out; what is given stands in this order. */
export interface CardPart {
  className?: string;
  /** Without this the part is always there. */
  shownIf?: (content: CardContent) => boolean;
  /** An icon of the app: "app-icon-coins". Beside a picture it is only seen while that can't be had. */
  icon?: string;
  text?: string | ((content: CardContent) => unknown);
  /** Path of a picture as large as the style sheet makes it, where `artwork` fills the part from behind. */
  picture?: string;
  parts?: CardPart[];
  /** For what no description can say. */
  component?: Type<unknown>;
  /** The drawing behind the part, which gives the part its height. */
  artwork?: Artwork;
  tap?: CardTap;
  /** What a screen reader says in place of what the part shows. */
  spoken?: string | ((content: CardContent) => string);
}

export type CardTap = 'login' | 'profile' | 'purchases' | 'code' | 'deposit';

/** What the texts of a card are made of. */
export interface CardContent extends MainPageContent {
  /** The phone number as people in the buyer's country write it. */
  formattedPhone: string;
  /** The same for cards that write every number in one way, whatever the country. */
  spacedPhone: string;
  /** What the buyer has earned and what was given to them, without the bonuses of promotions. */
  ownBonuses?: number;
}

export interface Artwork {
  /**
   * Path in the card's folder; one that begins with a slash starts at the top of the store. Without one the part is only
   * as high as a drawing would be.
   */
  path?: string;
  /** Width and height of the drawing. The part is as high as the drawing when it fills the screen beside the margins. */
  size: readonly [width: number, height: number];
  /** How many of the card's two side margins are taken off the screen's width: 1 unless given. */
  margins?: 1 | 2;
  /** The side margin where the brand's theme has none: 0 unless given. */
  defaultMargin?: number;
  /** A part of exactly this size on every screen. */
  isFixed?: boolean;
  /** The picture is fetched as if this were the drawing's size. */
  fetchedAs?: readonly [width: number, height: number];
  /** Pixels of the picture for one pixel of the screen: 2 unless given. */
  density?: 1 | 2;
  /** The whole drawing shows, even where its shape leaves room beside it. Otherwise it covers the part. */
  isWhole?: boolean;
  /** The colour in which the drawing can be written on: white unless given. No theme changes the drawing. */
  ink?: string;
}
