/*
 * Offers a checkbox for each section that makes sense for this user, vehicle and type of report.
 * `KEYS` gives the order, `isOffered` filters it and `LABELS` words it. The boxes show the options
 * in the user's profile, while changes go to `CrDataService`, so a box depends on the profile
 * being updated.
 */
import { Component, computed, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { CommonProblemsStateService } from '@app/vehicle/record/sections/common-problems-state.service';
import { OptionsStateService } from '@app/vehicle/record/sections/options-state.service';
import { ObdStateService } from '@app/vehicle/scanner/obd-state.service';
import { CrDataService, type ReportOptions } from '../cr-data.service';
import type { ReportType } from '../report-type';
import { CrConfiguratorHeaderComponent } from './cr-configurator-header.component';

/**
 * The excluded property is no choice of its own: `isOffered` reads it to decide whether the box
 * for factory options appears.
 */
type OptionKey = Exclude<keyof ReportOptions, 'showFactoryOptionsCheckbox'>;

/**
 * The order of the boxes, and also what `setAll` writes. The compiler does not ask for a new
 * option to be added here, but without that it gets no box.
 */
const KEYS: readonly OptionKey[] = [
  'itemizedAdjustmentValues',
  'factoryOptions',
  'localMarket',
  'commonProblems',
  'obdDtcInformation',
  'hideMissingOptions',
];

/**
 * Holds the labels that differ from the key; `commonProblems`, for one, is its own label.
 */
const LABELS: Partial<Record<OptionKey, string>> = {
  localMarket: 'localMarketInformation',
  obdDtcInformation: 'showObdDtcInformation',
};

/** Which sections the report has. */
@Component({
  selector: 'cr-configurator-options',
  imports: [CheckboxComponent, CrConfiguratorHeaderComponent, FormsModule],
  template: `
    <cr-configurator-header title="options" (selectAll)="setAll(true)" (clear)="setAll(false)" />
    <div class="boxes">
      @for (row of rows(); track row.key) {
        <checkbox
          [label]="row.label"
          [ngModel]="!!options()?.[row.key]"
          (ngModelChange)="change(row.key, $event)"
        />
      }
    </div>
  `,
  styleUrl: './group.scss',
})
export class CrConfiguratorOptionsComponent {
  readonly reportType = input.required<ReportType>();

  private readonly settings = inject(CrDataService);
  private readonly user = inject(VexaService).currentUser;
  private readonly hasProblems = inject(CommonProblemsStateService).selectSignal(
    ({ commonProblems }) => commonProblems.length > 0,
  );
  private readonly hasOptions = inject(OptionsStateService).selectSignal(
    ({ allOptions }) => allOptions.length > 0,
  );
  /**
   * One of the three is enough: with an empty `items` and `requireObd` true, the box is still
   * offered.
   */
  private readonly hasObd = inject(ObdStateService).selectSignal(
    ({ items, manualReset, requireObd }) => items.length > 0 || !!manualReset || requireObd,
  );

  protected readonly options = computed(() => this.user()?.profile.config.cr.options);
  protected readonly rows = computed(() =>
    KEYS.filter((key) => this.isOffered(key)).map((key) => ({ key, label: LABELS[key] ?? key })),
  );

  protected change(key: OptionKey, value: boolean): void {
    this.settings.optionsChanged({ [key]: value });
  }

  /**
   * Goes through `KEYS`, not `rows()`, so options whose box is hidden at the moment are set as
   * well, in a single call.
   */
  protected setAll(value: boolean): void {
    this.settings.optionsChanged(Object.fromEntries(KEYS.map((key) => [key, value])));
  }

  /**
   * A missing user or flag counts as off. A key without a case of its own, such as
   * `itemizedAdjustmentValues`, is offered to everyone.
   */
  private isOffered(key: OptionKey): boolean {
    const profile = this.user()?.profile;
    switch (key) {
      case 'factoryOptions':
        return !!this.options()?.showFactoryOptionsCheckbox && !!profile?.enable_chrome_build_data;
      case 'localMarket':
        return this.reportType() === 'dealer' && !!profile?.market_view;
      case 'commonProblems':
        return !!profile?.settings.enable_common_problems && this.hasProblems();
      case 'obdDtcInformation':
        return this.hasObd();
      case 'hideMissingOptions':
        return this.hasOptions();
      default:
        return true;
    }
  }
}
