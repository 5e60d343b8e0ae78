/*
 * Builds the content of the vehicle's page, ready for display, from an item and the present
 * choices. What is checked or featured comes from the records by name, not from the flag on the
 * option itself. The join function and the distance unit are arguments, so no service is needed
 * here. Facts that are missing become 'N/A' or null.
 */
import { Translatable } from '@app/core/common/translatable';
import { type DistanceUnit, milesDisplay } from '@app/core/utils/numbers';
import type { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';
import type { VdpOption } from './vdp-option';
import { isOn, oncePerName } from './vdp-option-lists';

/** The vehicle's page, as visitors of the dealership's website read it. */
export interface VdpPreviewProps {
  description: string | null;
  odometerDisplay: string;
  condition: string;
  engine: string | null;
  extColorCode: string | null;
  extColorName: string;
  intColorCode: string | null;
  intColorName: string;
  style: string;
  transmission: string;
  mpgDisplay: string;
  featuredOptions: VdpOption[];
  nonFeaturedChromeOptions: VdpOption[];
  nonFeaturedCustomOptions: VdpOption[];
  standardOptionsDisplay: string | null;
}

export interface PreviewOptions {
  customOptions: readonly VdpOption[];
  chromeOptions: readonly VdpOption[];
  featuredOptionsByName: Record<string, boolean>;
  checkedOptionsByName: Record<string, boolean>;
  standardOptionsJoinedDisplay: string | null;
}

/**
 * Put in with ||, so it replaces an empty text as well as null.
 */
const NONE = 'N/A';

export function buildPreviewProps(
  item: InventoryItem,
  options: PreviewOptions,
  join: (texts: Translatable[], separator: string) => string,
  unit: DistanceUnit,
): VdpPreviewProps {
  const { customOptions, chromeOptions, featuredOptionsByName, checkedOptionsByName } = options;
  // isOn returns a real boolean, so the comparison splits the checked options in two: a custom one
  // lands in the featured list or in the other, not in both. Where a name occurs twice the first
  // entry stays, so among the featured ones the item's own option goes before the custom one.
  const checked = (list: readonly VdpOption[], isFeatured: boolean) =>
    oncePerName(list).filter(
      ({ name }) =>
        isOn(checkedOptionsByName, name) && isOn(featuredOptionsByName, name) === isFeatured,
    );
  return {
    description: item.vdp_description ?? null,
    odometerDisplay: milesDisplay(item.odometer, unit) || NONE,
    condition: item.inventory_type || NONE,
    engine: item.engine_cylinders ? `V${item.engine_cylinders}` : null,
    extColorCode: item.exterior_color_code ?? null,
    extColorName: item.exterior_color_name || NONE,
    intColorCode: item.interior_color_code ?? null,
    intColorName: item.interior_color_name || NONE,
    style: item.style || NONE,
    transmission: item.transmission || NONE,
    mpgDisplay: join(fuelTexts(item), ' / ') || NONE,
    featuredOptions: checked([...(item.options ?? []), ...customOptions], true),
    nonFeaturedChromeOptions: checked(chromeOptions, false),
    nonFeaturedCustomOptions: checked(customOptions, false),
    standardOptionsDisplay: options.standardOptionsJoinedDisplay,
  };
}

/**
 * With a city_mpg of 21 and a highway_mpg of 0 just the city text is left, since 0, null and
 * undefined all fail the Number check. If both fail, there is nothing to join, and the page shows
 * 'N/A'. The words stay translation keys here, for join to turn into text.
 */
const fuelTexts = ({ city_mpg, highway_mpg }: InventoryItem): Translatable[] =>
  [
    { key: city_mpg, value: '{{common.city}}' },
    { key: highway_mpg, value: '{{common.hwy}}' },
  ]
    .filter(({ key }) => Number(key))
    .map((params) => new Translatable('common.keyValueSpace', params));
