/*
 * Keeps a record of the window size and the flags derived from it, and offers four of those flags
 * as signals. The constructor stores size and screen type only; init() fills in the flags and then
 * has them measured again on each resize.
 */
import { Injectable } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import {
  IPHONE_5S_PORTRAIT_WIDTH,
  ScreenType,
  WindowState,
  screenTypeForWidth,
} from './window-state';

/** Measures the window, so that all layouts follow one notion of the screen. */
@Injectable({ providedIn: 'root' })
export class WindowService extends BaseStore<WindowState> {
  /**
   * The flags are null before init(), so !! makes these signals answer false until then.
   */
  readonly isMobile = this.selectSignal(({ isMobile }) => !!isMobile);
  readonly isMobileLandscapeDown = this.selectSignal((state) => !!state.isMobileLandscapeDown);
  readonly isMobileOrTablet = this.selectSignal(({ isMobileOrTablet }) => !!isMobileOrTablet);
  readonly isDesktop = this.selectSignal(({ isDesktop }) => !!isDesktop);

  constructor() {
    const { innerWidth: width, innerHeight: height } = window;
    super(WindowState.create({ width, height, screenType: screenTypeForWidth(width) }));
  }

  override init(): void {
    if (this.didInit) return;
    // A resize event comes only with a later change, so the current size has to be measured here.
    this.updateDimensions();
    window.addEventListener('resize', () => this.updateDimensions(), { capture: true });
    super.init();
  }

  updateDimensions(): void {
    this.setState(measure(window.innerWidth, window.innerHeight));
  }
}

/**
 * A width of 800 is a tablet and lies in the landscape range of 481 to 854, which sets isTablet,
 * isMobileLandscape, isMobileOrTablet, isMobileLandscapeDown and isTabletUp.
 */
function measure(width: number, height: number): WindowState {
  const screenType = screenTypeForWidth(width);
  const isMobile = screenType === ScreenType.MOBILE;
  const isTablet = screenType === ScreenType.TABLET;
  const isDesktop = screenType === ScreenType.DESKTOP;
  const isMobileLandscape = WindowState._isMobileLandscape(width);
  return {
    width,
    height,
    screenType,
    isMobile,
    isTablet,
    isDesktop,
    isMobilePortrait: WindowState._isMobilePortrait(width),
    isMobileLandscape,
    isMobileOrTablet: isMobile || isMobileLandscape || isTablet,
    isMobileLandscapeDown: isMobileLandscape || isMobile,
    isIphone5sPortrait: width === IPHONE_5S_PORTRAIT_WIDTH,
    isTabletUp: isTablet || isDesktop,
  };
}
