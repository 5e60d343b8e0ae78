import { Component, computed, input, linkedSignal, output, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { NumbersOnlyDirective } from '@app/ui/inputs/numbers-only.directive';

/** For a book that has no values without a zip code. */
@Component({
  selector: 'guidebook-widget-zipcode-field',
  imports: [BrontIconComponent, NumbersOnlyDirective, TranslatePipe],
  template: `
    <label for="guidebook-zipcode">{{ 'zipcode' | translate }}</label>
    <input
      #field
      id="guidebook-zipcode"
      name="zipcode-field"
      type="text"
      inputmode="numeric"
      maxlength="5"
      [placeholder]="'guidebook.enterZipcode' | translate"
      [numbersOnly]="{ positiveNumbersOnly: true }"
      [disabled]="readOnly()"
      [value]="text()"
      (input)="edit(field.value)"
      (keydown.enter)="save()"
    />
    <button
      type="button"
      [disabled]="!isValid()"
      [attr.aria-label]="'guidebook.useZipcode' | translate"
      (click)="save()"
    >
      <bront-icon name="check_circle" [fontSizePx]="20" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
    }

    input {
      width: 120px;
      padding: var(--space-1) var(--space-2);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
    }

    button {
      display: flex;
      color: var(--color-green);
      cursor: pointer;
    }

    button[disabled] {
      color: var(--color-gray);
      cursor: default;
    }
  `,
})
export class GuidebookWidgetZipcodeFieldComponent {
  readonly zipcode = input<string | null>();
  readonly readOnly = input(false, { transform: flag });

  readonly onZipcodeChange = output<string>();

  protected readonly text = linkedSignal(() => this.zipcode() ?? '');
  private readonly isEdited = signal(false);
  protected readonly isValid = computed(() => this.isEdited() && /^[0-9]{5}$/.test(this.text()));

  protected edit(text: string): void {
    this.text.set(text);
    this.isEdited.set(true);
  }

  protected save(): void {
    if (this.isValid()) this.onZipcodeChange.emit(this.text());
  }
}
