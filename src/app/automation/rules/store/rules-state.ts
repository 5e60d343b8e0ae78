/*
 * Describes the state that the pages of buying rules share and builds its starting value. The
 * store holds one such object, and services read it and write parts of it. Edits are kept beside
 * what was last received: each form has an initial value and a form state, and the vehicles have
 * an initial list and an edited one, so that changes can be detected and reverted. Records about
 * vehicles are keyed by guid and not by id, because a vehicle added since the last save has no id
 * yet.
 */
import type { Choice } from '@app/core/common/choices';
import type { RulesNavTabId } from '@app/core/common/list-ids';
import type { Translatable } from '@app/core/common/translatable';
import type { GridAction } from '@app/ui/forms/base/actions';
import type { FormState } from '@app/ui/forms/base/form-state';
import {
  Pager,
  SearchControls,
  SortInstruction,
  SortingDirection,
} from '@app/ui/grid/model/search';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import { AggregateModels } from '../model/aggregate-models';
import type { RuleBasicInfoFormValue } from '../model/basic-info-form-value';
import { RuleEditorTabChoices } from '../model/choices';
import {
  LogEntrySortKey,
  RuleEditPageTabId,
  RuleEditorTabId,
  RulePurchasesSortKey,
  RuleVehiclesSortKey,
} from '../model/codes';
import type { RuleConfigurationFormValue } from '../model/configuration-form-value';
import type { GlobalRulesFormValue, GlobalRulesSettings } from '../model/global-rules';
import type { ExtendedRuleLogEntry, RulePurchase } from '../model/log';
import type { ExtendedRule } from '../model/rule';
import type { ExtendedRuleVehicle, RuleVehicleFormValue } from '../model/rule-vehicle';
import { BySection, forEachSection } from '../model/sections';

/** By the vehicles' `guid`. */
export type VehicleSetFormValue = Record<string, RuleVehicleFormValue>;

/**
 * One page of a longer list: records holds just the rows of this page, and pager tells where it
 * lies.
 */
export interface RulePage<T> {
  records: T[];
  pager: Pager;
}

/**
 * Narrows the property to the sort keys of vehicles, so a column of another grid can't be set by
 * mistake.
 */
export interface VehicleSorting extends SortInstruction {
  property: RuleVehiclesSortKey;
}

/** The example under the prices: what the rule would pay for a vehicle of $10,000. */
export interface SampleCalculatorValues {
  /**
   * Amounts stand as a number and again as a text for display. Whoever changes one has to renew
   * the other, and the total with them.
   */
  typedValue: number;
  typedValueDisplay: string;
  typedValueLabel: Translatable;
  adjustmentAmountLabel: Translatable;
  adjustmentAmountValue: number;
  adjustmentAmountValueDisplay: string;
  total: number;
  totalDisplay: string;
}

/** Everything that the pages of buying rules share. */
export interface RulesState {
  /** Worked out from the other flags: forms are locked meanwhile. */
  anyAreLoading: boolean;
  /**
   * Together with the next fields this decides what the editor shows: its version, the view on
   * small screens and the open tab.
   */
  isV2: boolean;
  currentMobileView: ContactBrowserViewType;
  selectedEditorTabV2: RuleEditPageTabId | null;
  editorTabs: Choice<RuleEditorTabId, string>[];
  selectedEditorTab: RuleEditorTabId | null;
  isLoadingRule: boolean;
  /** The rule is loading because it is being saved: its fields can be typed in all the same. */
  isSavingRule: boolean;
  /**
   * Separate from isLoadingRule, since vehicles can be added while the rule itself is at rest.
   * Saving is disabled meanwhile, or the rule would go out without the vehicles on their way.
   */
  isLoadingVehicles: boolean;

  /** The set as edited; vehicles without an id aren't saved yet. */
  vehicles: ExtendedRuleVehicle[];
  /** The set as last received. */
  initialVehicles: ExtendedRuleVehicle[];
  /** Saved vehicles that the next save takes out of the rule. */
  inMemoryRemovedExistingVehicles: ExtendedRuleVehicle[];
  /**
   * Added vehicles are sorted in by this as well, not appended at the end.
   */
  vehiclesSorting: VehicleSorting[];
  aggregateModels: AggregateModels;
  /** By `guid`. */
  selectedVehicles: Record<string, boolean>;
  /**
   * This flag and the two after it follow from vehicles and selectedVehicles. With a and b both
   * checked they are true, true and 2; after a removal the selection is empty and the count is 0.
   */
  allVehiclesSelected: boolean;
  hasSelectedVehicles: boolean;
  selectedVehiclesCount: number | null;
  vehicleSetPopoutOpen: boolean;
  vehicleSetExpandedMobile: boolean;
  /** By `guid`; one at most is open. */
  expandedOptionsDropdownsByVehicleGuid: Record<string, boolean>;

  /** As in the address: "new" for a rule that isn't created yet. */
  selectedRuleId: string | null;
  selectedListId: RulesNavTabId | null;
  /** As last received. */
  selectedRule: ExtendedRule | null;
  /**
   * True for a rule that isn't created yet, in which case selectedRule is null; null itself is the
   * value before a rule is opened.
   */
  isNewRule: boolean | null;
  availableActions: GridAction[];
  /** By the action's id. */
  disabledActions: Record<string, boolean>;

