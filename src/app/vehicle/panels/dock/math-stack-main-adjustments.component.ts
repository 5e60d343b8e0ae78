/*
 * Stacks the price sections of the open appraisal in a fixed order and leaves out those that the
 * user settings, the kind of user or the condition mode rule out. Without settings nothing is
 * rendered. Odometer and options need no switch of their own, and frame damage shares the one for
 * vehicle history. The condition mode chooses between the detailed condition list and the single
 * estimate.
 */
import { Component, inject, input } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { flagOr } from '@app/ui/input-transforms';
import { MissingAmountComponent } from '@app/vehicle/frame/missing-amount.component';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { ConditionDisclosuresMode } from '@app/vehicle/record/model/codes';
import { ServiceStatusStateService } from '@app/vehicle/record/sections/service-status-state.service';
import { ConditionDockListComponent } from './sections/condition-dock-list.component';
import { SectionDockListComponent } from './sections/section-dock-list.component';
import { VhrDockListComponent } from './sections/vhr-dock-list.component';

/** Every section that moves the price of the open appraisal. */
@Component({
  selector: 'math-stack-main-adjustments',
  imports: [
    ConditionDockListComponent,
    MissingAmountComponent,
    SectionDockListComponent,
    VhrDockListComponent,
  ],
  template: `
    @if (settings) {
      <odometer-dock-list data-qa="Odometer" />
      <missing-amount of="odometer" />
      <options-dock-list data-qa="Options" />
      @if (settings.enable_color) {
        <color-dock-list data-qa="Color" />
      }
      @if (settings.enable_keys) {
        <keys-dock-list data-qa="Keys" />
      }
      @if (settings.enable_vehicle_history) {
        <vhr-dock-list data-qa="Bad VHR" />
        <missing-amount of="claim" />
        <frame-damage-dock-list data-qa="Frame Damage" />
      }
      @if (settings.enable_original_owner) {
        <original-owner-dock-list data-qa="Original Owner" />
      }
      <!-- An estimate has no panel for it, but its price keeps what was chosen before. -->
      @if (isDetailed() || serviceStatus().price) {
        <service-status-dock-list data-qa="Service Status" />
      }
      @if (isDetailed()) {
        <condition-dock-list data-qa="Condition Disclosures" />
      } @else {
        <condition-estimate-dock-list />
      }
      @if (!isTavrenUser && showTradeDeskAdjustment()) {
        <trade-desk-dock-list data-qa="Inventory Consultant Adjustments" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class MathStackMainAdjustmentsComponent {
  /**
   * Lets the parent hide the trade desk list; isTavrenUser hides it whatever is passed here.
   */
  readonly showTradeDeskAdjustment = input(true, { transform: flagOr(true) });

  private readonly vexaService = inject(VexaService);
  /**
   * A plain value and not a signal: getUserSettings is called once, when the component is created.
   */
  protected readonly settings = this.vexaService.getUserSettings();
  protected readonly isTavrenUser = this.vexaService.isTavrenUser;
  /**
   * Any mode other than DETAILED counts as an estimate.
   */
  protected readonly isDetailed = inject(DisclosuresStore).selectSignal(
    ({ mode }) => mode.mode === ConditionDisclosuresMode.DETAILED,
  );
  /**
   * A price of 0 or null counts as no price, so an estimate then leaves the service status section
   * out.
   */
  protected readonly serviceStatus = inject(ServiceStatusStateService).selectSignal(
    (state) => state,
  );
}
