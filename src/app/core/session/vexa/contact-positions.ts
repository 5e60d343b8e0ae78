import { jobTitleLabel } from '../model/user-codes';
import type { ContactPosition } from './dealer.service';

/** The job titles that the contact of a dealership may pick: an owner is entered by the back office. */
export function toPositionChoices(positions: readonly ContactPosition[]): ContactPosition[] {
  return positions
    .filter(({ name }) => name !== 'owner')
    .map(({ id, name }) => ({ id, name: jobTitleLabel(id) ?? name.replace('bdc', 'BDC') }));
}
