/*
 * Turns an image type into one or two text keys, the source of the photo first and then its kind,
 * so that INVENTORY_GALLERY gives `inventoryPhoto` and `photoGallery`.
 */
import { ImageType } from '@app/vehicle/record/model/image-type';

const HISTORICAL: readonly string[] = [ImageType.RETAIL, ImageType.PELORIN, ImageType.AUCTION];
/**
 * Later entries win: the types first stand for themselves, then the ones below get keys of their
 * own.
 */
const KINDS: Readonly<Record<string, string>> = {
  ...Object.fromEntries(Object.values(ImageType).map((type) => [type, type])),
  [ImageType.SERVICE_STATUS]: 'serviceRecord',
  [ImageType.APPRAISAL_GALLERY]: 'photoGallery',
  [ImageType.INVENTORY_GALLERY]: 'photoGallery',
  aftermarket: 'aftermarket',
};

/** Text keys that say where a photo comes from and what it belongs to. */
export function describeImageType(imageType: string | null | undefined): string[] {
  if (!imageType) return [];
  // A type that isn't listed here still gets its source.
  const kind = KINDS[imageType];
  return kind ? [sourceOf(imageType), kind] : [sourceOf(imageType)];
}

function sourceOf(imageType: string): string {
  if (HISTORICAL.includes(imageType)) return 'historicalPhoto';
  return imageType === ImageType.INVENTORY_GALLERY ? 'inventoryPhoto' : 'appraisalPhoto';
}
