/*
 * Shows one option and reports what the user does with it. The state stays with the parent:
 * checked, starred and the text come in as inputs, and the outputs ask for a change, which shows
 * once the parent has passed new inputs. Renaming is the one action with logic of its own here,
 * and goes through a dialog.
 */
import { Component, inject, input, output } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';
import { firstValueFrom } from 'rxjs';
import { VdpOptionChoiceActionSelectComponent } from './vdp-option-choice-action-select.component';

/** One option: chosen or not, starred or not. */
@Component({
  selector: 'vdp-option-choice',
  imports: [
    BrontIconComponent,
    GridCheckboxComponent,
    TranslatePipe,
    VdpOptionChoiceActionSelectComponent,
  ],
  templateUrl: './vdp-option-choice.component.html',
  styleUrl: './vdp-option-choice.component.scss',
})
export class VdpOptionChoiceComponent {
  readonly allDisabled = input(false, { transform: flag });
  readonly checkboxDisabled = input(false, { transform: flag });
  readonly starDisabled = input(false, { transform: flag });
  /** Cuts the text to one line. */
  readonly wrapText = input(false, { transform: flag });
  readonly isFavorited = input(false, { transform: flag });
  readonly isChecked = input(false, { transform: flag });
  readonly text = input<UiText>();
  readonly hasHyperlinkedText = input(false, { transform: flag });
  /**
   * The options list sets this as a bare attribute; the transform is what lets an attribute
   * without a value fit a boolean input.
   */
  readonly hasClickableText = input(false, { transform: flag });
  readonly canEdit = input(false, { transform: flag });
  readonly canDelete = input(false, { transform: flag });

  readonly onChecked = output<boolean>();
  readonly onFavorited = output<boolean>();
  readonly textClicked = output<Event>();
  readonly onDelete = output();
  readonly onNameChanged = output<string>();

  private readonly confirmService = inject(ConfirmService);
  protected readonly BrontideColor = BrontideColor;

  protected async editName(): Promise<void> {
    // Gives the dialog a plain string whatever kind of UiText came in, and an empty one if there
    // is none.
    const value = String(this.text() ?? '');
    const answer$ = this.confirmService.editTextViaModal({
      type: 'text',
      title: 'inventoryVdp.optionEdit.title',
      placeholder: 'inventoryVdp.optionEdit.placeholder',
      value,
    });
    const name = (await firstValueFrom(answer$))?.trim();
    // For an option "Tow bar", the answer "Tow bar " is trimmed back to the old name and blanks
    // are trimmed to nothing, so neither is emitted; "Hitch" is. A null answer emits nothing
    // either.
    if (name && name !== value) this.onNameChanged.emit(name);
  }
}
