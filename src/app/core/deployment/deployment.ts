/**
 * Everything that differs between deployments of the platform: addresses and the public keys of outside
 * services. `tools/deployment.ts` reads the values from the environment and writes them into the start page;
 * nothing here is a secret, and no key stands in the sources.
 */
export interface Deployment {
  /** Host and path of the platform API, without the protocol: "api.example/api/public/v1/proxy". */
  apiHost: string;
  apiProtocol: 'http' | 'https';
  /** Where a request goes once more when the proxy fails. */
  directApiAddress: string;
  stagingDirectApiAddress: string;
  /** Tells the platform's health, and the texts and style of brands. Without it these two come with the settings. */
  publicApiAddress: string;
  /** Takes the batches of marketing events. */
  marketingEventsAddress: string;
  /** Keeps the marketing pop-ups; without it there are none. */
  widgetServiceAddress: string;
  /** Makes buyers of guests who fill in a pop-up's form, its address up to the last slash. By default the platform's "/api/". */
  widgetLeadsAddress: string;
  /** Is put before the addresses of pictures that shape others in a pop-up, where their servers don't share them. */
  widgetPictureProxyAddress: string;
  /** Resizes pictures: its address is followed by the size and the picture's own address. By default they stay as they are. */
  pictureServiceAddress: string;
  /** Holds the pictures of the brands' cards, which can be read and used without them. */
  brandPicturesAddress: string;
  /** The picture shown for a collected receipt; without it there is no such pop-up. */
  receiptPictureAddress: string;
  captchaScriptAddress: string;
  /** Site key of the captcha for development builds; the platform sends the real one. */
  captchaDevelopmentKey: string;
  /** The map service's script, version 2.1 in Russian; the keys for maps and for suggestions stand in the address. */
  mapScriptAddress: string;
  socialLoginScriptAddress: string;
  /** Hands a route to the taxi service's app. */
  taxiAddress: string;
  /** The number under which the taxi service knows this app. */
  taxiTrackingId: string;
  /** The page of an outside service on which guests of the galvoria brand book a table. */
  galvoriaReservationAddress: string;
  /** The content item that tells of the galvoria brand's gift. */
  galvoriaGiftItemId: string;
  /** Nobody lives there: pages of the platform lead to it when a guest has finished a task in a social network. */
  socialTaskEndAddress: string;
  /**
   * Whether there are tasks in Facebook. Their pages are opened with the device's token in the address, which is the buyer's
   * login: leave them off until the platform has keys that are good for one use.
   */
  hasFacebookTasks: boolean;
  /** Hosts that a preview may name in the page address instead of the ones above. Without any there are no previews. */
  previewHosts: string[];
}

declare global {
  interface Window {
    DEPLOYMENT?: Deployment;
  }
}
