/*
 * Holds the display settings of one contact row, with defaults that leave texts empty and options
 * off.
 */
import type { UiText } from '@app/ui/ui-text';

/** What one row of a contact browser shows. */
export class ContactBrowserRowConfig {
  readonly firstLastName: string | null = null;
  readonly firstLastNameOrEmail: string | null = null;
  readonly email: string | null = null;
  readonly photoUrl: string | null = null;
  readonly lineOneText: UiText = null;
  readonly lineTwoText: UiText = null;
  readonly showInvited: boolean = false;
  readonly isSelected: boolean = false;
  readonly isChecked: boolean = false;
  readonly showCheckbox: boolean = false;
  readonly showIndicators: boolean = false;
  readonly showRemoveButton: boolean = false;
  readonly hideBorder: boolean = false;

  /**
   * Given { showCheckbox: true }, only that field differs from the defaults; null or nothing gives
   * the defaults alone. A key passed with the value undefined still overwrites its default.
   */
  static create(partial?: Partial<ContactBrowserRowConfig> | null): ContactBrowserRowConfig {
    return Object.assign(new ContactBrowserRowConfig(), partial);
  }
}
