/*
 * Draws one row per option and passes the chosen value up unchanged. An option's value is its
 * identity throughout: it tracks the row, finds its status and is what onSelect emits, so two
 * options of a list must not share one. The display type goes to the rows and is also the host's
 * class, which sets the spacing.
 */
import { Component, input, output } from '@angular/core';
import { or } from '@app/ui/input-transforms';
import { OptionStatuses, SelectableOption, SelectableOptionDisplayType } from './selectable-option';
import { StandardOptionComponent } from './standard-option.component';

/** The options under each other. */
@Component({
  selector: 'selectable-options',
  imports: [StandardOptionComponent],
  template: `
    @for (option of options(); track option.value) {
      <standard-option
        [option]="option"
        [status]="statuses()[option.value]"
        [iconColor]="optionIconColor()"
        [displayType]="displayType()"
        (onSelect)="onSelect.emit($event)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
    }

    :host(.standard) {
      gap: 10px;
      padding: 20px 15px;
    }

    :host(.compact) {
      gap: 7px;
      padding: 10px 14px;
    }

    @media (min-width: 1024px) {
      :host(.standard) {
        padding-inline: 18px;
      }
    }
  `,
  host: { '[class]': 'displayType()' },
})
export class SelectableOptionsComponent {
  readonly options = input([], { transform: or<readonly SelectableOption[]>([]) });
  /**
   * The template indexes this without a null check, so it has to be an object. An option without
   * an entry gets undefined and shows no status icon.
   */
  readonly statuses = input({}, { transform: or<OptionStatuses>({}) });
  readonly displayType = input('standard', {
    transform: or<SelectableOptionDisplayType>('standard'),
  });
  readonly optionIconColor = input<string | null>();

  readonly onSelect = output<string>();
}
