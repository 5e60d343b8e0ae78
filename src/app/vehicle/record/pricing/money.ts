import { round, sum } from '@app/core/utils/numbers';

/** The sum to the cent: binary fractions would otherwise leave 7,999.900000000001. */
export const addDollars = (...amounts: (number | null | undefined)[]): number =>
  // Adding 0 turns a rounded "minus nothing" into 0.
  round(sum(amounts), 2) + 0;
