/*
 * Describes the data that the confirmation and text edit dialogs receive.
 */
import type { MatDialogConfig } from '@angular/material/dialog';
import type { UiText } from '../ui-text';

/** What a confirmation asks, and how its dialog looks. */
export interface ConfirmCancelModalConfig {
  /**
   * ConfirmService builds the dialog's id from this and the description, so two questions that
   * share both texts count as the same one unless the options bring their own id.
   */
  title: UiText;
  subText?: UiText;
  description?: UiText;
  confirmLabel?: UiText;
  cancelLabel?: UiText;
  hasConfirmButton?: boolean | null;
  hasCancelButton?: boolean | null;
  /** Side by side unless false. */
  isHorizontal?: boolean | null;
  buttonWidth?: string | null;
  buttonMinWidth?: string | null;
  buttonHeight?: string | null;
  minWidth?: string | null;
  maxWidth?: string | null;
}

/**
 * The question itself travels in the data field, beside the dialog's own settings.
 */
export type ConfirmDialogOptions = MatDialogConfig<ConfirmCancelModalConfig>;

export interface TextEditModalData {
  title: UiText;
  description?: UiText;
  type?: string | null;
  placeholder?: UiText;
  maxLength?: number | null;
  value?: string | null;
}
