/*
 * Carries the open rule through a visit: a landing counts the visit up, reads the route, empties
 * the forms and the vehicle set and then fetches the rule. Replies about the rule and its counts
 * are taken in only while the visit that asked for them lasts. The state holds initial values
 * beside current ones, which is how edits are noticed and taken back. Vehicle edits can outlive
 * the end of a user's session and return once the same rule is open again with an unchanged set.
 */
import { inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import type { RulesNavTabId } from '@app/core/common/list-ids';
import { NavService } from '@app/core/navigation/nav.service';
import { describeFailure } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { SessionState } from '@app/core/state/session-state';
import { UnsentChanges } from '@app/core/state/unsent-changes';
import { UserScope } from '@app/core/state/user-scope';
import { isEqualDeep } from '@app/core/utils/records';
import { sameStill } from '@app/core/utils/still';
import { MarketplaceAutoStore } from '@app/trade/automated-offers/model/marketplace-auto.store';
import type { FormState } from '@app/ui/forms/base/form-state';
import { pick } from 'lodash-es';
import { Subject } from 'rxjs';
import { type RuleDraft, RulesApi } from '../api/rules.api';
import { RuleBasicInfoFormValue } from '../model/basic-info-form-value';
import { NEW_RULE_ID, RuleEditPageTabId, RuleEditorTabId, RuleRouteParam } from '../model/codes';
import { RuleConfigurationFormValue } from '../model/configuration-form-value';
import { RuleFormSectionId } from '../model/field-keys';
import type { ExtendedRule } from '../model/rule';
import type { ExtendedRuleVehicle } from '../model/rule-vehicle';
import { RulesFormService } from '../model/rules-form.service';
import { RulesUtils } from '../model/rules-utils';
import {
  BySection,
  configurationFormHasChanges,
  determineHasChangesBySection,
  forEachSection,
  revertChangesBySectionId,
} from '../model/sections';
import { RuleVehicleSetUtils } from '../model/vehicle-set-utils';
import { AggrModelsService } from './aggr-models.service';
import { deriveState } from './derived-state';
import { RuleVehicleChoicesStore } from './rule-vehicle-choices.store';
import { RulesState } from './rules-state';
import { getSampleCalculatorValues } from './sample-calculator';

/**
 * `vehicleSetInitialFormValue` is kept with the edits because `returnVehicleEdits` compares it
 * with the set that was loaded later.
 */
const VEHICLE_EDITS = [
  'vehicles',
  'inMemoryRemovedExistingVehicles',
  'vehicleSetInitialFormValue',
  'vehicleSetFormState',
] as const;

interface KeptEdits {
  edits: Pick<RulesState, (typeof VEHICLE_EDITS)[number]>;
  draft: RuleDraft;
}

/** The open rule with its forms and vehicles: loading it, following its edits, taking them back. */
export abstract class RuleEditorStore extends BaseStore<RulesState> {
  /** The log of changes has to be loaded again. */
  readonly auditLogFetchTrigger$ = new Subject<void>();
  /** What the forms hold goes to the back end. */
  readonly formsSent$ = new Subject<void>();
  /** The forms go back to their initial values. */
  readonly formsRebuildTrigger$ = new Subject<void>();
  /** Carries a value that the configuration form has to take over. */
  readonly configurationFormValueUpdated$ = new Subject<RuleConfigurationFormValue>();
  /** Actions that concern the vehicle set. */
  readonly actionEmitter$ = new Subject<string>();

  protected readonly rulesApi = inject(RulesApi);
  protected readonly navService = inject(NavService);
  protected readonly aggrModelsService = inject(AggrModelsService);
  private readonly ymmtStore = inject(RuleVehicleChoicesStore);
  private readonly rulesFormService = inject(RulesFormService);
  private readonly marketplaceAutoStore = inject(MarketplaceAutoStore);
  private readonly vexaService = inject(VexaService);
  private readonly session = inject(SessionState);
  private readonly unsentChanges = inject(UnsentChanges);

  /** Another one at each landing on a page: a reply to what an earlier page asked is late. */
  private visit = 0;
  /**
   * Stands outside the state, so each landing on an editor has to empty it by hand; it is kept and
   * returned together with the vehicle edits.
   */
  protected draft: RuleDraft = {};

  constructor() {
    super(RulesState.create());
    inject(UserScope).onEnd(() => {
      // Has to come before the reset: both the edits and the rule id in their key are read from
      // the state. The higher visit then turns away replies meant for the former user, and
      // clearing `didInit` lets the next landing initialise again.
      this.keepVehicleEdits();
      this.visit++;
      this.didInit = false;
      this.resetForNewUser();
    });
  }

  override init(): void {
    // Each landing calls this, but while `didInit` is set the color choices are not asked for
    // again.
    if (this.didInit) return;
    void this.fetchColorChoices();
    super.init();
  }

  protected override fieldsThatFollow(state: RulesState): Partial<RulesState> {
    return deriveState(state);
  }

  // Landing

  onListPageLanding(): void {
    this.startVisit(false);
    this.setState({
      isV2: false,
      isLoadingRule: false,
      isLoadingVehicles: false,
      selectedListId: (this.routeParam(RuleRouteParam.LIST_ID) as RulesNavTabId | null) ?? null,
    });
  }

  setSelectedListTabId(selectedListId: RulesNavTabId): void {
    this.setState({ selectedListId });
  }

  onEditorPageLanding(isV2: boolean): void {
    // Has to come before any request below, so that their replies are checked against the new
    // visit and not the former one.
    this.startVisit(isV2);
    const ruleId = this.routeParam(RuleRouteParam.RULE_ID);
    const isNewRule = ruleId === NEW_RULE_ID;
    // The loading flags are cleared here because a late reply returns before it would clear them.
    // A new rule starts from default form values; for an existing one they stay null until the
    // rule has come in.
    this.setState({
      isNewRule,
      isV2,
      selectedEditorTab: this.routeParam(RuleRouteParam.SUB_ROUTE_ID) as RuleEditorTabId | null,
      selectedEditorTabV2: isV2 ? RuleEditPageTabId.VEHICLE_SET : null,
      selectedRuleId: ruleId,
      selectedRule: null,
      isLoadingRule: false,
      isLoadingVehicles: false,
      isLoadingAuditLog: false,
      isLoadingPurchases: false,
      basicInfoFormInitialValue: isNewRule ? RuleBasicInfoFormValue.create() : null,
      basicInfoFormState: null,
      configurationFormInitialValue: isNewRule ? this.configurationFormDefaultValue() : null,
      configurationFormState: null,
      forcedExpandedSections: forEachSection(() => false),
      colorSelectOpen: false,
      vehicleSetExpandedMobile: false,
      expandedOptionsDropdownsByVehicleGuid: {},
      selectedVehicles: {},
      ...this.vehicleSetOf([]),
    });
    this.draft = {};
    // A new rule has nothing to wait for, so kept edits return at once. For an existing rule
    // `onRuleReceived` returns them, after the loaded set is in the state to compare with.
    if (isNewRule) this.returnVehicleEdits();
    else if (ruleId) void this.fetchRule(ruleId);
    if (isV2) void this.ymmtStore.fetchClassChoices();
    void this.fetchAggregateConsumerModelCountForDealer();
  }

  setSelectedEditorTab(selectedEditorTab: RuleEditorTabId): void {
    this.setState({ selectedEditorTab });
  }

  // Loading

  async fetchRule(ruleId: number | string): Promise<void> {
    const isSameVisit = this.sameVisit();
    this.setState({ isLoadingRule: true });
    try {
      const rule = await this.rulesApi.fetchRule(ruleId);
      if (isSameVisit()) this.onRuleReceived(rule);
    } catch (error) {
      // A late failure is neither logged nor stored: the flag may by now belong to the request of
      // another visit.
      if (!isSameVisit()) return;
      console.error('Error fetching rule', describeFailure(error));
      this.setState({ isLoadingRule: false });
    }
  }

  /** Somebody else may have changed the open rule, or an answer was lost. */
  async refreshRule(): Promise<void> {
    const { selectedRule, isLoadingRule } = this.getState();
    if (!selectedRule?.id || isLoadingRule) return;
    const isSameVisit = this.sameVisit();
    // Without an answer the rule stays as it was read.
    const rule = await this.rulesApi.fetchRule(selectedRule.id).catch(() => null);
    // The loading flag is read once more after the wait: if a load of the rule has begun
    // meanwhile, its own reply will follow and this older one is dropped.
    if (rule && isSameVisit() && !this.getState().isLoadingRule) this.onRuleRefreshed(rule);
  }

  async fetchRuleVehicles(ruleId: number | string): Promise<void> {
    const isSameVisit = this.sameVisit();
    this.setState({ isLoadingVehicles: true });
    try {
      const vehicles = await this.rulesApi.fetchRuleVehicles(ruleId);
      if (!isSameVisit()) return;
      // `initialVehicles` is left out of the update, so `revertChangesToAllForms` goes on
      // restoring the list already in the state. The form state and its initial value do start
      // anew from the fetched vehicles.
      const { initialVehicles: _keptAsReceived, ...set } = this.vehicleSetOf(this.sorted(vehicles));
      this.setState({ ...set, isLoadingVehicles: false });
    } catch (error) {
      if (!isSameVisit()) return;
      console.error('Error fetching Rule Vehicles', describeFailure(error));
      this.setState({ isLoadingVehicles: false });
    }
  }

  /** Takes in vehicles that were added. */
  receiveRuleVehicles(vehicles: ExtendedRuleVehicle[], extraState: Partial<RulesState>): void {
    // `extraState` is spread last and so wins over the fields set here. The chosen makes are
    // cleared only after the vehicles are in.
    this.setState({ vehicles, isLoadingVehicles: false, ...extraState });
    this.ymmtStore.awaitNextBrand();
  }

  /**
   * Puts a rule and everything derived from it into one update, so that forms, vehicles and
   * section marks never show different rules. `extraState` comes last and can override any of it,
   * as a refresh does to keep sections open.
   */
  protected onRuleReceived(rule: ExtendedRule, extraState: Partial<RulesState> = {}): void {
    const configurationFormInitialValue = RuleConfigurationFormValue.fromRule(rule);
    this.setState({
      selectedRule: rule,
      isLoadingRule: false,
      isNewRule: false,
      basicInfoFormInitialValue: RuleBasicInfoFormValue.fromRule(rule),
      configurationFormInitialValue,
      differsFromDefaultsBySection: this.calcDiffersFromDefaultsBySection(
        configurationFormInitialValue,
      ),
      forcedExpandedSections: {},
      ...this.vehicleSetOf(this.sorted(rule._ext.extendedVehicles)),
      ...extraState,
    });
    // Only now does the state hold the loaded set that the kept edits are compared with.
    this.returnVehicleEdits();
    void this.fetchAggregateConsumerModelCountForDealer();
  }

  /** While something is being edited, only the switch follows: it is no part of the edit. */
  protected onRuleRefreshed(rule: ExtendedRule): void {
    const { selectedRule, basicInfoFormInitialValue, ...state } = this.getState();
    // An unchanged rule ends here, which spares the forms a rebuild on each refresh.
    if (!selectedRule || isEqualDeep(rule, selectedRule)) return;
    const { enabled } = rule;
    if (!RulesUtils.anyFormHasChanges(this.getState())) {
      const { forcedExpandedSections } = state;
      this.onRuleReceived(rule, { forcedExpandedSections });
    } else if (basicInfoFormInitialValue) {
      // `enabled` goes into the rule and into the form's initial value alike, so the two agree.
      // Other differences of the fresh rule are not taken over while edits stand.
      this.setState({
        selectedRule: { ...selectedRule, enabled },
        basicInfoFormInitialValue: { ...basicInfoFormInitialValue, enabled },
      });
      // Switching a rule on or off can change how many models the dealership uses.
      void this.fetchAggregateConsumerModelCountForDealer();
    }
  }

  async fetchAggregateConsumerModelCountForDealer(): Promise<void> {
    const isSameVisit = this.sameVisit();
    try {
      const aggregateModels = await this.aggrModelsService.fetchAggregateModelsData();
      if (isSameVisit()) this.setState({ aggregateModels });
    } catch {
      // The service has reported it; the former count stays.
    }
  }

  // Editing

  configurationFormDefaultValue(): RuleConfigurationFormValue {
    const postalCode = this.vexaService.user?.profile.dealer?.contact_postal;
    return RuleConfigurationFormValue.create({ purchase_radius_postal_code: postalCode ?? null });
  }

  handleBasicInfoFormStateChange(basicInfoFormState: FormState<RuleBasicInfoFormValue>): void {
    this.setState({ basicInfoFormState });
  }

  handleConfigurationFormChange(formState: FormState<RuleConfigurationFormValue>): void {
    const { formValue, errorDisplaysByControl, groupErrors } = formState;
    // Without a value the former state and its displays stay as they are.
    if (!formValue) return;
    const service = this.rulesFormService;
    // All displays come from the same form value and are stored in one update, so none of them
    // lags behind the form.
    this.setState({
      configurationFormState: formState,
      sampleCalculatorValues: getSampleCalculatorValues(formValue),
      sectionValuesDisplays: service.buildSelectedValuesDisplaysKeyedBySectionId(formValue),
      sectionErrorsDisplays: service.getFlattenedErrorDisplaysKeyedBySectionId(
        errorDisplaysByControl,
        groupErrors,
      ),
      sectionSelectedValuesCounts: service.getSelectedValuesCountKeyedBySectionId(formValue),
      differsFromDefaultsBySection: this.calcDiffersFromDefaultsBySection(formValue),
    });
  }

  /** A section that is switched off loses its criteria. */
  handleSectionExpanded(section: RuleFormSectionId, isExpanded: boolean): void {
    const { configurationFormState, configurationFormInitialValue, ...state } = this.getState();
    const forcedExpandedSections = { ...state.forcedExpandedSections, [section]: isExpanded };
    const formValue = configurationFormState?.formValue;
    // Opening a section changes no criteria, and without a form value there is nothing to take
    // back: in both cases only the flag is stored.
    if (isExpanded || !formValue) return void this.setState({ forcedExpandedSections });

    const defaults = this.configurationFormDefaultValue();
    const reverted = revertChangesBySectionId(section, defaults, formValue);
    // The section falls back to the defaults, but changes are measured against the rule's initial
    // value. If the saved rule had criteria in this section, switching it off therefore counts as
    // an edit.
    const hasChanges = configurationFormHasChanges(configurationFormInitialValue, reverted);
    this.setState({
      forcedExpandedSections,
      differsFromDefaultsBySection: { ...state.differsFromDefaultsBySection, [section]: false },
      configurationFormState: { ...configurationFormState, formValue: reverted, hasChanges },
    });
    // The form itself still holds the old criteria; unless it takes this value over, its next
    // change would write them back into the state.
    this.configurationFormValueUpdated$.next(reverted);
  }

  revertChangesToAllForms(): void {
    // A subject calls its subscribers synchronously, so whatever the forms write to the state
    // while they rebuild is already in it when it is read on the next line.
    this.formsRebuildTrigger$.next();
    const state = this.getState();
    this.setState({
      basicInfoFormState: reverted(state.basicInfoFormState, state.basicInfoFormInitialValue),
      configurationFormState: reverted(
        state.configurationFormState,
        state.configurationFormInitialValue,
      ),
      vehicleSetFormState: reverted(state.vehicleSetFormState, state.vehicleSetInitialFormValue),
      expandedOptionsDropdownsByVehicleGuid: {},
      inMemoryRemovedExistingVehicles: [],
      vehicles: state.initialVehicles,
    });
    // The save that was above the limit is off the table.
    if (state.aggregateModels.isAboveAllowedLimit) {
      // Asks for the count anew, which replaces the one that stood above the limit.
      void this.fetchAggregateConsumerModelCountForDealer();
    }
  }

  setOptionsDropdownOpenStatus(guid: string, isOpen: boolean): void {
    // Replaces the whole record instead of adding to it, so at most one dropdown is open: opening
    // that of vehicle b closes that of vehicle a.
    this.setState({ expandedOptionsDropdownsByVehicleGuid: { [guid]: isOpen } });
  }

  setColorDropdownOpenState(colorSelectOpen: boolean): void {
    this.setState({ colorSelectOpen });
  }

  triggerAuditLogFetch(): void {
    this.auditLogFetchTrigger$.next();
  }

  /** Ask it when a reply arrives: whether the user is still where the request was made. */
  sameVisit(): () => boolean {
    // A request made in visit 3 gets false once another landing has made it 4, even if that
    // landing opened the same rule.
    return sameStill(() => this.visit);
  }

  private startVisit(isV2: boolean): void {
    // Goes first, so that requests of the former page are late from here on.
    this.visit++;
    this.ymmtStore.setRulesVersion(isV2);
    this.init();
    this.marketplaceAutoStore.setSectionIdToRulesEngine();
  }

  async fetchColorChoices(): Promise<void> {
    // Cleared before the request, so a second try takes the failure mark away. The reply is not
    // tied to a visit, since the colors do not depend on the open rule.
    this.setState({ didColorsFail: false });
    try {
      this.setState({ colorChoices: await this.rulesApi.fetchColorChoices() });
    } catch (error) {
      console.error('Error fetching color choices', describeFailure(error));
      this.setState({ didColorsFail: true });
    }
  }

  /** The forms keep what was typed into them; the vehicles stand in no form. */
  private keepVehicleEdits(): void {
    const state = this.getState();
    // Edits are kept only if the session is no longer logged in when the user scope ends, and only
    // if the vehicle set was changed.
    if (this.session.isLoggedIn() || !state.vehicleSetFormState?.hasChanges) return;
    const kept: KeptEdits = { edits: pick(state, VEHICLE_EDITS), draft: this.draft };
    this.unsentChanges.keep(this.vehicleEditsKey(), kept, { outlastsColleagues: true });
  }

  /** Only to the set that was edited: a colleague may have changed it since. */
  private returnVehicleEdits(): void {
    // Needs the id of the open rule and its loaded set in the state; called earlier, it would look
    // under the wrong key or compare with the wrong set.
    const kept = this.unsentChanges.take<KeptEdits>(this.vehicleEditsKey());
    const before = this.getState().vehicleSetInitialFormValue;
    if (!kept || !isEqualDeep(kept.edits.vehicleSetInitialFormValue, before)) return;
    this.draft = kept.draft;
    this.setState(kept.edits);
  }

  private vehicleEditsKey(): string {
    // Rule 5 gives `vehicles of rule 5`. New rules have no id of their own and share one key.
    return `vehicles of rule ${this.getState().selectedRuleId}`;
  }

  private vehicleSetOf(initialVehicles: ExtendedRuleVehicle[]) {
    // `vehicles` and `initialVehicles` start as the same array. Edits have to put a new array in
    // place; changing this one would also change what a revert goes back to.
    const vehicleSetFormState = RuleVehicleSetUtils.createVehicleSetFormState(initialVehicles);
    return {
      vehicles: initialVehicles,
      initialVehicles,
      inMemoryRemovedExistingVehicles: [],
      vehicleSetFormState,
      vehicleSetInitialFormValue: vehicleSetFormState.formValue,
    };
  }

  private sorted(vehicles: ExtendedRuleVehicle[]): ExtendedRuleVehicle[] {
    // Uses the sorting chosen at the moment, so a reloaded list keeps the user's order.
    return RuleVehicleSetUtils.sortVehicles(vehicles, this.getState().vehiclesSorting);
  }

  protected calcDiffersFromDefaultsBySection(
    value: RuleConfigurationFormValue,
  ): BySection<boolean> {
    const defaults = this.configurationFormDefaultValue();
    return determineHasChangesBySection(defaults, value);
  }

  private routeParam(name: string): string | null {
    return this.navService.routeParams[name] ?? null;
  }
}

function reverted<Value extends object>(
  state: FormState<Value> | null,
  initialValue: Value | null,
): FormState<Value> | null {
  // A form that has not reported a state yet stays null.
  return state && { ...state, formValue: initialValue, hasChanges: false };
}
