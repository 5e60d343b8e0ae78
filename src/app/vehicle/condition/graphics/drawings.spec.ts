/*
 * Holds the drawings against the tables that pricing works with, so that a part added on one side
 * alone makes a test fail. Both sides are brought into the form of area id to part before they are
 * compared.
 */
import { BodyUtils, InteriorUtils } from '@app/vehicle/record/pricing/condition/damage';
import { getGlassLocations } from '@app/vehicle/record/pricing/condition/defects';
import { BODY_DRAWINGS } from './body-drawings';
import type { Drawing } from './drawing';
import { GLASS_DRAWINGS } from './glass-drawings';
import { INTERIOR_DRAWINGS } from './interior-drawings';

const partsOf = ({ areas }: Drawing) =>
  Object.fromEntries(areas.map(({ id, svgClickedVal }) => [id, svgClickedVal]));

/**
 * Turns the table around: { seats: ['a', 'b'] } becomes { a: 'seats', b: 'seats' }.
 */
const byElement = (elementsByPart: Record<string, readonly string[]>) =>
  Object.fromEntries(
    Object.entries(elementsByPart).flatMap(([part, ids]) => ids.map((id) => [id, part])),
  );

describe('drawings of the vehicle', () => {
  it('have an area for every part that is priced and coloured', () => {
    expect(partsOf(BODY_DRAWINGS.sportUtility)).toEqual(
      byElement(BodyUtils.getBodyKeysElementsMap()),
    );
    expect(partsOf(BODY_DRAWINGS.truck)).toEqual(byElement(BodyUtils.getBodyKeysElementsMap()));
    expect(partsOf(INTERIOR_DRAWINGS.standard)).toEqual(
      byElement(InteriorUtils.getInteriorKeysElementsMap()),
    );
    // Glass is compared by part name alone. Sorting takes the order out of it, while a part drawn
    // twice would still show.
    expect(Object.values(partsOf(GLASS_DRAWINGS.truck)).sort()).toEqual(
      getGlassLocations()
        .map(({ key }) => key)
        .sort(),
    );
  });

  it('tell each area by a flag of its own', () => {
    for (const { areas } of [
      BODY_DRAWINGS.truck,
      GLASS_DRAWINGS.standard,
      INTERIOR_DRAWINGS.standard,
    ]) {
      // The set drops repeated flags, so its size falls below the number of areas as soon as two
      // share one.
      expect(new Set(areas.map(({ variable }) => variable)).size).toBe(areas.length);
    }
  });
});
