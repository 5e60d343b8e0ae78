/*
 * Carries the panels of a report out of the stores of the record and back into them. `take` reads
 * the current state of each store and has the functions of `report-sections` reduce it to what the
 * report may show. `fill` goes the other way and writes such a result into the same stores, from
 * which the panels then draw. Whether the odometer and claim amounts are still missing lives in
 * signals rather than in a store, so it travels separately as `unpriced`.
 */
import { Injectable, inject } from '@angular/core';
import type { UserProfile } from '@app/core/session/model/user';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { ColorsStateService } from '@app/vehicle/record/sections/colors-state.service';
import { CommonProblemsStateService } from '@app/vehicle/record/sections/common-problems-state.service';
import { KeysStateService } from '@app/vehicle/record/sections/keys-state.service';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { OptionsStateService } from '@app/vehicle/record/sections/options-state.service';
import { OriginalOwnerStateService } from '@app/vehicle/record/sections/original-owner-state.service';
import { ServiceStatusStateService } from '@app/vehicle/record/sections/service-status-state.service';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';
import { MissingAmounts } from '@app/vehicle/record/opening/missing-amounts';
import {
  type ReportSections,
  colorsForReport,
  disclosuresForReport,
  historyForReport,
  optionsForReport,
  serviceForReport,
  shownAmounts,
} from './report-sections';

/** Takes the panels of a report along, and fills them for readers of its link. */
@Injectable({ providedIn: 'root' })
export class ReportSectionsService {
  private readonly colors = inject(ColorsStateService);
  private readonly commonProblems = inject(CommonProblemsStateService);
  private readonly disclosures = inject(DisclosuresStore);
  private readonly keys = inject(KeysStateService);
  private readonly odometer = inject(OdometerStateService);
  private readonly options = inject(OptionsStateService);
  private readonly originalOwner = inject(OriginalOwnerStateService);
  private readonly serviceStatus = inject(ServiceStatusStateService);
  private readonly vehicleHistory = inject(VehicleHistoryStateService);
  private readonly missing = inject(MissingAmounts);

  /** Sections that the dealership doesn't use are empty. */
  take({ settings, config }: UserProfile): ReportSections {
    const { options } = config.cr;
    // One rule is handed to each section that has amounts to show, so rows are itemized in all of
    // them or in none.
    const shown = shownAmounts(options.itemizedAdjustmentValues);
    // Needs both the user's setting and the option of the condition report; either one switched
    // off empties the section.
    const showsProblems = settings.enable_common_problems && options.commonProblems;
    const { commonProblems } = this.commonProblems.getState();
    const odometer = this.odometer.getState();
    const keys = this.keys.getState();
    const owner = this.originalOwner.getState();
    // Odometer, options and disclosures have no setting here and are taken along regardless. For
    // keys and original owner the adjustments become null whatever `shown` does, while the price
    // remains part of the spread state. The spreads build new objects, so blanking a field here
    // leaves the stores as they are.
    return {
      colors: settings.enable_color ? colorsForReport(this.colors.getState(), shown) : {},
      commonProblems: showsProblems ? { commonProblems } : {},
      disclosures: disclosuresForReport(this.disclosures.getState(), shown),
      keys: settings.enable_keys ? { ...keys, adjustments: null } : {},
      odometer: { ...odometer, scorecard_fit: null, price: shown(odometer.price) },
      options: optionsForReport(this.options.getState(), shown),
      originalOwner: settings.enable_original_owner ? { ...owner, adjustments: null } : {},
      serviceStatus: settings.enable_service_status
        ? serviceForReport(this.serviceStatus.getState(), shown)
        : {},
      vehicleHistory: settings.enable_vehicle_history
        ? historyForReport(this.vehicleHistory.getState(), shown)
        : {},
      unpriced: {
        odometer: this.missing.odometer.state() !== 'known',
        claim: this.missing.claim.state() !== 'known',
      },
    };
  }

  /**
   * Replaces what the stores hold for the open record, so call it where a report is read and not
   * where an appraisal is being edited. A section that was left out arrives as an empty object and
   * brings no values with it.
   */
  fill({ unpriced, ...sections }: ReportSections): void {
    this.colors.setState(sections.colors);
    this.commonProblems.setState(sections.commonProblems);
    this.disclosures.setState(sections.disclosures);
    this.keys.setState(sections.keys);
    this.odometer.setState(sections.odometer);
    this.options.setState(sections.options);
    this.originalOwner.setState(sections.originalOwner);
    this.serviceStatus.setState(sections.serviceStatus);
    this.vehicleHistory.setState(sections.vehicleHistory);
    // `take` reduced the state to a yes or no, so anything other than 'known' comes back as
    // 'missing', even if it was a third state when the report was made.
    this.missing.odometer.state.set(unpriced.odometer ? 'missing' : 'known');
    this.missing.claim.state.set(unpriced.claim ? 'missing' : 'known');
  }
}
