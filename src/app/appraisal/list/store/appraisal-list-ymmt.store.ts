import { Injectable, inject } from '@angular/core';
import type { YmmtChoice } from '@app/ui/grid/model/vehicle-filters';
import { BaseGridConnectedYmmtStore } from '@app/ui/grid/store/grid-connected-ymmt-store';
import { AppraisalListGridService } from './appraisal-list-grid.service';

/** The years in which the dealer's appraisals were built, and the makes and models of these years. */
@Injectable({ providedIn: 'root' })
export class AppraisalListYmmtStore extends BaseGridConnectedYmmtStore {
  protected readonly gridStore = inject(AppraisalListGridService);

  override fetchYearsFromApi(): Promise<YmmtChoice[]> {
    return this.tolvanService.fetchYearChoicesForAppraisalList();
  }
}
