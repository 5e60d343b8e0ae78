/**
 * Models the order of a list as sort instructions, each a key with a direction, and gives the
 * helpers that look them up and turn them round. The lookups accept a missing list, and compare a
 * key as one whole text: 'make,model' is not found under 'make'. `toggleDirection` returns a new
 * instruction, and the two helpers that toggle within a list put that new instruction in the place
 * of the old one.
 */
export const SortingDirection = { Ascending: 'asc', Descending: 'desc' } as const;
export type SortingDirection = (typeof SortingDirection)[keyof typeof SortingDirection];

export interface SortInstruction {
  /** The back end's sort key, or several separated by commas. Null for its own order. */
  property: string | null;
  direction: SortingDirection;
}

type Sorting = readonly SortInstruction[] | null | undefined;

export const SortInstructionUtils = {
  toggleDirection(instruction: SortInstruction): SortInstruction {
    const { Ascending, Descending } = SortingDirection;
    return {
      ...instruction,
      direction: instruction.direction === Ascending ? Descending : Ascending,
    };
  },

  pluckPropertyFromEach(sorting: Sorting): (string | null)[] {
    return (sorting ?? []).map(({ property }) => property);
  },

  findByProperty(property: string, sorting: Sorting): SortInstruction | null {
    return sorting?.find((instruction) => instruction.property === property) ?? null;
  },

  // Null means that there is no list, -1 that the list lacks the property.
  findIndexByProperty(property: string, sorting: Sorting): number | null {
    return sorting ? sorting.findIndex((instruction) => instruction.property === property) : null;
  },

  isSortedBy(property: string, sorting: Sorting): boolean {
    return !!SortInstructionUtils.findByProperty(property, sorting);
  },

  /** Changes the list itself. */
  toggleDirectionAtIndex(index: number, sorting: SortInstruction[]): SortInstruction[] {
    const instruction = sorting[index];
    // An index outside the list finds no instruction, so the list comes back unchanged.
    // `toggleDirectionByProperty` relies on this when it passes -1 for an unknown property.
    if (instruction) sorting[index] = SortInstructionUtils.toggleDirection(instruction);
    return sorting;
  },

  /** Changes the list itself. */
  toggleDirectionByProperty(property: string, sorting: SortInstruction[]): SortInstruction[] {
    const index = SortInstructionUtils.findIndexByProperty(property, sorting) ?? -1;
    return SortInstructionUtils.toggleDirectionAtIndex(index, sorting);
  },

  firstProperty(sorting: Sorting): string | null {
    return sorting?.[0]?.property ?? null;
  },

  firstDirection(sorting: Sorting): SortingDirection | null {
    return sorting?.[0]?.direction ?? null;
  },

  hasPropertyAndDirection(instruction?: Partial<SortInstruction> | null): boolean {
    return !!instruction?.property && !!instruction.direction;
  },

  eachHasPropertyAndDirection(sorting?: readonly Partial<SortInstruction>[] | null): boolean {
    // An empty list passes, a missing one doesn't.
    return !!sorting?.every(SortInstructionUtils.hasPropertyAndDirection);
  },

  // Another key always starts ascending, unlike in `SearchControls.getNextSortingByNextKey`, which
  // keeps the direction.
  getNextInstruction(current: SortInstruction | null | undefined, key: string): SortInstruction {
    if (current?.property === key) return SortInstructionUtils.toggleDirection(current);
    return { property: key, direction: SortingDirection.Ascending };
  },
};