  /**
   * From here on initial values and form states come in pairs. The initial value is what a revert
   * returns to; the form state holds what the user has typed and whether that is a change.
   */
  basicInfoFormInitialValue: RuleBasicInfoFormValue | null;
  basicInfoFormState: FormState<RuleBasicInfoFormValue> | null;
  configurationFormInitialValue: RuleConfigurationFormValue | null;
  configurationFormState: FormState<RuleConfigurationFormValue> | null;
  /**
   * Edits of the vehicle set are compared with this to find out whether there is something to
   * save. A missing value counts as an empty set.
   */
  vehicleSetInitialFormValue: VehicleSetFormValue | null;
  vehicleSetFormState: FormState<VehicleSetFormValue> | null;

  globalRules: GlobalRulesSettings | null;
  globalRulesFormState: FormState<GlobalRulesFormValue> | null;
  globalRulesFormInitialValue: GlobalRulesFormValue | null;
  isLoadingGlobalRules: boolean;
  isLoadingGlobalRulesChangelog: boolean;

  /** The user opened the section's switch. */
  forcedExpandedSections: BySection<boolean>;
  /**
   * Null until it has been worked out, which is not the same as false: false says that the section
   * holds its defaults.
   */
  differsFromDefaultsBySection: BySection<boolean | null>;
  sectionValuesDisplays: BySection<string | null>;
  sectionErrorsDisplays: BySection<string[]>;
  sectionSelectedValuesCounts: BySection<number>;
  colorChoices: Choice<string, string>[];
  /**
   * Tells an empty list of colors after a failure from one that simply hasn't arrived.
   */
  didColorsFail: boolean;
  colorSelectOpen: boolean;
  sampleCalculatorValues: SampleCalculatorValues | null;

  /**
   * The log and the purchases each have their own loading flag, page and search controls, so that
   * one grid can load or be sorted without touching the other.
   */
  isLoadingAuditLog: boolean;
  logEntriesSearchResponse: RulePage<ExtendedRuleLogEntry>;
  auditLogSearchControls: SearchControls;
  isLoadingPurchases: boolean;
  purchasesSearchResponse: RulePage<RulePurchase>;
  purchasesSearchControls: SearchControls;
}

/**
 * Shares its name with the interface: as a type it is the state, as a value it holds these
 * functions. A type-only import gives just the former.
 */
export const RulesState = {
  // Each call builds new lists and records, so two states never share one that could be changed in
  // both. The given part is spread last and wins over the defaults; a key given as undefined
  // therefore replaces its default too. Vehicles start with the newest year first, then by make,
  // model and style in ascending order.
  create: (partial: Partial<RulesState> = {}): RulesState => ({
    anyAreLoading: false,
    isV2: false,
    currentMobileView: ContactBrowserViewType.Browser,
    selectedEditorTabV2: RuleEditPageTabId.VEHICLE_SET,
    editorTabs: Object.values(RuleEditorTabChoices),
    selectedEditorTab: null,
    isLoadingRule: false,
    isSavingRule: false,
    isLoadingVehicles: false,
    vehicles: [],
    initialVehicles: [],
    inMemoryRemovedExistingVehicles: [],
    vehiclesSorting: [
      { property: RuleVehiclesSortKey.YEAR, direction: SortingDirection.Descending },
      { property: RuleVehiclesSortKey.MAKE, direction: SortingDirection.Ascending },
      { property: RuleVehiclesSortKey.MODEL, direction: SortingDirection.Ascending },
      { property: RuleVehiclesSortKey.STYLE, direction: SortingDirection.Ascending },
    ],
    aggregateModels: AggregateModels.empty(),
    selectedVehicles: {},
    allVehiclesSelected: false,
    hasSelectedVehicles: false,
    selectedVehiclesCount: null,
    vehicleSetPopoutOpen: false,
    vehicleSetExpandedMobile: false,
    expandedOptionsDropdownsByVehicleGuid: {},
    selectedRuleId: null,
    selectedListId: null,
    selectedRule: null,
    isNewRule: null,
    availableActions: [],
    disabledActions: {},
    basicInfoFormInitialValue: null,
    basicInfoFormState: null,
    configurationFormInitialValue: null,
    configurationFormState: null,
    vehicleSetInitialFormValue: null,
    vehicleSetFormState: null,
    globalRules: null,
    globalRulesFormState: null,
    globalRulesFormInitialValue: null,
    isLoadingGlobalRules: false,
    isLoadingGlobalRulesChangelog: false,
    forcedExpandedSections: forEachSection(() => false),
    differsFromDefaultsBySection: forEachSection(() => null),
    sectionValuesDisplays: forEachSection(() => null),
    sectionErrorsDisplays: forEachSection(() => []),
    sectionSelectedValuesCounts: forEachSection(() => 0),
    colorChoices: [],
    didColorsFail: false,
    colorSelectOpen: false,
    sampleCalculatorValues: null,
    isLoadingAuditLog: false,
    logEntriesSearchResponse: { records: [], pager: Pager.create() },
    auditLogSearchControls: newestFirst(LogEntrySortKey.CREATED),
    isLoadingPurchases: false,
    purchasesSearchResponse: { records: [], pager: Pager.create() },
    purchasesSearchControls: newestFirst(RulePurchasesSortKey.DATE),
    ...partial,
  }),

  hasAllVehiclesSelected({ vehicles, selectedVehicles }: RulesState): boolean {
    // The length is tested because every() is true for an empty list, which would show the box for
    // all as checked in a set without vehicles. With a and b in the set, checking only a gives
    // false.
    return vehicles.length > 0 && vehicles.every(({ guid }) => selectedVehicles[guid]);
  },
};

function newestFirst(property: string): SearchControls {
  // Sorts by the one given column, in descending order; the other controls keep the defaults of
  // SearchControls.
  return SearchControls.create({
    sorting: [{ property, direction: SortingDirection.Descending }],
  });
}
