/** The buyer's stamps at one sale point. */
export interface ShtampsModalGroup {
  /** Empty where the platform names none. */
  salePoint: string;
  /** These are cups that were paid ahead, and not stamps. */
  isAbonement: boolean;
  data: ShtampsModalItem[];
}

/** One promotion at one sale point. */
export interface ShtampsModalItem {
  shortTitle: string;
  /** The rules. */
  description: string;
  /** Names of drawings: of a stamp, and of the present. */
  logo: string;
  surpriseLogo: string;
  value: number;
  /** How many stamps the card has room for. */
  maxValue: number;
}
