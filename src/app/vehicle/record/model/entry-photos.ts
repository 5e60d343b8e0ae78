/*
 * Keeps the photo references inside damages and panels in step with the photos themselves. Owners
 * are found by photo id across three lists of the appraisal, and changes come back as a partial
 * appraisal with new lists, leaving the given record untouched. Changed entries keep their entry
 * key, so an owner picked earlier is still recognised.
 */
import type { Appraisal, DefectPhoto, DefectRecord, PanelRecord } from './appraisal';
import { changed, keyOf } from './entry-key';
import { sameId } from './loose';
import type { Photo } from './photo';

/** Damages and panels name their photos, and reports draw those from there. */
export type PhotoOwner = DefectRecord | PanelRecord;
type PhotoIds = readonly Photo['imageid'][];

/** Stands for the photo of a panel that has none. */
export const NO_PHOTO = -1;
const LISTS = ['defect_list', 'damagePanels', 'repairedPanels'] as const;

export const ownersOf = (record: Appraisal, ids: PhotoIds): PhotoOwner[] =>
  LISTS.flatMap((name): PhotoOwner[] => record[name] ?? []).filter((one) => isOwner(one, ids));

/** The photo as it is by now takes their place. Without one they are gone. */
export const withReplaced = (record: Appraisal, ids: PhotoIds, photo?: Photo): Partial<Appraisal> =>
  withOwners(record, (one) => {
    // Untouched entries keep their identity.
    if (!isOwner(one, ids)) return one;
    // Only damages have a 'defect' field, which tells the two kinds apart.
    if (!('defect' in one)) return changed(one, panelPhoto(photo));
    const pics = picturesOf(one).flatMap((picture) => {
      if (!isAmong(ids, picture.key)) return picture;
      // Returning an empty array makes flatMap drop the picture.
      return photo ? { ...picture, ...pictureOf(photo) } : [];
    });
    return changed(one, { defect: { ...one.defect, pics } });
  });

/** A panel has one photo: what it got meanwhile stays. */
export const withPhoto = (
  record: Appraisal,
  owner: PhotoOwner,
  photo: Photo,
  filename?: string,
): Partial<Appraisal> =>
  withOwners(record, (one) => {
    // The second test keeps a photo from being added twice to the same owner.
    if (keyOf(one) !== keyOf(owner) || isOwner(one, [photo.imageid])) return one;
    if (!('defect' in one)) return one.thumb_img ? one : changed(one, panelPhoto(photo));
    const picture = { ...pictureOf(photo), filename };
    return changed(one, { defect: { ...one.defect, pics: [...picturesOf(one), picture] } });
  });

/**
 * Without a photo the default clears both images and sets the id to -1.
 */
const panelPhoto = ({ thum_img, org_img, imageid }: Photo = { imageid: NO_PHOTO }) => ({
  thumb_img: thum_img,
  org_img,
  imageid,
});

const pictureOf = (photo: Photo): DefectPhoto => ({
  data: photo.thum_img ?? undefined,
  key: photo,
});

const isOwner = (one: PhotoOwner, ids: PhotoIds): boolean =>
  'defect' in one ? picturesOf(one).some(({ key }) => isAmong(ids, key)) : isAmong(ids, one);

/**
 * NO_PHOTO never matches; otherwise all panels without a photo would count as owners of one.
 */
const isAmong = (ids: PhotoIds, photo?: Pick<Photo, 'imageid'>): boolean =>
  ids.some((id) => Number(id) !== NO_PHOTO && sameId(id, photo?.imageid));

const picturesOf = ({ defect }: DefectRecord): DefectPhoto[] => defect.pics ?? [];

const withOwners = (
  record: Appraisal,
  change: (owner: PhotoOwner) => PhotoOwner,
): Partial<Appraisal> =>
  Object.fromEntries(
    LISTS.flatMap((name) => {
      const owners: PhotoOwner[] | null | undefined = record[name];
      // Missing lists are left out, so that merging the result doesn't create them.
      return owners ? [[name, owners.map(change)]] : [];
    }),
  );
