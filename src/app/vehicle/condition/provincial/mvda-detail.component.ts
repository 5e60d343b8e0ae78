import { Component, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { ButtonGroupItemComponent } from '@app/ui/choices/button-group-item.component';
import { ButtonGroupComponent } from '@app/ui/choices/button-group.component';
import { flag } from '@app/ui/input-transforms';
import type { Detail } from './questions';

/** What somebody who answered yes says further. */
@Component({
  selector: 'mvda-detail',
  imports: [ButtonGroupComponent, ButtonGroupItemComponent, FormsModule, TranslatePipe],
  template: `
    @if (detail().kind === 'choice') {
      <button-group
        exclusive
        [ngModel]="value()"
        [attr.aria-label]="detail().label | translate"
        (ngModelChange)="changed.emit($event)"
      >
        @for (choice of detail().choices; track choice.value) {
          <button-group-item
            [text]="choice.text | translate"
            [value]="choice.value"
            [disabled]="disabled()"
          />
        }
      </button-group>
    } @else {
      <label>
        {{ detail().label | translate }}
        <input
          #field
          type="text"
          [attr.inputmode]="detail().kind === 'amount' ? 'decimal' : null"
          [value]="value() ?? ''"
          [disabled]="disabled()"
          (change)="take(field)"
          (input)="take(field)"
        />
      </label>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    button-group {
      flex-wrap: wrap;
    }

    label {
      display: grid;
      gap: var(--space-1);
    }

    input {
      width: 100%;
      height: 40px;
      padding: 0 var(--space-2);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      background: var(--color-white);
      font-size: 16px;
    }
  `,
})
export class MvdaDetailComponent {
  readonly detail = input.required<Detail>();
  readonly value = input<unknown>();
  readonly disabled = input(false, { transform: flag });

  readonly changed = output<string | number | null>();

  protected take({ value }: HTMLInputElement): void {
    this.changed.emit(this.detail().kind === 'amount' ? amountOf(value) : value.trim() || null);
  }
}

/** People write "$1,200", and in French "1 200,50 $". */
const amountOf = (text: string): number | null =>
  toNumberOrNull(text.replace(/,(?=\d{1,2}(\s*\$)?\s*$)/, '.').replace(/[$,\s]/g, ''));
