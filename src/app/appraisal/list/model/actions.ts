/*
 * Defines two sets of grid actions as static pairs of id and label, where archiving and its
 * reverse are the same objects in both sets, so that their ids can't drift apart.
 */
import { GridActionList } from '@app/ui/forms/base/actions';

const ARCHIVE = { id: 'ARCHIVE', label: 'archive' };
const UNARCHIVE = { id: 'UNARCHIVE', label: 'unarchive' };

export class AppraisalListRowAction extends GridActionList {
  static readonly ARCHIVE = ARCHIVE;
  static readonly UNARCHIVE = UNARCHIVE;
}

/** The last three change a row that is shown; nobody sees their labels. */
export class AppraisalListAction extends GridActionList {
  static readonly ARCHIVE = ARCHIVE;
  static readonly UNARCHIVE = UNARCHIVE;
  static readonly SET_COVER_PHOTO = { id: 'SET_COVER_PHOTO', label: 'setCoverPhoto' };
  static readonly CLEAR_COVER_PHOTO = { id: 'CLEAR_COVER_PHOTO', label: 'clearCoverPhoto' };
  static readonly PATCH = { id: 'PATCH', label: 'patch' };
}
