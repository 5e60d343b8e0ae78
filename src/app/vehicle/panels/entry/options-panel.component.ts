/*
 * Shows the vehicle's equipment: a note if it is valued as built, the included options as plain
 * text, and the others as tick boxes with their amounts. Ticks go to the options state, and the
 * boxes are redrawn from its lookup of selected options. That lookup and the tracking of the list
 * both use the option's description, so descriptions must be unique within a vehicle. Disabled and
 * included options stay visible but cannot be changed.
 */
import { Component, inject, input } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { AdjustmentItemComponent } from '@app/vehicle/condition/parts/adjustment-item.component';
import { PanelHeaderComponent } from '@app/vehicle/frame/panel-header.component';
import type { VehicleOption, VehicleValuation } from '@app/vehicle/record/model/vehicle';
import { OptionsStateService } from '@app/vehicle/record/sections/options-state.service';

/** The equipment of the vehicle: what its trim always has, and what can be ticked. */
@Component({
  selector: 'options-panel',
  imports: [
    AdjustmentItemComponent,
    BrontIconComponent,
    LabelPipe,
    PanelHeaderComponent,
    TranslatePipe,
  ],
  template: `
    <panel-header
      [title]="'options' | translate"
      [price]="state().price"
      (dblclick)="logEverything()"
    />
    @if (vehicle()?.as_built) {
      <p class="as-built">
        <bront-icon name="check_circle" [fontSizePx]="16" />
        {{
          (state().defaultSelectedOptions.length ? 'options.asBuilt' : 'options.asBuiltWithout')
            | translate
        }}
      </p>
    }
    @if (state().includedOptions.length) {
      <p class="standard">
        <strong>{{ 'standard' | label }}</strong>
        @for (item of state().includedOptions; track $index) {
          <span>{{ item }}</span>
        }
      </p>
    }
    @if (state().allOptions.length) {
      <div class="items">
        @for (option of state().allOptions; track option.desc) {
          <adjustment-item
            [label]="option.desc"
            [value]="option.amt"
            [checked]="state().selectedOptionsLookup[option.desc]"
            [readOnly]="readOnly() || option.disabled || option.inc"
            (onChange)="setOptionValue(option, $event.checked)"
          />
        }
      </div>
    } @else {
      <p class="none">{{ 'options.none' | translate }}</p>
    }
  `,
  styleUrl: './panel.scss',
  styles: `
    .as-built {
      display: flex;
      gap: var(--space-1);
      align-items: center;
    }

    .as-built bront-icon {
      color: var(--color-green);
    }

    .standard {
      display: flex;
      flex-wrap: wrap;
      gap: 2px var(--space-3);
      color: var(--color-dark-grey);
    }

    .standard span {
      text-transform: lowercase;
    }

    .none {
      color: var(--color-gray);
    }
  `,
})
export class OptionsPanelComponent extends BaseComponent {
  /**
   * Used for the as-built note and for logging; the options themselves come from the state
   * service. Without a vehicle the note is left out.
   */
  readonly vehicle = input<VehicleValuation | null>();
  /**
   * Applies to the whole panel, on top of the lock that a single option may have.
   */
  readonly readOnly = input(false, { transform: flag });

  private readonly options = inject(OptionsStateService);
  protected readonly state = this.options.selectSignal((state) => state);

  /**
   * Passes the option and its new tick on without checking the lock again; the template's
   * read-only binding is what guards it.
   */
  protected setOptionValue(option: VehicleOption, isSelected: boolean): void {
    this.options.setOptionValue(option, isSelected);
  }

  /**
   * Runs on a double click on the panel header and passes the current state and both inputs to the
   * inherited log method. It changes nothing.
   */
  protected logEverything(): void {
    this.log('state', this.state());
    this.log('readOnly', this.readOnly());
    this.log('vehicle', this.vehicle());
  }
}
