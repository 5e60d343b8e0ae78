/*
 * Offers each choice as a pill button and holds no selection: the base class says which one is
 * chosen and takes the clicks. The chosen one differs in its flavour, and `isPressed` tells the
 * same to screen readers, which can't see colours.
 */
import { Component, input } from '@angular/core';
import { PillButtonFlavorKey } from '@app/ui/buttons/pill-button-flavors';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { or } from '@app/ui/input-transforms';
import { RadioChoiceBase } from './radio-choice.base';

/** A small button for each choice. */
@Component({
  selector: 'button-radio-select',
  imports: [PillButtonComponent],
  template: `
    @for (choice of choices(); track choice.id) {
      <pill-button
        isBoxy
        height="26px"
        [style]="{ fontSize: '10px' }"
        [label]="choice.label"
        [flavorKey]="isSelected(choice) ? selectedFlavor() : unselectedFlavor()"
        [isPressed]="isSelected(choice)"
        [disabled]="disabled()"
        (onClick)="handleClick(choice.id)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
    }
  `,
  host: { role: 'group' },
})
export class ButtonRadioSelectComponent extends RadioChoiceBase {
  /**
   * An input's initial value doesn't pass through its transform, so the default is written in both
   * places.
   */
  readonly selectedFlavor = input('blackBgWhiteText', {
    transform: or<PillButtonFlavorKey>('blackBgWhiteText'),
  });
  readonly unselectedFlavor = input('greyBgBlackText', {
    transform: or<PillButtonFlavorKey>('greyBgBlackText'),
  });
}
