/*
 * Copies a grid row with the change that one of three actions brings; for other events, or none,
 * it returns the same row object.
 */
import { cacheBustUrl } from '@app/core/utils/urls';
import type { GridActionEvent } from '@app/ui/forms/base/actions';
import type { GridRecord } from '@app/ui/grid/model/record';
import { AppraisalListAction } from '../model/actions';

/** Applies to a shown row what happened to its appraisal elsewhere. */
export function reduceRow(row: GridRecord, event?: GridActionEvent | null): GridRecord {
  switch (event?.actionId) {
    case AppraisalListAction.SET_COVER_PHOTO.id:
      return { ...row, image: cacheBustUrl(event.data as string | null) };
    case AppraisalListAction.CLEAR_COVER_PHOTO.id:
      return { ...row, image: null };
    case AppraisalListAction.PATCH.id:
      // Keys in the patch win, and those it lacks keep their values.
      return { ...row, ...(event.data as GridRecord) };
    default:
      return row;
  }
}
