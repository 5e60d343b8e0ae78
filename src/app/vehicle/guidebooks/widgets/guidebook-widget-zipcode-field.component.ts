/*
 * Lets the user type a zip code and emits it only once it is complete and differs from the one in
 * force. Typing goes into text, isValid judges it, and both Enter and the tick run save. In the
 * header, leave puts the zip code in force back when the field is left with text that was not
 * saved; elsewhere the typed text stays.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { NumbersOnlyDirective } from '@app/ui/inputs/numbers-only.directive';

/** For a book that values by zip code. What is typed counts on Enter and by the tick. */
@Component({
  selector: 'guidebook-widget-zipcode-field',
  imports: [BrontIconComponent, NumbersOnlyDirective, TranslatePipe],
  template: `
    <label>
      <span>{{ 'zipcode' | translate }}</span>
      <input
        #field
        name="zipcode-field"
        type="text"
        inputmode="numeric"
        maxlength="5"
        [attr.aria-label]="'zipcode' | translate"
        [placeholder]="'guidebook.enterZipcode' | translate"
        [numbersOnly]="{ positiveNumbersOnly: true }"
        [disabled]="readOnly()"
        [value]="text()"
        (input)="text.set(field.value)"
        (keydown.enter)="save()"
        (blur)="leave()"
      />
    </label>
    <!-- The field keeps the focus: leaving it would take the text back. Enter does the same. -->
    <button
      type="button"
      tabindex="-1"
      [disabled]="!isValid()"
      [attr.aria-label]="'guidebook.useZipcode' | translate"
      (mousedown)="$event.preventDefault()"
      (click)="save()"
    >
      <bront-icon name="check_circle" [fontSizePx]="inHeader() ? 16 : 20" />
    </button>
    @if (inHeader()) {
      <bront-icon class="edit" name="edit" [class.disabled]="readOnly()" [fontSizePx]="14" />
    }
  `,
  styles: `
    :host,
    label {
      position: relative;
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

    .edit {
      color: var(--color-blue);
      pointer-events: none;
    }

    .disabled {
      color: var(--color-gray);
    }

    :host(.in-header) {
      span {
        display: none;
      }

      input {
        width: 84px;
        padding-right: 24px;
      }

      button,
      .edit {
        position: absolute;
        right: 4px;
      }
    }

    :host(.in-header:not(:focus-within)) button,
    :host(:focus-within) .edit {
      display: none;
    }
  `,
  host: { '[class.in-header]': 'inHeader()' },
})
export class GuidebookWidgetZipcodeFieldComponent {
  readonly zipcode = input<string | null>();
  readonly readOnly = input(false, { transform: flag });
  /** Beside the title of the card, where the zip code in force stands. */
  readonly inHeader = input(false, { transform: flag });

  readonly onZipcodeChange = output<string>();

  /**
   * Writable while typing, yet set back to the input whenever the parent passes a different
   * zipcode. It stays a string, so a leading zero as in '02134' is kept.
   */
  protected readonly text = linkedSignal(() => this.zipcode() ?? '');
  /**
   * With '10001' in force, '1000' fails for its length and '10001' for being unchanged, while
   * '10002' passes.
   */
  protected readonly isValid = computed(
    () => /^[0-9]{5}$/.test(this.text()) && this.text() !== this.zipcode(),
  );
  /**
   * The text last emitted, by which leave tells an accepted entry from an abandoned one.
   */
  private saved = '';

  protected save(): void {
    // The tick is disabled while the text is invalid, but Enter gets here regardless, so the check
    // is needed again.
    if (!this.isValid()) return;
    // Set before the emit, so that a blur caused by the parent's handler already finds the entry
    // saved.
    this.saved = this.text();
    this.onZipcodeChange.emit(this.saved);
  }

  protected leave(): void {
    // After saving '10002' the input may still say '10001'. As text equals saved, the new entry
    // stays visible until the parent catches up.
    if (this.inHeader() && this.text() !== this.saved) this.text.set(this.zipcode() ?? '');
  }
}
