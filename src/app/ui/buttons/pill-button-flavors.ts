/*
 * Holds the fixed set of looks for pill buttons and finds one by its key. The keys, the type made
 * from them and the static fields of PillButtonFlavors share the same names, and the lookup relies
 * on that. A new look therefore needs a key and a static field of the same name.
 */
import { FlavorBase } from '@app/core/common/constants';
import type { StyleRecord } from '../ui-text';

export const PillButtonFlavorKey = {
  cancel: 'cancel',
  cancelRed: 'cancelRed',
  whiteBg: 'whiteBg',
  lightBlueBg: 'lightBlueBg',
  redBorderBlackText: 'redBorderBlackText',
  lightBlueBorderBlackText: 'lightBlueBorderBlackText',
  whiteTextWhiteBorderTransparent: 'whiteTextWhiteBorderTransparent',
  blackBgWhiteText: 'blackBgWhiteText',
  greyBgBlackText: 'greyBgBlackText',
} as const;
/**
 * Shares its name with the constant, so one import serves as both the value and the union of its
 * strings.
 */
export type PillButtonFlavorKey = (typeof PillButtonFlavorKey)[keyof typeof PillButtonFlavorKey];

/** One named look of a component: the class of its root element and a style merged under its own. */
export interface ComponentFlavor<Key extends string = string> {
  key: Key;
  cssClass: string;
  style: StyleRecord;
}

type PillButtonFlavor = ComponentFlavor<PillButtonFlavorKey>;

export class PillButtonFlavors extends FlavorBase {
  /**
   * The helper flavor is a function declaration further down; hoisting makes it available while
   * these static fields are initialised.
   */
  static readonly cancel = flavor('cancel', 'cancel-flavor');
  static readonly cancelRed = flavor('cancelRed', 'cancel-red-flavor');
  static readonly whiteBg = flavor('whiteBg', 'white-bg-flavor');
  static readonly lightBlueBg = flavor('lightBlueBg', 'light-blue-bg-flavor');
  static readonly redBorderBlackText = flavor('redBorderBlackText', 'red-border-black-text-flavor');
  static readonly lightBlueBorderBlackText = flavor(
    'lightBlueBorderBlackText',
    'light-blue-border-black-text-flavor',
  );
  static readonly whiteTextWhiteBorderTransparent = flavor(
    'whiteTextWhiteBorderTransparent',
    'white-text-white-border-transparent-flavor',
  );
  static readonly blackBgWhiteText = flavor('blackBgWhiteText', 'black-bg-white-text-flavor');
  static readonly greyBgBlackText = flavor('greyBgBlackText', 'grey-bg-black-text-flavor');

  static getByKey(key: PillButtonFlavorKey | null | undefined): PillButtonFlavor | null {
    // The in test guards against strings that get past the type check at run time. An unknown,
    // empty or missing key gives null, and the caller then has no flavour class.
    return key && key in PillButtonFlavorKey ? PillButtonFlavors[key] : null;
  }
}

/**
 * Each call creates its own empty style object, so the flavours do not share one.
 */
function flavor(key: PillButtonFlavorKey, cssClass: string): PillButtonFlavor {
  return { key, cssClass, style: {} };
}
