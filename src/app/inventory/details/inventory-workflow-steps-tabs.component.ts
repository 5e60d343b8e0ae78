/*
 * Builds the row of step tabs from the current user's dealer settings and from the screens that
 * exist. The workflow's state marks the selected tab, and each tab opens its step through the same
 * service, so nothing about the selection is kept here.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { isEqualDeep } from '@app/core/utils/records';
import { TabListDirective } from '@app/ui/display/tab-list.directive';
import { InventoryWorkflowSteps as Step } from '../workflow/inventory-workflow-state';
import { InventoryWorkflowStateService } from '../workflow/inventory-workflow-state.service';
import { InventoryWorkflowStepTabComponent } from './inventory-workflow-step-tab.component';
import { STEP_SCREENS } from './step-screens';

/** The steps of the open vehicle. */
@Component({
  selector: 'inventory-workflow-steps-tabs',
  imports: [InventoryWorkflowStepTabComponent, TabListDirective, TranslatePipe],
  template: `
    <div tabList>
      @for (tab of tabs(); track tab.step) {
        <inventory-workflow-step-tab
          [step]="tab.step"
          [title]="tab.title | translate"
          [selected]="tab.step === step()"
        />
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      overflow-x: auto;
      border-bottom: 1px solid var(--color-iron);
      scrollbar-width: none;
    }

    div {
      display: flex;
    }
  `,
})
export class InventoryWorkflowStepsTabsComponent {
  private readonly user = inject(VexaService).currentUser;
  protected readonly step = inject(InventoryWorkflowStateService).selectSignal(({ step }) => step);

  /**
   * Each run makes a new object, which would count as a change by identity. The deep comparison
   * keeps the tabs from being built again when the user changes but these two flags don't.
   */
  protected readonly permissions = computed(
    () => {
      // Without a user or a dealer both flags are false, and the two optional tabs stay away.
      const dealer = this.user()?.profile.dealer;
      return {
        vdp: !!dealer?.is_updated_inventory_vdp_enabled,
        pricing: !!dealer?.is_updated_inventory_pricing_enabled,
      };
    },
    { equal: isEqualDeep },
  );
  /**
   * The order of the array is the order on the screen. A tab needs both its flag and a screen in
   * STEP_SCREENS, except for the condition report, which the details page draws itself. With vdp
   * true and pricing false, the pricing tab is the one its flag removes.
   */
  protected readonly tabs = computed(() => {
    const { vdp, pricing } = this.permissions();
    return [
      { step: Step.OVERVIEW, title: 'overview', isShown: true },
      { step: Step.PHOTOS, title: 'photos', isShown: true },
      { step: Step.VDP, title: 'inventoryItem.vdp', isShown: vdp },
      { step: Step.PRICING, title: 'pricing', isShown: pricing },
      { step: Step.CONDITION_REPORT, title: 'conditionReport', isShown: true },
    ].filter(
      ({ step, isShown }) => isShown && (step === Step.CONDITION_REPORT || STEP_SCREENS[step]),
    );
  });
}
