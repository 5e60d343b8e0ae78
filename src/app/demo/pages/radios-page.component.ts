/*
 * Shows radio-style selects and colour pickers whose values live in this page's signals. Each
 * enabled control reads its value from a signal and writes the user's choice back through an
 * output. Controls that share a signal therefore move together, and the disabled copies mirror the
 * same values without writing any.
 */
import { Component, signal } from '@angular/core';
import { BlockRadioSelectComponent } from '@app/ui/forms/inputs/block-radio-select.component';
import { ButtonRadioSelectComponent } from '@app/ui/forms/inputs/button-radio-select.component';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { CircleButtonComponent } from '@app/ui/forms/inputs/circle-button.component';
import { ColorSelectDropdownComponent } from '@app/ui/forms/inputs/color-select-dropdown.component';
import {
  ColorSelectChoice,
  ColorSelectComponent,
} from '@app/ui/forms/inputs/color-select.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

/**
 * The block and button selects share audience, so choosing in one changes the other and the
 * disabled copy too. The color select and the dropdown share picked in the same way. The circle
 * button reports just the click: the handler here flips isPicked, and the new value comes back
 * through isSelected.
 */
@Component({
  imports: [
    BlockRadioSelectComponent,
    ButtonRadioSelectComponent,
    CircleButtonComponent,
    ColorSelectComponent,
    ColorSelectDropdownComponent,
    DemoCaseComponent,
    DemoGroupComponent,
  ],
  template: `
    <demo-group name="block-radio-select, button-radio-select">
      <demo-case of="block-radio-select" width="280px">
        <block-radio-select
          aria-label="Audience"
          [choices]="audiences"
          [value]="audience()"
          (onValueChange)="audience.set($event)"
        />
      </demo-case>
      <demo-case of="disabled" width="280px">
        <block-radio-select
          aria-label="Audience"
          disabled
          [choices]="audiences"
          [value]="audience()"
        />
      </demo-case>
      <demo-case of="button-radio-select" width="280px">
        <button-radio-select
          [choices]="audiences"
          [value]="audience()"
          (onValueChange)="audience.set($event)"
        />
      </demo-case>
    </demo-group>

    <demo-group name="circle-button, color-select">
      <demo-case of="circle-button">
        <circle-button
          label="Blue"
          backgroundColor="#1569ca"
          (onClick)="isPicked.set(!isPicked())"
          [isSelected]="isPicked()"
        />
      </demo-case>
      <demo-case of="disabled">
        <circle-button label="Blue" backgroundColor="#1569ca" disabled />
      </demo-case>
      <demo-case of="color-select" width="320px">
        <color-select [choices]="colors" [value]="picked()" (onChange)="picked.set($event)" />
      </demo-case>
      <demo-case of="disabled" width="320px">
        <color-select disabled [choices]="colors" [value]="picked()" />
      </demo-case>
    </demo-group>

    <demo-group name="color-select-dropdown">
      <demo-case of="BELOW" width="360px" height="440px">
        <color-select-dropdown
          class="at-the-right"
          [choices]="colors"
          [selectedColors]="picked()"
          [isOpen]="isOpen()"
          (onSelectedValuesChanged)="picked.set($event)"
          (onOpenStatusChanged)="isOpen.set($event)"
        />
      </demo-case>
    </demo-group>
  `,
  styles: `
    .at-the-right {
      width: 230px;
      margin-left: auto;
    }
  `,
})
export default class RadiosPageComponent {
  /**
   * The ids are neither consecutive nor sorted, so a choice has to be found by its id and not by
   * its position. The third choice has no description, which shows how the selects lay out a
   * choice with a label alone.
   */
  protected readonly audiences: Choice<number>[] = [
    { id: 10, label: 'Public', description: 'Every dealership sees the vehicle.' },
    { id: 20, label: 'Private', description: 'Only those you invite see it.' },
    { id: 1, label: 'Group' },
  ];
  /**
   * Starts at 10, the id of Public. The type also allows null, for no choice at all.
   */
  protected readonly audience = signal<number | null>(10);

  /**
   * The hex code serves as the id, so it is also what picked stores; the label is just for
   * display.
   */
  protected readonly colors: ColorSelectChoice[] = [
    { id: '#000000', label: 'Black' },
    { id: '#1d2d5c', label: 'Dark Blue' },
    { id: '#6d1021', label: 'Burgundy' },
    { id: '#ffffff', label: 'White' },
    { id: '#c0c4c9', label: 'Silver' },
    { id: '#b8860b', label: 'Gold' },
  ];
  /**
   * Holds ids from colors, here those of Dark Blue and White. A signal compares by reference, so a
   * change has to arrive as a new array: altering this one in place would update neither picker.
   */
  protected readonly picked = signal(['#1d2d5c', '#ffffff']);
  protected readonly isPicked = signal(true);
  /**
   * Both the input and the target of the dropdown's open status. Without the write-back through
   * onOpenStatusChanged, the signal would fall out of step once the dropdown opened or closed
   * itself.
   */
  protected readonly isOpen = signal(false);
}
