/*
 * Edits the vehicle set of the open rule inside RulesStore, which holds all of the state; the
 * service keeps none itself. Additions take one path: load fetches vehicles, add merges them with
 * the set, and the store receives the result. Removals and option edits go through change, which
 * writes the form values and works out anew whether they differ from the initial ones. A removed
 * vehicle that was saved before is kept aside until the next save, so that adding it again can
 * restore it.
 */
import { Injectable, inject } from '@angular/core';
import { countSensitiveTranslatable } from '@app/core/common/count-text';
import { describeFailure } from '@app/core/session/http/errors';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { isEqualDeep, isRecord } from '@app/core/utils/records';
import { isPresent } from '@app/core/utils/values';
import type { YmmtSelections } from '@app/ui/grid/model/vehicle-filters';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { Observable, filter } from 'rxjs';
import { RulesApi } from '../api/rules.api';
import { RuleVehicleSetActionId } from '../model/editor-actions';
import { ExtendedRuleVehicle, RuleVehicle, RuleVehicleFormValue } from '../model/rule-vehicle';
import { RulesUtils } from '../model/rules-utils';
import { RuleVehicleSetUtils } from '../model/vehicle-set-utils';
import { RuleVehicleChoicesStore } from './rule-vehicle-choices.store';
import type { RulesState, VehicleSetFormValue } from './rules-state';
import { RulesStore } from './rules.store';

const ADDED = 'rulesEngine.alert.vehiclesAdded';
const NO_TRIMS = 'rulesEngine.alert.noAvailableTrims';

/**
 * The one way in which pages change the vehicles of the open rule. Nothing is sent: additions,
 * removals and options go out with the rule when it is saved.
 */
@Injectable({ providedIn: 'root' })
export class RuleVehicleService {
  private readonly rulesStore = inject(RulesStore);
  private readonly ymmtStore = inject(RuleVehicleChoicesStore);
  private readonly rulesApi = inject(RulesApi);
  private readonly tolvanService = inject(TolvanService);
  private readonly notificationService = inject(NotificationService);

  constructor() {
    // The subscription is as long-lived as this root service. Removal by the store's action works
    // only once something has injected the service.
    this.rulesStore.actionEmitter$
      .pipe(filter((actionId) => actionId === RuleVehicleSetActionId.RemoveMany))
      .subscribe(() => void this.toggleStatusForSelectedVehiclesAsync());
  }

  /** Emits at once, and again after each change of that vehicle. */
  vehicleFormValue$(guid: string): Observable<RuleVehicleFormValue> {
    // A vehicle without a form value, such as an unsaved one just removed, emits nothing instead
    // of undefined.
    return this.rulesStore
      .selectObject$((state) => state.vehicleSetFormState?.formValue?.[guid])
      .pipe(filter(isPresent));
  }

  patchVehicleFormValue(guid: string, partial: Partial<RuleVehicleFormValue>): void {
    const formValue = this.formValue();
    const former = formValue[guid];
    // An unknown guid is ignored, so no form value arises for a vehicle outside the set. Fields in
    // partial replace the former ones whole: selectedOptions must hold the full list, not just the
    // option ticked last.
    if (former) this.change({}, { ...formValue, [guid]: { ...former, ...partial } });
  }

  // Checked vehicles

  setVehicleSelectedState(guid: string, isSelected: boolean): void {
    const { selectedVehicles } = this.rulesStore.getState();
    // Unchecking leaves an entry with false, so readers must test the value and not whether the
    // guid is there.
    this.rulesStore.setState({ selectedVehicles: { ...selectedVehicles, [guid]: isSelected } });
  }

  selectAllVehicles(isSelected: boolean): void {
    const vehicles = isSelected ? this.rulesStore.getState().vehicles : [];
    // The selection is built afresh, so guids of vehicles no longer in the set drop out;
    // unchecking all leaves an empty record.
    this.rulesStore.setState({
      selectedVehicles: Object.fromEntries(vehicles.map(({ guid }) => [guid, true])),
    });
  }

  /** Takes the checked vehicles out of the set; the next save makes the saved ones inactive. */
  toggleStatusForSelectedVehiclesAsync(): Promise<void> {
    const { vehicles, selectedVehicles, inMemoryRemovedExistingVehicles } =
      this.rulesStore.getState();
    const removed = vehicles.filter(({ guid }) => selectedVehicles[guid]);
    const formValue = { ...this.formValue() };
    // A saved vehicle keeps its form value with isActive false, which is how the save learns of
    // the removal. An unsaved one loses it, since the back end never knew it. With a (id 1) and
    // new (no id) checked, a stays as inactive and new is gone.
    for (const { guid, id } of removed) {
      const edited = formValue[guid];
      if (id && edited) formValue[guid] = { ...edited, isActive: false };
      else delete formValue[guid];
    }
    const change = {
      vehicles: vehicles.filter(({ guid }) => !selectedVehicles[guid]),
      selectedVehicles: {},
      inMemoryRemovedExistingVehicles: [
        ...inMemoryRemovedExistingVehicles,
        ...removed.filter(({ id }) => id),
      ],
    };
    // Vehicles, selection and form values change in one step, so subscribers never see a vehicle
    // missing from the set but still checked.
    this.change(change, formValue);
    return Promise.resolve();
  }

  // Additions

