import type { ContactPosition } from '@app/core/session/vexa/dealer.service';

/** The job titles that the contact of a dealership may pick: an owner is entered by the back office. */
export function withoutOwner(positions: readonly ContactPosition[]): ContactPosition[] {
  return positions.filter(({ name }) => name !== 'owner');
}

export function toPositionChoices(positions: readonly ContactPosition[]): ContactPosition[] {
  return withoutOwner(positions).map((position) => ({
    ...position,
    name: position.name.replace('bdc', 'BDC'),
  }));
}
