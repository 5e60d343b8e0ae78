/*
 * Lists prospects for which a rule was triggered, with links to the appraisal and to the full
 * list. The raw records are flattened by `toRow` and kept by the generic base, without the
 * five-row limit that the offer lists add. Loading, failure and retry are inherited as well.
 */
import { Component, inject } from '@angular/core';
import { AppraisalListTypeId } from '@app/core/common/list-ids';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import type { TriggeredProspect } from '@app/trade/automated-offers/api/replies';
import { DateInFormPipe } from '@app/ui/display/date-in-form.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { RowKeysDirective } from '@app/ui/display/row-keys.directive';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { AppraisalOutcome } from '@app/vehicle/record/model/codes';
import { BaseShortcutListComponent } from './base-shortcut-list.component';

/**
 * The value type includes undefined because a status outside these four finds no entry, and the
 * row then has no status.
 */
const statii: Record<number, string | undefined> = {
  [AppraisalOutcome.OPEN]: 'open',
  [AppraisalOutcome.WON]: 'won',
  [AppraisalOutcome.LOST]: 'lost',
  [AppraisalOutcome.PENDING]: 'pending',
};

/**
 * The row type is derived from this function's result, so a field added here is known to the class
 * without a second declaration. A prospect without a rule gets an undefined `ruleTrigger`.
 */
const toRow = (prospect: TriggeredProspect) => ({
  year: prospect.year,
  make: prospect.make,
  model: prospect.model,
  vin: prospect.vin,
  ruleTrigger: prospect.rule?.title,
  status: statii[prospect.appraisal_status],
  date: prospect.offer_time,
  appraisalId: prospect.appraisal_id,
});

/** Prospects for which a buying rule made an offer lately. */
@Component({
  selector: 'marketplace-automation-dashboard-triggered-prospects-list',
  imports: [
    DateInFormPipe,
    LabelPipe,
    ListStateComponent,
    LoaderComponent,
    RowKeysDirective,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './marketplace-automation-dashboard-triggered-prospects-list.component.html',
  styleUrls: ['./shortcut-list.scss', './triggered-prospects-list.scss'],
})
export class MarketplaceAutomationDashboardTriggeredProspectsListComponent extends BaseShortcutListComponent<
  TriggeredProspect,
  ReturnType<typeof toRow>
> {
  constructor() {
    super();
    // Must come after `super()`, as `load` sets signals of the base class.
    this.load(inject(MarketplaceAutomationApiService).fetchTriggeredProspectsList(), toRow);
  }

  protected handleRowClick(appraisalId: number): void {
    // Done before navigating, so the reset has been called by the time the appraisal is requested.
    this.inventoryReset.reset();
    void this.navService.goToAppraisalDetail(appraisalId);
  }

  protected goToParentList(): void {
    const fromDefaults = { exactListFilters: true, noop: true };
    void this.navService.goToAppraisalListWithQueryParams(
      AppraisalListTypeId.PROSPECTS,
      fromDefaults,
    );
  }
}
