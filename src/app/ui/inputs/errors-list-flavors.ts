/*
 * Defines the looks of an error list as records of key, CSS class and empty inline style, and
 * finds one by its key. The keys are both a constant object and a type, so they can be used as
 * values and checked at compile time.
 */
import { FlavorBase } from '@app/core/common/constants';
import type { ComponentFlavor } from '../buttons/pill-button-flavors';

export const ErrorsListFlavorKey = {
  whiteBg: 'whiteBg',
  pinkBg: 'pinkBg',
  pinkBgRedNoBullet: 'pinkBgRedNoBullet',
} as const;
export type ErrorsListFlavorKey = (typeof ErrorsListFlavorKey)[keyof typeof ErrorsListFlavorKey];

type ErrorsListFlavor = ComponentFlavor<ErrorsListFlavorKey>;

export class ErrorsListFlavors extends FlavorBase {
  static readonly pinkBg = flavor('pinkBg', 'pink-bg-flavor');
  static readonly whiteBg = flavor('whiteBg', 'white-bg-flavor');
  static readonly pinkBgRedNoBullet = flavor('pinkBgRedNoBullet', 'pink-bg-red-no-bullet-flavor');

  /**
   * Has to follow the flavors above, since static fields are initialised in order.
   */
  static readonly ALL = [
    ErrorsListFlavors.pinkBg,
    ErrorsListFlavors.whiteBg,
    ErrorsListFlavors.pinkBgRedNoBullet,
  ];

  static getByKey(key: string | null | undefined): ErrorsListFlavor | null {
    return ErrorsListFlavors.ALL.find((flavor) => flavor.key === key) ?? null;
  }
}

function flavor(key: ErrorsListFlavorKey, cssClass: string): ErrorsListFlavor {
  return { key, cssClass, style: {} };
}
