/*
 * Draws switch rows from a table, a bag of values and a map of control states, which all come from
 * the parent. It stores no value itself: a switched row leaves as a field change, and the parent
 * has to keep it and pass the new values back in.
 */
import { Component, computed, input, output } from '@angular/core';
import {
  BooleanSettingRowComponent,
  type ControlState,
} from '@app/ui/choices/boolean-setting-row.component';
import type { SettingRow } from '@app/ui/choices/setting-row';
import { flag, or } from '@app/ui/input-transforms';
import type { ProductSettingsControlId } from './product-settings-control-id';
import type { FieldChange } from './product-settings-section.base';
import type { ProductSettingsControlStates } from './product-settings.service';

/** Plain on/off rows out of a table; a row is drawn when its control may be seen. */
@Component({
  selector: 'boolean-setting-row-list',
  imports: [BooleanSettingRowComponent],
  template: `
    @for (row of visibleRows(); track row.id) {
      <boolean-setting-row
        [controlId]="row.id"
        [label]="row.label"
        [description]="row.description"
        [disabled]="disabled()"
        [buttonText]="row.buttonText"
        [buttonState]="stateOf(row.buttonId)"
        [controlState]="stateOf(row.id)"
        [value]="valueOf(row)"
        [isRed]="!row.propertyPath"
        (onChange)="onChange.emit({ key: row.propertyPath ?? '', value: $event })"
        (textButtonClicked)="buttonClicked.emit(idOf(row))"
      />
    }
  `,
})
export class BooleanSettingRowListComponent {
  readonly configs = input([], { transform: or<readonly SettingRow[]>([]) });
  readonly values = input<object | null>();
  readonly controlsStates = input({}, { transform: or<ProductSettingsControlStates>({}) });
  readonly disabled = input(false, { transform: flag });

  readonly onChange = output<FieldChange>();
  readonly buttonClicked = output<ProductSettingsControlId>();

  /**
   * Without values nothing is drawn, whatever the states say. A row whose id has no state entry is
   * dropped too, since `undefined` counts as not visible.
   */
  protected readonly visibleRows = computed(() =>
    this.values() ? this.configs().filter(({ id }) => this.stateOf(id)?.visible) : [],
  );

  /**
   * Also called with the `buttonId` of rows that have no button; the lookup then finds nothing and
   * gives `undefined`.
   */
  protected stateOf(id: SettingRow['id']): ControlState | undefined {
    return this.controlsStates()[id as ProductSettingsControlId];
  }

  /**
   * Looks the path up as one plain key, so dotted paths are not followed. A missing, null or
   * undefined value shows as off.
   */
  protected valueOf({ propertyPath }: SettingRow): boolean {
    const values = this.values() as Record<string, unknown> | null;
    return !!propertyPath && !!values?.[propertyPath];
  }

  /**
   * Button clicks report the id of the row, not its `buttonId`: the price bar row emits
   * 'AppraiserPricebar'.
   */
  protected idOf({ id }: SettingRow): ProductSettingsControlId {
    return id as ProductSettingsControlId;
  }
}
