import { computed, inject, Injectable, signal } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Device } from '@capacitor/device';
import { App } from './phone-features';
import { describeDevice, widestScreen } from './browser';
import { GLOBAL_WINDOW } from './global-window';
import { InitializableService } from './initializable-service';

/** On what the app runs. Versions are there once `ready()` has resolved; everything else from the start. */
@Injectable({ providedIn: 'root' })
export class PlatformService extends InitializableService {
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly rotations = signal(0);
  private readonly size = computed(() => {
    this.rotations();
    return { width: this.windowRef.innerWidth, height: this.windowRef.innerHeight };
  });
  private readonly maxWidth = signal(widestScreen);
  private readonly device = describeDevice(this.windowRef);

  /** "ios" or "android" in the phone shell, "web" in every browser. */
  readonly platform = Capacitor.getPlatform();
  readonly isIos = this.platform === 'ios';
  readonly isAndroid = this.platform === 'android';
  readonly isWeb = this.platform === 'web';
  readonly browserName = this.device.browserName;
  readonly browserVersion = this.device.browserVersion;
  /** Version of the operating system. */
  version = this.device.version;
  appVersion = this.windowRef.APP_VERSION ?? '';

  constructor() {
    super();
    // While nothing has changed in the page, the answer is there. Later the browser would have to lay it out first.
    this.size();
    this.windowRef.addEventListener('resize', () => this.followRotation());
  }

  /** Size of the app's screen in CSS pixels, the keyboard's part included. */
  get width(): number {
    return Math.min(this.size().width, this.maxWidth());
  }

  get height(): number {
    return this.size().height;
  }

  /** A development build whose server gives the API's addresses. */
  get isFromLocalWeb(): boolean {
    return Boolean(this.windowRef.IS_FROM_LOCAL_WEB);
  }

  /** On a wide screen the app stands in a frame; whoever draws the frame tells its width. */
  setMaxWidth(width: number) {
    this.maxWidth.set(width);
  }

  isNativePlatform(): boolean {
    return Capacitor.isNativePlatform();
  }

  /** Browsers don't let a page close itself: there nothing happens. */
  exitApp() {
    if (this.isNativePlatform()) App.exitApp();
  }

  override async doInit() {
    try {
      if (this.isNativePlatform()) {
        this.version = (await Device.getInfo()).osVersion;
        this.appVersion = (await App.getInfo()).version;
      }
    } catch (error) {
      console.warn('The device tells nothing about itself', error);
    }
    this.initResolve();
  }

  private followRotation() {
    // A keyboard that opens changes the height alone.
    if (this.windowRef.innerWidth !== this.size().width) this.rotations.update((count) => count + 1);
  }
}
