import { Component, input, output } from '@angular/core';
import { MatDialogTitle } from '@angular/material/dialog';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { ConfirmCancelButtonsComponent } from '../buttons/confirm-cancel-buttons.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flag, flagOr } from '../input-transforms';
import { StyleRecord, UiText } from '../ui-text';

/** The body of a dialog: title row, content, buttons. The host decides what closes the dialog. */
@Component({
  selector: 'modal-container',
  imports: [
    BrontIconComponent,
    ConfirmCancelButtonsComponent,
    MatDialogTitle,
    TranslationComponent,
  ],
  templateUrl: './modal-container.component.html',
  styleUrl: './modal-container.component.scss',
})
export class ModalContainerComponent {
  readonly titleText = input<UiText>();
  readonly titleFontSize = input<string | null>();
  readonly titleStyle = input<StyleRecord | null>();
  readonly description = input<UiText>();
  readonly hasCloseButton = input(true, { transform: flagOr(true) });
  readonly hasConfirmButton = input(true, { transform: flagOr(true) });
  readonly hasCancelButton = input(false, { transform: flag });
  readonly confirmLabel = input<UiText>();
  readonly cancelLabel = input<UiText>();
  readonly confirmDisabled = input(false, { transform: flag });
  readonly cancelDisabled = input(false, { transform: flag });
  readonly buttonWidth = input<string | null>();
  readonly buttonHeight = input<string | null>();
  readonly horizontalButtons = input(false, { transform: flag });
  readonly underlinedTitleRow = input(false, { transform: flag });
  readonly containerStyle = input<StyleRecord | null>();
  readonly footerContentVisible = input(true, { transform: flagOr(true) });
  readonly photoUrl = input<string | null>();
  /** Only the main content scrolls, in a dialog of fixed height. */
  readonly scrollableMainContent = input(false, { transform: flag });
  readonly hasBorder = input(false, { transform: flag });

  readonly onConfirm = output();
  readonly onCancel = output();
  readonly onClose = output();
}
