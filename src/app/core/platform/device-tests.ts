import { environment } from './environment';

/** Up to this width the content frame uses its phone layout. */
const MAX_MOBILE_WIDTH = 1023;

/** The page runs in the phone app's web view, with native plugins. */
export function isNativeApp(): boolean {
  return environment.platform === 'mobile';
}

export function isMobileDevice(): boolean {
  return isNativeApp();
}

/** The file chooser opens the camera instead of the file dialog. */
export function usesDeviceCamera(): boolean {
  return isNativeApp();
}

/** Which of the two variants of the OBD scanner plugin the device speaks. */
export function usesPeripheralScanner(): boolean {
  return isNativeApp() && isIosDevice();
}

export function isMobileWidth(): boolean {
  return window.innerWidth <= MAX_MOBILE_WIDTH;
}

export function isIosDevice(): boolean {
  // Tablets call themselves desktops, but no desktop of that maker has a touch screen.
  const isTablet = /Macintosh/.test(navigator.userAgent) && navigator.maxTouchPoints > 1;
  return isTablet || /iPad|iPhone|iPod/.test(navigator.userAgent);
}

/** The major version of the system; 0 on other devices. */
export function getIosVersion(): number {
  if (!isIosDevice()) return 0;
  const version = /(?:OS|Version)[ /](\d+)/.exec(navigator.userAgent)?.[1];
  return Number(version ?? 0);
}

/** The old engines only, which take no inline frame document; the present browser does. */
export function isMicrosoftBrowser(): boolean {
  return /MSIE|Trident|Edge\//.test(navigator.userAgent);
}

/** Sent to the vehicle-data back end with every call. */
export function clientPlatformId(): string {
  if (!isNativeApp()) return 'web';
  return isIosDevice() ? 'ios' : 'android';
}

export function isLocalDevelopmentHost(): boolean {
  return location.hostname === environment.localDevelopmentHost;
}

export function usesFixedPushDealerId(): boolean {
  return environment.fixedPushDealerId;
}
