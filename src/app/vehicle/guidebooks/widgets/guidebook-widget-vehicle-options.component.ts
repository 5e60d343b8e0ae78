/*
 * Shows a vehicle's options in two states: closed, as one line of the selected names, and open, as
 * the editor for the full list. The toggle button switches between them through isOpen. Edits are
 * passed on through onOptionsChange and not stored here, so the closed line changes only once the
 * parent supplies new options.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import { GuidebookOptionsEditComponent } from '../controls/guidebook-options-edit.component';
import type { OptionRecord, OptionsChange } from '../model/packaged-valuation';

@Component({
  selector: 'guidebook-widget-vehicle-options',
  imports: [BrontIconComponent, GuidebookOptionsEditComponent, TranslatePipe],
  template: `
    <header>
      <h4>{{ 'options' | translate }}</h4>
      <button
        type="button"
        [disabled]="readOnly()"
        [attr.aria-expanded]="isOpen()"
        (click)="toggle()"
      >
        {{ 'guidebook.edit' | translate }}
        <bront-icon [name]="isOpen() ? 'expand_less' : 'expand_more'" [fontSizePx]="16" />
      </button>
    </header>
    @if (isOpen()) {
      <guidebook-options-edit
        lastChange
        [options]="options()"
        (change)="onOptionsChange.emit($event)"
      />
    } @else {
      <p class="expanded">{{ text() || ('na' | translate) }}</p>
    }
  `,
  styleUrl: './widget-section.scss',
})
export class GuidebookWidgetVehicleOptionsComponent {
  readonly options = input([], { transform: or<readonly OptionRecord[]>([]) });
  readonly readOnly = input(false, { transform: flag });

  /**
   * Carries either a change object or a plain list. TableWidgetComponent.changeOptions takes the
   * same union and tells them apart by the lastChange key.
   */
  readonly onOptionsChange = output<OptionsChange | readonly OptionRecord[]>();

  protected readonly isOpen = signal(false);
  /**
   * With 'Sunroof' and 'Tow bar' selected and 'Spoiler' not, this gives 'SUNROOF, TOW BAR'. With
   * nothing selected it is empty, and the template shows the translated 'na' instead.
   */
  protected readonly text = computed(() =>
    this.options()
      .filter(({ isSelected }) => isSelected)
      .map(({ name }) => name)
      .join(', ')
      .toUpperCase(),
  );

  protected toggle(): void {
    this.isOpen.update((isOpen) => !isOpen);
  }
}
