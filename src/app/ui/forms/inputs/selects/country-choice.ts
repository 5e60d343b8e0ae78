import { Injectable } from '@angular/core';
import { Country } from '@app/core/common/country';
import type { Choice } from '../choice';

export class CountryChoice {
  static readonly Default: Choice<null> = { id: null, label: 'countryChoice.default' };
  static readonly UnitedStates = { id: Country.USA, label: 'countryChoice.unitedStates' };
  static readonly Canada = { id: Country.CANADA, label: 'countryChoice.canada' };
  static readonly ALL: readonly Choice<Country>[] = [this.UnitedStates, this.Canada];
}

/** Where the country select gets its choices. An area with a back end for them provides its own. */
@Injectable({ providedIn: 'root' })
export class CountryChoicesSource {
  async fetchCountryChoices(): Promise<readonly Choice[]> {
    return CountryChoice.ALL;
  }
}
