import { inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import type { UserProfile } from '@app/core/session/model/user';
import { isEqualDeep } from '@app/core/utils/records';
import type { Appraisal } from '../model/appraisal';
import type { VehicleValuation } from '../model/vehicle';
import type { RecordInputs } from '../store/appraisal-record.store';
import { AppraisalStore } from '../store/appraisal.store';

/** What a section shows of an appraisal and its vehicle, to this user. */
export type Describe<State> = (
  appraisal: Appraisal,
  vehicle: VehicleValuation,
  profile: UserProfile | undefined,
) => State;

/**
 * Base of the stores that each show one section of the open appraisal. All that they hold follows from
 * its record: whoever changes the record has changed the section and the prices.
 */
export abstract class SectionStore<State extends object> extends BaseStore<State> {
  protected readonly appraisalStore = inject(AppraisalStore);
  private described: State;

  /** `blank` is shown as long as there is no appraisal with a vehicle. */
  constructor(
    private readonly blank: State,
    private readonly describe: Describe<State>,
  ) {
    super({ ...blank });
    this.described = blank;
    this.appraisalStore.record$.subscribe((record) => this.follow(record));
  }

  /** Sections follow by themselves. These are for callers that want to be sure. */
  resetForAppraisalChange(..._record: unknown[]): void {
    this.follow(this.appraisalStore.inputs());
  }

  resetForVehicleChange(..._record: unknown[]): void {
    this.follow(this.appraisalStore.inputs());
  }

  /** A user's change that its editor saves. */
  protected change(fields: Partial<Appraisal>): void {
    this.appraisalStore.setPartialAppraisal(fields);
  }

  protected save(fields: Partial<Appraisal>): void {
    this.change(fields);
    this.appraisalStore.saveAppraisalDebounced();
  }

  private follow([appraisal, vehicle, profile]: RecordInputs): void {
    const next = appraisal && vehicle ? this.describe(appraisal, vehicle, profile) : this.blank;
    // Another section's change must not take back what is being typed here.
    if (isEqualDeep(next, this.described)) return;
    this.described = next;
    this.setState(next);
  }
}
