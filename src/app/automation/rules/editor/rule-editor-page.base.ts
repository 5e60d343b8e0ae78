import { Directive, computed, inject } from '@angular/core';
import type { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { distinctUntilChanged, fromEvent, map, startWith } from 'rxjs';
import { RuleEditorTabId, RuleRouteParam } from '../model/codes';
import { RuleVehicleChoicesStore } from '../store/rule-vehicle-choices.store';
import { RuleVehicleService } from '../store/rule-vehicle.service';
import { RulesStore } from '../store/rules.store';

const VIEWS = Object.values(RuleEditorTabId);

/** A page that edits the rule of its address. */
@Directive()
export abstract class RuleEditorPageBase extends BasePageComponent {
  protected readonly rulesStore = inject(RulesStore);
  /** It also carries out the store's actions on vehicles. */
  protected readonly ruleVehicleService = inject(RuleVehicleService);

  protected readonly basicInfo = this.rulesStore.selectSignal((state) => ({
    // A rule of its own for each form.
    rules: state.basicInfoFormInitialValue ? [state.selectedRuleId] : [],
    initialValue: state.basicInfoFormInitialValue,
    isCovered:
      state.hasSelectedVehicles || state.selectedEditorTab !== RuleEditorTabId.CONFIGURATION,
    isLoading: state.isLoadingRule && !state.isSavingRule,
  }));
  protected readonly isNotLoaded = computed(
    () => !this.basicInfo().isLoading && !this.basicInfo().initialValue,
  );
  protected readonly actions = this.rulesStore.selectSignal((state) => ({
    available: state.availableActions,
    disabled: state.disabledActions,
    selectedCount: state.selectedVehiclesCount,
  }));

  // eslint-disable-next-line @angular-eslint/prefer-inject -- the page's own name, not a service
  constructor(name: ComponentName, isV2: boolean) {
    super(name);
    warnsBeforeClosing(() => this.rulesStore.unsavedWork.isPending());
    this.rulesStore.init();
    const routeParam$ = (key: string) =>
      this.navigationEndEvents$.pipe(
        startWith(null),
        map(() => this.navService.routeParams[key]),
        distinctUntilChanged(),
      );
    routeParam$(RuleRouteParam.RULE_ID).subscribe(() => this.rulesStore.onEditorPageLanding(isV2));
    // Once for the page, which goes on with the same years to the rule that it has created.
    inject(RuleVehicleChoicesStore).resetState();
    // Also when the browser goes back to another view of the same rule.
    routeParam$(RuleRouteParam.SUB_ROUTE_ID).subscribe((view) =>
      this.rulesStore.setSelectedEditorTab(
        VIEWS.find((id) => id === view) ?? RuleEditorTabId.CONFIGURATION,
      ),
    );
    this.takeUntilDestroyed(fromEvent(document, 'visibilitychange')).subscribe(() => {
      if (document.visibilityState === 'visible') void this.rulesStore.refreshRule();
    });
  }

  protected handleAction(actionId: string | number): void {
    // The store tells the user what went wrong.
    this.rulesStore.handleAction(String(actionId)).catch(() => undefined);
  }
}
