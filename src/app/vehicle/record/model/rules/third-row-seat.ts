/*
 * Collects the photos attached to third-row seat defects and, on request, strips both those
 * defects and their photos from an appraisal, which it changes in place.
 */
import type { Appraisal, DefectRecord } from '../appraisal';
import { THIRD_ROW_SEAT } from '../codes';
import type { Photo } from '../photo';

const isThirdRowDefect = ({ defect }: DefectRecord): boolean => defect.type === THIRD_ROW_SEAT;

export const getThirdRowSeatDefectPhotos = (appraisal: Appraisal | null | undefined): Photo[] =>
  (appraisal?.defect_list ?? [])
    .filter(isThirdRowDefect)
    .flatMap(({ defect }) => defect.pics ?? [])
    .map(({ key }) => key);

export function removeThirdRowSeatPhotosAndDefects(appraisal: Appraisal): Appraisal {
  // The ids are gathered before defect_list is filtered, since they come from the very defects
  // that go below; afterwards the set would be empty.
  const photoIds = new Set(getThirdRowSeatDefectPhotos(appraisal).map(({ imageid }) => imageid));
  appraisal.vehicle_images = (appraisal.vehicle_images ?? []).filter(
    ({ imageid }) => !photoIds.has(imageid),
  );
  appraisal.defect_list = (appraisal.defect_list ?? []).filter(
    (defect) => !isThirdRowDefect(defect),
  );
  return appraisal;
}
