/*
 * Draws native radio buttons as blocks, yet leaves the decision to the parent. A click goes to
 * `choose`, which reports it through `handleClick` of the base class and then sets the marks again
 * by what `isSelected` says. So the marks follow the value, not the click.
 */
import { Component, ElementRef, input, viewChildren } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flagOr } from '@app/ui/input-transforms';
import type { Choice } from './choice';
import { RadioChoiceBase } from './radio-choice.base';

/**
 * Shared by all instances, so that each gets a number of its own.
 */
let count = 0;

/** A block for each choice, with room to say what it means. */
@Component({
  selector: 'block-radio-select',
  imports: [TranslationComponent],
  template: `
    @for (choice of choices(); track choice.id) {
      <label
        class="choice"
        [class.selected]="isSelected(choice)"
        [class.bordered]="hasBorderedChoices()"
        [class.disabled]="disabled()"
      >
        <input
          #radio
          type="radio"
          [name]="name"
          [disabled]="disabled()"
          [checked]="isSelected(choice)"
          (click)="choose(choice.id)"
          (change)="$event.stopPropagation()"
        />
        <span class="texts">
          <translation class="label" [t]="choice.label" />
          @if (choice.description) {
            <translation class="description" [t]="choice.description" />
          }
        </span>
      </label>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }

    .choice {
      display: flex;
      gap: 10px;
      padding: 10px 12px;
      border-radius: 4px;
      cursor: pointer;
    }

    .bordered {
      border: 1px solid var(--color-iron);
    }

    .selected {
      background: #f1f7fd;
    }

    .selected.bordered {
      border-color: var(--color-blue);
    }

    .disabled {
      color: var(--color-gray);
      cursor: not-allowed;
    }

    input {
      flex: none;
      width: 16px;
      height: 16px;
      margin: 0;
      accent-color: var(--color-blue);
      cursor: inherit;
    }

    .texts {
      display: grid;
      gap: 2px;
    }

    .label {
      font-family: var(--font-medium);
    }

    .description {
      color: var(--color-dark-grey);
      font-size: var(--text-small);
    }
  `,
  host: { role: 'radiogroup' },
})
export class BlockRadioSelectComponent extends RadioChoiceBase {
  readonly hasBorderedChoices = input(true, { transform: flagOr(true) });

  /**
   * Browsers treat radios of one name as one group; two instances with the same name would take
   * each other's mark away.
   */
  protected readonly name = `block-radio-select-${++count}`;
  private readonly radios = viewChildren<ElementRef<HTMLInputElement>>('radio');

  /** The browser moves the mark by itself; it goes back until the parent has agreed. */
  protected choose(id: Choice['id']): void {
    this.handleClick(id);
    // Read after the report, so a value that has changed by then counts. With value 2 among 1, 2
    // and 3, a click on 3 gives index 1 here, and the mark returns to 2. If nothing is selected
    // the index is -1 and all marks go.
    const selected = this.choices().findIndex((choice) => this.isSelected(choice));
    this.radios().forEach(({ nativeElement }, index) => {
      // Set on the element itself, because the `checked` binding hasn't changed and Angular
      // wouldn't write it again.
      nativeElement.checked = index === selected;
    });
  }
}
