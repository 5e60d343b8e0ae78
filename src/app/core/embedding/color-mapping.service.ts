/*
 * Translates outside colour names into the back end's names and finds the matching entry among a
 * vehicle's colours. The two steps are meant to follow each other: getValue gives a lower-case
 * name, and the search expects one. The table is turned round once at load, from a name with its
 * sources to one entry per source.
 */
import { Injectable } from '@angular/core';

interface NamedColor {
  color: string | null;
}

/**
 * C is the vehicle's own entry type, so a search gives back the whole entry, such as its id, and
 * not just the name.
 */
interface ColoredVehicle<C extends NamedColor> {
  conditionadj?: { colors?: C[] | null; int_colors?: C[] | null } | null;
}

type MaybeVehicle<C extends NamedColor> = ColoredVehicle<C> | null | undefined;

/** Outside names of vehicle colours and what the vehicle-data back end calls them. */
const quorvaneColorMap = new Map(
  Object.entries({
    black: ['bla', 'black', 'blk'],
    'dark blue': ['blu', 'blue', 'blue (dark)', 'dark blue'],
    'light blue': ['blue (light)', 'light blue'],
    brown: ['brn', 'bro', 'brown'],
    beige: ['bei', 'beige'],
    charcoal: ['cha', 'charcoal'],
    'charcoal grey': ['charcoal grey'],
    'dark green': ['dark green', 'green'],
    gold: ['gold'],
    silver: ['sil', 'silver'],
    white: ['wht', 'white'],
    yellow: ['yellow'],
    gray: ['gra'],
    grey: ['gry', 'gray', 'grey'],
    'light green': ['light green'],
    burgundy: ['maroon', 'burgundy'],
    orange: ['orange'],
    other: ['other'],
    'pearl white': ['pearl white'],
    purple: ['purple'],
    red: ['red'],
    tan: ['tan'],
    unknown: ['unknown'],
  }).flatMap(([color, sources]) => sources.map((source) => [source, color] as const)),
);

@Injectable({ providedIn: 'root' })
export class ColorMappingService {
  getValue(sourceName?: string | null): string | null {
    // Ignores case but doesn't trim: 'Green' gives 'dark green', ' green' gives null.
    return quorvaneColorMap.get(sourceName?.toLowerCase() ?? '') ?? null;
  }

  getExteriorVehicleColorObject<C extends NamedColor>(
    vehicle: MaybeVehicle<C>,
    colorName?: string | null,
  ): C | undefined {
    return this.getColorObject(vehicle?.conditionadj?.colors, colorName);
  }

  getInteriorVehicleColorObject<C extends NamedColor>(
    vehicle: MaybeVehicle<C>,
    colorName?: string | null,
  ): C | undefined {
    return this.getColorObject(vehicle?.conditionadj?.int_colors, colorName);
  }

  getColorObject<C extends NamedColor>(
    list?: readonly C[] | null,
    colorName?: string | null,
  ): C | undefined {
    // Only the entry's side is lowered, so colorName must be lower case already. The null of an
    // unknown name finds nothing.
    return list?.find(({ color }) => color?.toLowerCase() === colorName);
  }
}
