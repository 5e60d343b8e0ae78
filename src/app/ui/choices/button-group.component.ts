/*
 * Turns projected items into a form control. A click arrives from an item through the group's own
 * EmitterService, changes the value signal and is reported to the form; a value from the form
 * enters by writeValue. Both ways end in the same signal, and an effect redraws the marks of the
 * items from it.
 */
import {
  Component,
  contentChildren,
  effect,
  forwardRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { BaseComponent } from '@app/core/base/base-component';
import { flag } from '../input-transforms';
import { ButtonGroupItemComponent, ItemValue } from './button-group-item.component';
import { EmitterService } from './emitter.service';

type GroupValue = ItemValue | readonly ItemValue[];

/** Buttons as a form control: the value of one of them, or the list of those chosen. */
@Component({
  selector: 'button-group',
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      gap: 4px;
    }
  `,
  host: { role: 'group', '[class.read-only]': 'readOnly()' },
  providers: [
    EmitterService,
    {
      provide: NG_VALUE_ACCESSOR,
      useExisting: forwardRef(() => ButtonGroupComponent),
      multi: true,
    },
  ],
})
export class ButtonGroupComponent extends BaseComponent implements ControlValueAccessor {
  /**
   * Sets the shape of the value: a single one when on, a list when off.
   */
  readonly exclusive = input(false, { transform: flag });
  /**
   * Lets a second click on the chosen button clear the value to null. It matters only in exclusive
   * mode, as a list can be emptied anyway.
   */
  readonly nullable = input(false, { transform: flag });
  readonly readOnly = input(false, { transform: flag });

  private readonly items = contentChildren(ButtonGroupItemComponent);
  private readonly value = signal<GroupValue>(null);
  /**
   * Does nothing until a form registers, so the group also works without one.
   */
  private report: (value: GroupValue) => void = () => {};

  constructor() {
    super();
    const emitter = inject<EmitterService<ButtonGroupItemComponent>>(EmitterService);
    const clicks = emitter.subscribe((item) => this.handleItemClick(item));
    this.destroyed$.subscribe(() => clicks.unsubscribe());

    // Also marks items that appear after the form has written its value.
    effect(() => {
      for (const item of this.items()) item.isSelected.set(this.isChosen(item.value()));
    });
  }

  /**
   * Doesn't call report: the form already knows this value.
   */
  writeValue(value: GroupValue): void {
    this.value.set(value);
  }

  registerOnChange(report: (value: GroupValue) => void): void {
    this.report = report;
  }

  registerOnTouched(): void {}

  private handleItemClick(item: ButtonGroupItemComponent): void {
    if (this.readOnly()) return;
    if (this.exclusive()) this.choose(item.value());
    else this.flip(item.value());
  }

  private choose(value: ItemValue): void {
    // With 1 chosen, a click on 0 gives 0; another click on 0 gives null if nullable, and
    // otherwise changes and reports nothing.
    if (!this.isChosen(value)) this.change(value);
    else if (this.nullable()) this.change(null);
  }

  private flip(value: ItemValue): void {
    const chosen = this.chosenList();
    const index = chosen.indexOf(value);
    // Builds a new list and leaves the old one as it was: [1] becomes [1, 0] after a click on 0,
    // then [0] after a click on 1.
    this.change(index === -1 ? [...chosen, value] : chosen.filter((_, place) => place !== index));
  }

  private change(value: GroupValue): void {
    this.value.set(value);
    // The form gets a copy, so changing its array can't alter the list held here.
    this.report(Array.isArray(value) ? [...value] : value);
  }

  private isChosen(itemValue: ItemValue): boolean {
    if (!this.exclusive()) return this.chosenList().includes(itemValue);
    const value = this.value();
    // Compared as text, so a form value of '1' marks the item whose value is 1. The null check
    // comes first because an item may have null as its value, and both would read as 'null'.
    return value != null && String(value) === String(itemValue);
  }

  private chosenList(): readonly ItemValue[] {
    const value = this.value();
    // In list mode a form value that isn't a list, such as null, counts as nothing chosen, and the
    // next click starts a new list.
    return Array.isArray(value) ? value : [];
  }
}
