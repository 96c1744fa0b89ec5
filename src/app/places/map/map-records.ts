import type { Coordinates } from '../../core/geolocation/distance';

/** What a tap on a mark or an area tells. `text` stands as it is, `html` comes from the platform and is cleaned. */
export interface MapBalloon {
  heading?: string;
  text?: string;
  html?: string;
}

/** A place that is worth a mark. Those too close to tell apart are drawn as one, with their number. */
export interface MapMark extends Coordinates {
  /** What it stands for: a finger that rests on it, and a screen reader, learn it before the tap. */
  name: string;
  /** 32 × 32 px; its lower edge stands on the place. Without one the map draws a pin. */
  picture?: string;
  balloon?: MapBalloon;
  whenTapped?: () => void;
}

export interface MapArea {
  /** Borders: a ring inside another one with the same sense of rotation is no hole. */
  rings: Coordinates[][];
  /** "#" and six hexadecimal digits. */
  color: string;
  /** From 0 (not seen, but there to be tapped) to 1. */
  opacity: number;
  balloon?: MapBalloon;
}

/** One map on the screen. */
export interface DrawnMap {
  readonly center: Coordinates;
  /** Without a zoom it stays as it is. */
  moveTo(place: Coordinates, zoom?: number): void;
  /** Each of these replaces what it has shown before. */
  showMarks(marks: MapMark[]): void;
  showAreas(areas: MapArea[]): void;
  showPosition(place: Coordinates): void;
  /** Tells each time the map stands still after a movement or a zoom, whoever moved it. */
  whenResting(listener: () => void): void;
  /** Takes the size that its element has now. */
  fit(): void;
  remove(): void;
}

export interface FoundAddress extends Coordinates {
  /** The whole address in one line. */
  line: string;
  localities: string[];
  street: string;
  /** House, block and structure as the map writes them: "12к3с1". */
  premise: string;
}
