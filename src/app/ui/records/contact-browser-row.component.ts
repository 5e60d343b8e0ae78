/*
 * Takes what a row shows through inputs and reports clicks, check marks and removal through
 * outputs. The class has no state of its own, so an event changes nothing here until the parent
 * passes new inputs.
 */
import { Component, input, output } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { InvitedIndicatorComponent } from '@app/ui/display/invited-indicator.component';
import { AvatarComponent } from '@app/ui/icons/avatar.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, flagOr } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

/** A person in a list. The page keeps the selection and the check marks. */
@Component({
  selector: 'contact-browser-row',
  imports: [
    AvatarComponent,
    BrontIconComponent,
    GridCheckboxComponent,
    InvitedIndicatorComponent,
    LabelPipe,
    TranslatePipe,
    TranslationComponent,
  ],
  templateUrl: './contact-browser-row.component.html',
  styleUrls: ['./list-row.scss', './contact-browser-row.component.scss'],
})
export class ContactBrowserRowComponent {
  readonly avatarName = input<string | null>();
  /** The person's e-mail address, so that the colour outlasts a change of name. */
  readonly avatarColorSeed = input<string | null>();
  readonly avatarImageUrl = input<string | null>();
  readonly lineOneText = input<UiText>();
  readonly lineTwoText = input<UiText>();
  readonly showInvited = input(false, { transform: flag });
  /**
   * Set by the parent alone; `onRowClick` doesn't change it.
   */
  readonly isSelected = input(false, { transform: flag });
  /**
   * An input without a write path: a parent that ignores `isCheckedChanged` leaves it at its old
   * value.
   */
  readonly isChecked = input(false, { transform: flag });
  /**
   * Not part of `ContactBrowserRowConfig`, so a row made from a configuration keeps the default.
   */
  readonly checkboxDisabled = input(false, { transform: flag });
  /**
   * True by default, like `showIndicators`, while the other flags start as false; a parent that
   * wants a plain row has to switch both off.
   */
  readonly showCheckbox = input(true, { transform: flagOr(true) });
  readonly showIndicators = input(true, { transform: flagOr(true) });
  readonly showRemoveButton = input(false, { transform: flag });
  readonly hideBorder = input(false, { transform: flag });

  readonly onRowClick = output();
  readonly isCheckedChanged = output<boolean>();
  readonly removeButtonClicked = output();
}