  /** Adds the trims chosen of one make and model. Answers how many vehicles came in. */
  async createVehiclesForSelectedRule(): Promise<number> {
    const { yearRange, makes, models, trims } = this.ymmtStore.getState().selections;
    // Trims are searched by their label, while the years, makes and models are passed as chosen.
    const search = { yearRange, makes, models, trims: trims.map(({ label }) => label) };
    return this.load(() => this.rulesApi.buildRuleVehicles(this.ruleId(), search));
  }

  /** Adds all trims of the chosen years, classes, makes and models. */
  generateInMemoryVehicles(selections: YmmtSelections): void {
    const { yearRange, classes, makes, models } = selections;
    const search = async () => {
      const trims = await this.tolvanService.searchYmmt({ yearRange, classes, makes, models });
      // Thrown inside the async search, this becomes a rejection that load handles like a failed
      // request, and messageOf recognises the text.
      if (!trims.length) throw { message: NO_TRIMS };
      return RulesUtils.convertYmmtsToRuleVehicles(trims, this.ruleId());
    };
    // The user has been told by then.
    this.load(search).catch(() => undefined);
  }

  toggleVehicleSetExpandedMobile(): void {
    const { vehicleSetExpandedMobile } = this.rulesStore.getState();
    this.rulesStore.setState({ vehicleSetExpandedMobile: !vehicleSetExpandedMobile });
  }

  private async load(fetchVehicles: () => Promise<RuleVehicle[]>): Promise<number> {
    // Taken before the request, so that an answer arriving after the user has left the rule
    // changes neither the state nor the messages. The caller then gets 0.
    const isSameVisit = this.rulesStore.sameVisit();
    this.rulesStore.setState({ isLoadingVehicles: true });
    try {
      const vehicles = await fetchVehicles();
      if (!isSameVisit()) return 0;
      const count = this.add(vehicles.map(ExtendedRuleVehicle.fromRaw));
      // A count of 0 skips the translation and falls through to the text for none.
      const text = count && countSensitiveTranslatable(`${ADDED}.one`, `${ADDED}.many`, count);
      this.notificationService.showSuccess(text || `${ADDED}.none`);
      return count;
    } catch (error) {
      console.error('Error adding vehicles to the rule', describeFailure(error));
      // The log entry is written in either case, but only the page that asked shows the message
      // and stops loading. The error is passed on even if the user has left.
      if (isSameVisit()) {
        this.rulesStore.setState({ isLoadingVehicles: false });
        this.notificationService.showError(messageOf(error));
      }
      throw error;
    }
  }

  /** Vehicles of the set stay as they are; those removed since the last save come back. */
  private add(found: ExtendedRuleVehicle[]): number {
    const state = this.rulesStore.getState();
    const present = new Set(state.vehicles.map(({ guid }) => guid));
    // Worked example: the set holds b, a was removed, and a, b, c, c are found. Duplicates leave
    // a, b, c; b is present, so a and c are added. Of these a is revived and c is fresh, and the
    // answer is 2.
    const added = RuleVehicleSetUtils.uniqueByGuid(found).filter(({ guid }) => !present.has(guid));
    const addedGuids = new Set(added.map(({ guid }) => guid));
    const removed = state.inMemoryRemovedExistingVehicles;
    // Taken from the removed vehicles and not from those found, because only the former carry the
    // id under which they are saved.
    const revived = removed.filter(({ guid }) => addedGuids.has(guid));
    const revivedGuids = new Set(revived.map(({ guid }) => guid));
    const fresh = added.filter(({ guid }) => !revivedGuids.has(guid));

    const formValue = { ...this.formValue() };
    for (const { guid, _ext } of fresh) formValue[guid] = _ext.formValue;
    for (const { guid, _ext } of revived) {
      // The form value kept at the removal wins, so options ticked before it are still ticked.
      formValue[guid] = { ...(formValue[guid] ?? _ext.formValue), isActive: true };
    }
    const vehicles = RuleVehicleSetUtils.sortVehicles(
      [...state.vehicles, ...revived, ...fresh],
      state.vehiclesSorting,
    );
    this.rulesStore.receiveRuleVehicles(vehicles, {
      vehicleSetFormState: this.formStateWith(formValue),
      inMemoryRemovedExistingVehicles: removed.filter(({ guid }) => !revivedGuids.has(guid)),
    });
    return added.length;
  }

  private change(partial: Partial<RulesState>, formValue: VehicleSetFormValue): void {
    this.rulesStore.setState({ ...partial, vehicleSetFormState: this.formStateWith(formValue) });
  }

  private formStateWith(formValue: VehicleSetFormValue): RulesState['vehicleSetFormState'] {
    const { vehicleSetFormState, vehicleSetInitialFormValue } = this.rulesStore.getState();
    // Compared with the initial values and not with the last edit, so undoing an edit by hand also
    // clears hasChanges.
    const hasChanges = !isEqualDeep(formValue, vehicleSetInitialFormValue ?? {});
    // Without a form state there is nothing to edit, and it stays as it is.
    return vehicleSetFormState && { ...vehicleSetFormState, formValue, hasChanges };
  }

  private formValue(): VehicleSetFormValue {
    return this.rulesStore.getState().vehicleSetFormState?.formValue ?? {};
  }

  /** Null for a rule that isn't created yet. */
  private ruleId(): number | null {
    return this.rulesStore.getState().selectedRule?.id ?? null;
  }
}

function messageOf(error: unknown): string {
  // Finding nothing gets its own text, whether this service threw it or the API reported it; other
  // failures share the general one.
  const isEmpty = isRecord(error) && (error['message'] === NO_TRIMS || error['status'] === 1);
  return isEmpty ? NO_TRIMS : 'rulesEngine.alert.vehiclesAdded.error';
}
