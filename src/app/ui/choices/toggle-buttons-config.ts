/*
 * Defines a closed set of colour presets, each a shared instance with readonly fields. The private
 * constructor keeps other code from making more.
 */
import { BrontideColor } from '@app/core/common/colors';

/**
 * Has to stand before the class, whose static presets read these names as soon as it is defined.
 */
const { Astronaut, Black, DarkGrey, GrayChateau, RoyalBlue, White } = BrontideColor;

/** The colour presets of `toggle-buttons`. */
export class ToggleButtonsConfig {
  /**
   * The arguments are even spacing, inactive text, active background and border, in that order.
   */
  static readonly defaults = new ToggleButtonsConfig(false, RoyalBlue, RoyalBlue, RoyalBlue);
  static readonly GreyAndWhite = new ToggleButtonsConfig(false, DarkGrey, DarkGrey, DarkGrey);
  static readonly BlackAndWhiteWithGreyBorder = new ToggleButtonsConfig(
    true,
    Black,
    Black,
    DarkGrey,
  );
  static readonly DarkGreyAndWhite = new ToggleButtonsConfig(true, Black, DarkGrey, DarkGrey);
  static readonly NavyAndWhite = new ToggleButtonsConfig(true, Black, Astronaut, GrayChateau);

  readonly isRounded: boolean = false;
  readonly inactiveBackgroundColor: string = White;
  readonly activeTextColor: string = White;

  private constructor(
    readonly isEvenlySpaced: boolean,
    readonly inactiveTextColor: string,
    readonly activeBackgroundColor: string,
    readonly borderColor: string,
  ) {}
}
