/*
 * Describes the measured window as one record and maps a width to a screen type. A null field has
 * not been measured yet. The screen type and the portrait and landscape checks use separate
 * limits, so they overlap: a width of 600 is a tablet and mobile landscape at once.
 */
import { isEqualDeep, omitKeys } from '@app/core/utils/records';

export const ScreenType = { DESKTOP: 'desktop', TABLET: 'tablet', MOBILE: 'mobile' } as const;
export type ScreenType = (typeof ScreenType)[keyof typeof ScreenType];

export const IPHONE_5S_PORTRAIT_WIDTH = 320;

export class WindowState {
  width: number | null = null;
  height: number | null = null;
  screenType: ScreenType | null = null;
  isMobile: boolean | null = null;
  isTablet: boolean | null = null;
  isDesktop: boolean | null = null;
  isMobilePortrait: boolean | null = null;
  isMobileLandscape: boolean | null = null;
  isMobileOrTablet: boolean | null = null;
  isMobileLandscapeDown: boolean | null = null;
  isIphone5sPortrait: boolean | null = null;
  isTabletUp: boolean | null = null;

  static create(partial?: Partial<WindowState> | null): WindowState {
    return Object.assign(new WindowState(), partial);
  }

  static _isMobilePortrait(width: number): boolean {
    return width <= 480;
  }

  static _isMobileLandscape(width: number): boolean {
    return width > 480 && width <= 854;
  }

  /**
   * True for two records that agree apart from their size. The list grids rely on that: they
   * compare the held record with itself and lay out their columns again on true.
   */
  static didChangeExcludingDimensions(a?: WindowState | null, b?: WindowState | null): boolean {
    // Two missing records count as false, a single missing one as true, before any fields are
    // compared.
    if (!a && !b) return false;
    if (!a || !b) return true;
    const dimensions = ['width', 'height'] as const;
    return isEqualDeep(omitKeys(a, dimensions), omitKeys(b, dimensions));
  }
}

/**
 * The limits decide the edges: 479 is mobile, 480 and 1023 are tablet, 1024 is desktop. At 480
 * _isMobilePortrait() still answers true.
 */
export function screenTypeForWidth(width: number): ScreenType {
  if (width < 480) return ScreenType.MOBILE;
  return width <= 1023 ? ScreenType.TABLET : ScreenType.DESKTOP;
}
