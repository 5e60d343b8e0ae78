export interface TimezonePromptConfig {
  /** The profile's zone. */
  timezone: string | null;
  detectedTimezone: string;
  /** The profile's id. */
  userId: number;
  hasCancelButton: boolean;
  hasConfirmButton: boolean;
  buttonMinWidth: string | null;
  subText: string | null;
  isHorizontal?: boolean;
  buttonWidth?: string;
  buttonHeight?: string;
}

/** How the user answers; nothing when the dialog is closed without an answer. */
export interface TimezonePromptResult {
  timezone?: string;
  id?: number;
  dismiss?: true;
  reminder?: true;
}
