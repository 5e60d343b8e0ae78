/*
 * Merges three sources into one settings record: the defaults, the config record and the single
 * inputs, each one winning over those before it. Values that are null or undefined are dropped
 * before the merge, so a source can leave a field to the one below it. The computed settings
 * follow each change of an input or of config, and minWidth is derived from them. The busy state
 * stays outside the merge and has no counterpart in config.
 */
import { Component, computed, input, output } from '@angular/core';
import { Flag, flag } from '../input-transforms';
import { UiText } from '../ui-text';
import { ConfirmCancelButtonsConfig } from './confirm-cancel-buttons-config';
import type { PillButtonFlavorKey } from './pill-button-flavors';
import { PillButtonComponent } from './pill-button.component';

/**
 * Fields without an entry here stay undefined in the merged settings until config or an input
 * gives them.
 */
const DEFAULTS = {
  confirmLabel: 'confirm',
  cancelLabel: 'cancel',
  hasConfirmButton: true,
  hasCancelButton: true,
  confirmFlavorKey: 'lightBlueBg',
  cancelFlavorKey: 'lightBlueBorderBlackText',
} satisfies ConfirmCancelButtonsConfig;

/** The pair of buttons that ends a dialog or a form. An input holds over the same field of `config`. */
@Component({
  selector: 'confirm-cancel-buttons',
  imports: [PillButtonComponent],
  templateUrl: './confirm-cancel-buttons.component.html',
  styleUrl: './confirm-cancel-buttons.component.scss',
})
export class ConfirmCancelButtonsComponent {
  readonly confirmLabel = input<UiText>();
  readonly cancelLabel = input<UiText>();
  /**
   * Null as the initial value means not given. An initial false would count as a choice and
   * override a true in config.
   */
  readonly hasConfirmButton = input(null, { transform: flagIfGiven });
  readonly hasCancelButton = input(null, { transform: flagIfGiven });
  readonly isHorizontal = input(null, { transform: flagIfGiven });
  readonly disabled = input(null, { transform: flagIfGiven });
  readonly cancelDisabled = input(null, { transform: flagIfGiven });
  readonly isBoxy = input(null, { transform: flagIfGiven });
  readonly confirmFlavorKey = input<PillButtonFlavorKey | null>();
  readonly cancelFlavorKey = input<PillButtonFlavorKey | null>();
  readonly buttonWidth = input<string | null>();
  readonly buttonMinWidth = input<string | null>();
  readonly buttonHeight = input<string | null>();
  readonly justifyLeft = input(null, { transform: flagIfGiven });
  /** What the confirm button began goes on. */
  readonly isBusy = input(false, { transform: flag });
  readonly config = input<ConfirmCancelButtonsConfig | null>();

  readonly onConfirm = output();
  readonly onCancel = output();

  /**
   * The order of the spreads is the order of precedence. With hasCancelButton true by default,
   * true in config and false as an input, the result is false.
   */
  protected readonly settings = computed(() => ({
    ...DEFAULTS,
    ...onlyGiven(this.config() ?? {}),
    ...onlyGiven({
      confirmLabel: this.confirmLabel(),
      cancelLabel: this.cancelLabel(),
      hasConfirmButton: this.hasConfirmButton(),
      hasCancelButton: this.hasCancelButton(),
      isHorizontal: this.isHorizontal(),
      disabled: this.disabled(),
      cancelDisabled: this.cancelDisabled(),
      isBoxy: this.isBoxy(),
      confirmFlavorKey: this.confirmFlavorKey(),
      cancelFlavorKey: this.cancelFlavorKey(),
      buttonWidth: this.buttonWidth(),
      buttonMinWidth: this.buttonMinWidth(),
      buttonHeight: this.buttonHeight(),
      justifyLeft: this.justifyLeft(),
    }),
  }));

  /** Two buttons of 50 % and the gap between them must fit into one row. */
  protected readonly minWidth = computed(() => {
    const { buttonMinWidth, isHorizontal } = this.settings();
    // Only a percentage is measured against the shared row, so other units pass unchanged.
    // Horizontal '50%' becomes calc(50% - var(--button-gap) / 2): each button gives up half the
    // gap, and two of them plus the gap make 100%.
    const sharesRow = isHorizontal && buttonMinWidth?.endsWith('%');
    return sharesRow ? `calc(${buttonMinWidth} - var(--button-gap) / 2)` : buttonMinWidth;
  });
}

/**
 * Keeps a bound null or undefined as null instead of turning it into a flag, so that onlyGiven can
 * drop it.
 */
function flagIfGiven(value: Flag): boolean | null {
  return value == null ? null : flag(value);
}

function onlyGiven(settings: ConfirmCancelButtonsConfig): ConfirmCancelButtonsConfig {
  // The loose comparison drops null and undefined but keeps false and the empty string, which
  // count as given.
  return Object.fromEntries(Object.entries(settings).filter(([, value]) => value != null));
}
