/*
 * Draws the full agreement and checks what the user reads and what the host hears: names left
 * unaltered, the price as formatted, and a box that keeps its own state. No translations are
 * loaded, so the expected sentences contain the bare keys, such as offerAgreement1.
 */
import { TestBed } from '@angular/core/testing';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { draw } from '@app/ui/testing/draw';
import { setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { provideTranslateService } from '@ngx-translate/core';
import { VehicleTermsAndConditionsComponent } from './vehicle-terms-and-conditions.component';

describe('vehicle-terms-and-conditions', () => {
  const vehicle = { year: 2021, make: 'Harven', model: 'Crest', style: 'LX 2.0' };

  beforeEach(() => {
    setUpAppraisal([provideTranslateService(), TranslationService]);
    // Braces and a dot would be changed or looked up if the name were treated as a template or a
    // key. The user is set before drawing because the component reads the name when it is created.
    const profile = { ...user.profile, contact_name: 'D. {{name}} Whit.field' };
    TestBed.inject(VexaService).setUser({ ...user, profile });
  });

  it('names the user and the vehicle as they are written', async () => {
    const { element } = await draw(VehicleTermsAndConditionsComponent, { vehicle, vin: '1ZZ' });
    expect(element.querySelector('p')?.textContent).toBe(
      'I, D. {{name}} Whit.field, inspected 1ZZ 2021 Harven Crest LX 2.0 offerAgreement1',
    );
    expect(element.querySelector('.title')?.textContent).toBe('2021 Harven Crest');
  });

  // The single decimal of 12,345.5 is not padded to two, and null takes the path of a missing
  // price.
  it.each([
    [12_345.5, '$12,345.5'],
    [null, '$0'],
  ])('shows the price %s as %s', async (price, shown) => {
    const inputs = { vehicle, price, priceDescription: 'plus fees' };
    const { element } = await draw(VehicleTermsAndConditionsComponent, inputs);
    expect(element.querySelector('.price')?.textContent).toBe(shown);
  });

  it('follows the clicks on its box also when the host keeps nothing', async () => {
    const { component, element, fixture } = await draw(VehicleTermsAndConditionsComponent, {
      vehicle,
    });
    const changes: boolean[] = [];
    component.onChange.subscribe((isChecked) => changes.push(isChecked));
    // The input stays false throughout, so the second click gives false only if the component
    // remembered the first.
    for (let click = 0; click < 2; click++) {
      element.querySelector<HTMLElement>('drawn-checkbox')?.click();
      await fixture.whenStable();
    }
    expect(changes).toEqual([true, false]);
  });
});
