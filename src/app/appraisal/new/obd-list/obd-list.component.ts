/*
 * Lists recent scans, searches them by the end of a VIN and emits the chosen one. Request and
 * reply run apart: search merely triggers the fetch, while the subscription in the constructor
 * takes each list that arrives and sets the signals from it. The constructor ends with a search
 * without text, which loads the first list.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { cleanVin } from '@app/core/platform/vin';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonFlavorKey } from '@app/ui/buttons/pill-button-flavors';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { SearchInputComponent } from '@app/ui/forms/inputs/search-input.component';
import { NoResultsIndicatorComponent } from '@app/ui/grid/view/table/no-results-indicator.component';
import { flag } from '@app/ui/input-transforms';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { RecentObdScan } from '@app/vehicle/record/api/replies';
import type { VehicleTrim } from '@app/vehicle/record/model/vehicle';
import { isAttributionMissing } from '../dialog/attribution-gate';
import { NewAppraisalObdChoiceComponent } from './new-appraisal-obd-choice.component';

/**
 * Narrower than a catalogue trim: it holds what select can take from a scan.
 */
export interface ObdSelection {
  trim: Pick<VehicleTrim, 'gid' | 'style' | 'make' | 'model'>;
  vin: string;
}

/** The dealer's latest scans: a vehicle that a scanner has read needs no typing. */
@Component({
  selector: 'obd-list',
  imports: [
    ListStateComponent,
    LoaderComponent,
    NewAppraisalObdChoiceComponent,
    NoResultsIndicatorComponent,
    SearchInputComponent,
    TranslatePipe,
  ],
  templateUrl: './obd-list.component.html',
  styleUrl: './obd-list.component.scss',
})
export class ObdListComponent extends BaseComponent {
  readonly isProcessing = input(false, { transform: flag });
  readonly processingText = input<string | null>();

  readonly onSelect = output<ObdSelection>();

  private readonly appraisalApi = inject(AppraisalApi);

  protected readonly PillButtonFlavorKey = PillButtonFlavorKey;
  protected readonly isLocked = isAttributionMissing();
  protected readonly vin = signal('');
  protected readonly scans = signal<readonly RecentObdScan[]>([]);
  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);
  /** A dealer without any scans has nothing to search. */
  protected readonly hasInitialResults = signal(false);

  constructor() {
    super();
    // Subscribed before the first search, so that its reply can't be missed. A missing list means
    // a failure, an empty one a search without hits, hence hasFailed tests the list and not its
    // length. hasInitialResults is raised but not lowered, so a later search without hits doesn't
    // make the dealer look like one without scans.
    this.takeUntilDestroyed(this.appraisalApi.recentObdScanList$).subscribe((scans) => {
      if (scans?.length) this.hasInitialResults.set(true);
      this.hasFailed.set(!scans);
      this.scans.set(scans ?? []);
      this.isLoading.set(false);
    });
    this.search(null);
  }

  /** Of a whole VIN, the end counts. */
  protected search(text: string | null): void {
    // After cleaning, the last six characters remain: ABCD123456 becomes 123456, while a text of
    // four stays whole.
    this.vin.set(cleanVin(text).slice(-6));
    // Raised before the request, so that even a reply that comes at once can lower it again.
    this.isLoading.set(true);
    this.appraisalApi.fetchRecentObdScanList(this.vin());
  }

  /**
   * The default for style applies when the scan has none, so the emitted trim carries a text
   * there. While the attribution is missing, the click has no effect.
   */
  protected select({ gid, make, model, style = '', vin }: RecentObdScan): void {
    if (!this.isLocked()) this.onSelect.emit({ trim: { gid, make, model, style }, vin });
  }
}
