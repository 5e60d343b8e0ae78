/** What a photo shows. Photos of a condition item bear the item's key instead. */
export const ImageType = {
  AUCTION: 'auction',
  APPRAISAL_GALLERY: 'gallery',
  INT_DAMAGE: 'interiorDamage',
  EXT_DAMAGE: 'exteriorDamage',
  GLASS_DAMAGE: 'glassDamage',
  INVENTORY: 'inventory',
  INVENTORY_GALLERY: 'inventoryGallery',
  LOCAL_MARKET: 'localMarket',
  PANELS_NEEDING_REPAIR: 'panelsNeedingRepair',
  PANELS_PREVIOUSLY_REPAIRED: 'panelsPreviouslyRepaired',
  OEM_CERTIFICATE: 'oem',
  SERVICE_STATUS: 'service',
  FRONT_LEFT_TIRE: 'frontLeftTire',
  FRONT_RIGHT_TIRE: 'frontRightTire',
  REAR_LEFT_TIRE: 'rearLeftTire',
  REAR_RIGHT_TIRE: 'rearRightTire',
  RETAIL: 'retail',
  PELORIN: 'pelorin',
  TIRE_DAMAGE: 'tireDamage',
} as const;
export type ImageType = (typeof ImageType)[keyof typeof ImageType];

/** Photos of these also stand in the appraisal's list of defects. */
export const DAMAGE_IMAGE_TYPES: readonly unknown[] = [
  ImageType.EXT_DAMAGE,
  ImageType.GLASS_DAMAGE,
  ImageType.INT_DAMAGE,
  ImageType.TIRE_DAMAGE,
];
