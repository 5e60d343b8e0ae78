/*
 * Shows standard and chosen equipment as ready-made text, with an editor for the options that
 * folds out below. The component keeps no state: the parent owns `isOpen` and the options, and
 * hears of clicks and edits through the two outputs.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { GuidebookOptionsEditComponent } from '../controls/guidebook-options-edit.component';
import type { OptionRecord, OptionsChange } from '../model/packaged-valuation';

/** What the vehicle comes with, and the options that count for its value. */
@Component({
  selector: 'guidebook-equipment',
  imports: [BrontIconComponent, GuidebookOptionsEditComponent, TranslatePipe],
  template: `
    <section class="equipment" [class.show-options]="isOpen()">
      <h3>{{ 'guidebook.standardEquipment' | translate }}</h3>
      <p>{{ standardEquipment() || ('na' | translate) }}</p>
      <div class="options-row">
        <h3>{{ 'guidebook.optionalEquipment' | translate }}</h3>
        @if (!readOnly()) {
          <button type="button" [attr.aria-expanded]="isOpen()" (click)="toggle.emit()">
            {{ 'guidebook.editOptions' | translate }}
            <bront-icon [name]="isOpen() ? 'expand_less' : 'expand_more'" [fontSizePx]="16" />
          </button>
        }
      </div>
      <p class="options-list">{{ optionalEquipment() || ('guidebook.noOptions' | translate) }}</p>
      @defer (when isOpen(); prefetch on idle) {
        <guidebook-options-edit lastChange [options]="options()" (change)="change.emit($event)" />
      }
    </section>
  `,
  styles: `
    h3 {
      font-family: var(--font-medium);
    }

    p {
      margin: 0 0 var(--space-4);
      color: var(--color-dark-grey);
    }

    .options-row {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
    }

    button {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      color: var(--color-blue);
      cursor: pointer;
    }

    guidebook-options-edit {
      display: none;
    }

    .show-options guidebook-options-edit {
      display: block;
    }
  `,
})
export class GuidebookEquipmentComponent {
  readonly standardEquipment = input<string>();
  /**
   * The names already joined, as `TablePageBase` does with ", ". With none selected the text is
   * empty, and the template says that there are no options.
   */
  readonly optionalEquipment = input<string>();
  readonly options = input<readonly OptionRecord[]>([]);
  /**
   * The first true renders the deferred editor, whose code may have been fetched while the browser
   * was idle. Going back to false doesn't remove it: the styles only hide it, so the editor lives
   * on between openings.
   */
  readonly isOpen = input(false, { transform: flag });
  readonly readOnly = input(false, { transform: flag });

  /**
   * Only a request: nothing folds until the parent changes `isOpen`. `TablePageBase.toggleOptions`
   * ignores it on a read-only appraisal.
   */
  readonly toggle = output<void>();
  /**
   * Passes on what the editor emits. `TablePageBase.handleOptionsChange` acts only on the form
   * with `lastChange` and drops a bare list.
   */
  readonly change = output<OptionsChange | readonly OptionRecord[]>();
}
