/*
 * Sends changes of the open appraisal to the list grid as events, which the grid's reducer applies
 * to the matching row. The other triggers all go through triggerGridAction(), which takes the
 * appraisal's id from the store at the moment of the call.
 */
import { Injectable, inject } from '@angular/core';
import type { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import type { AppraisalRow } from '@app/vehicle/rows/row';
import { AppraisalListAction } from '../model/actions';
import { APPRAISAL_LIST_GRID_ID, AppraisalListGridService } from './appraisal-list-grid.service';

/** Lets other areas change the list's row of the open appraisal, without a new search. */
@Injectable({ providedIn: 'root' })
export class AppraisalGridActionsService {
  private readonly grid = inject(AppraisalListGridService);
  private readonly appraisalStore = inject(AppraisalStore);

  triggerGridAction(actionId: string, data: unknown): void {
    const id = this.appraisalStore.getAppraisal()?.id;
    this.grid.triggerGridAction({
      gridId: APPRAISAL_LIST_GRID_ID,
      actionId,
      recordIds: [id == null ? '' : String(id)],
      cellRefresh: true,
      data,
    });
  }

  setCoverPhoto({ photo }: { photo?: Pick<Photo, 'thum_img'> | null }): void {
    // A missing photo and a photo without a thumbnail both send null.
    this.triggerGridAction(AppraisalListAction.SET_COVER_PHOTO.id, photo?.thum_img ?? null);
  }

  clearCoverPhoto(): void {
    this.triggerGridAction(AppraisalListAction.CLEAR_COVER_PHOTO.id, null);
  }

  /**
   * The fields are laid over the row and the others stay: { pushedToCrm: 1 } changes nothing else.
   */
  patch(fields: Partial<AppraisalRow>): void {
    this.triggerGridAction(AppraisalListAction.PATCH.id, fields);
  }

  updatePushedToCrm(pushedToCrm: 0 | 1 = 1): void {
    this.patch({ pushedToCrm });
  }

  /**
   * Gives 'IO' for 'gp' and 'Estimate' for 'ranged'; any other type, or none, has no label.
   */
  getListPricingString({ pricingType }: Pick<AppraisalRow, 'pricingType'>): string | null {
    if (pricingType === 'gp') return 'IO';
    return pricingType === 'ranged' ? 'Estimate' : null;
  }
}
