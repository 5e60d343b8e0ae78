/*
 * Each field is optional and may be null as well, because ConfirmCancelButtonsComponent treats
 * null and undefined alike as not given and then falls back to its default, where it has one.
 * False is a real setting.
 */
import type { UiText } from '../ui-text';
import type { PillButtonFlavorKey } from './pill-button-flavors';

/** All settings of `confirm-cancel-buttons` in one record. */
export interface ConfirmCancelButtonsConfig {
  confirmLabel?: UiText;
  cancelLabel?: UiText;
  hasConfirmButton?: boolean | null;
  hasCancelButton?: boolean | null;
  isHorizontal?: boolean | null;
  disabled?: boolean | null;
  cancelDisabled?: boolean | null;
  isBoxy?: boolean | null;
  confirmFlavorKey?: PillButtonFlavorKey | null;
  cancelFlavorKey?: PillButtonFlavorKey | null;
  buttonWidth?: string | null;
  buttonMinWidth?: string | null;
  buttonHeight?: string | null;
  justifyLeft?: boolean | null;
  invertButtonOrder?: boolean | null;
}
