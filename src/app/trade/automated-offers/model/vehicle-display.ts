import { numberDisplay, odometerDisplay } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';

interface Vehicle {
  year: number;
  make: string;
  model: string;
  odometer: number | null;
}

/** How the rows of all lists of the area name a vehicle. */
export const vehicleDisplay = (
  { year, make, model, odometer }: Vehicle,
  isCanadaUser: boolean,
) => ({
  yearMakeModel: joinNonEmpty([year, make, model], ' '),
  odometerDisplay: numberDisplay(odometer),
  odometerDisplayWithUnits: odometerDisplay(odometer, isCanadaUser),
  odometerUnits: isCanadaUser ? 'km' : 'mi',
});

/** A row drawn again later goes on counting where the clock is. A closed offer has no time left. */
export function expiryOf(secondsRemaining: number | null): Date | undefined {
  return secondsRemaining === null ? undefined : new Date(Date.now() + secondsRemaining * 1000);
}
