/*
 * Drives the odometer panel through its real input field and buttons and checks what ends up in
 * the appraisal, in the requests and on the page. Each case calls open(), which puts appraisal 1
 * with a reading of 60,000 in the store and returns helpers for typing, clicking and letting time
 * pass. Price questions are answered by hand through question(), so a case decides whether a reply
 * comes in time, late or as a failure. Timers are faked, which lets the waiting for a delayed save
 * be stepped through.
 */
import { TestBed } from '@angular/core/testing';
import { Country } from '@app/core/common/country';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { AutocheckStateService } from '@app/vehicle/history/reports/autocheck-state.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MissingAmounts } from '@app/vehicle/record/opening/missing-amounts';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import {
  appraisalOf,
  pass,
  setUpAppraisal,
  user,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { provideTranslateService } from '@ngx-translate/core';
import { OdometerPanelComponent } from './odometer-panel.component';

/**
 * The standard user with nothing but the dealer's country changed; the nested spreads keep the
 * shared user object as it is.
 */
const canadian = {
  ...user,
  profile: { ...user.profile, dealer: { ...user.profile.dealer, country: Country.CANADA } },
} as VexaUser;

describe('odometer-panel', () => {
  let test: ReturnType<typeof setUpAppraisal>;
  let store: AppraisalStore;

  // The fake timers have to be in place before anything starts a timer. Console errors are muted
  // because one case lets a request fail on purpose.
  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    test = setUpAppraisal([TranslationService, provideTranslateService()]);
    store = TestBed.inject(AppraisalStore);
  });
  afterEach(() => vi.useRealTimers());

  // The user is set before the component is created, since the panel reads the country in its
  // field initializers and wouldn't notice a later change. The given fields override the default
  // reading and its price.
  async function open(fields: Partial<Appraisal> = {}, person: VexaUser = user) {
    TestBed.inject(VexaService).setUser(person);
    TestBed.inject(OdometerStateService).init();
    TestBed.inject(AppraisalReadOnlyService).init();
    TestBed.inject(MissingAmounts).init();
    store.setState({
      appraisal: appraisalOf(1, { odometer: 60_000, odometer_adj: -100, ...fields }),
      vehicle: vehicleOf(100, { basemiles: 50_000 }),
    });
    const fixture = TestBed.createComponent(OdometerPanelComponent);
    const element: HTMLElement = fixture.nativeElement;
    // Focus and blur work only on an element that is part of the document.
    document.body.append(element);
    // Time passes first and the view is refreshed after it, so that the page shows what the timers
    // and replies have changed.
    const settle = async (time = 0) => {
      await pass(time);
      fixture.detectChanges();
    };
    await settle();
    const field = element.querySelector('input') as HTMLInputElement;
    // Assigning a value fires no event by itself, so the input event is sent by hand. The focus is
    // needed for a later blur() to have an effect.
    const type = (text: string) => {
      field.focus();
      field.value = text;
      field.dispatchEvent(new Event('input'));
    };
    const button = (label: string) =>
      [...element.querySelectorAll('button')].find((one) => one.textContent?.trim() === label);
    return { fixture, field, type, button, settle };
  }

  // Takes the pending price request for exactly this reading, so it also checks which number was
  // asked for.
  const question = (reading: number) => test.take('GET', `vehicle/100/mileage/${reading}`);

  it('takes a reading when the field is left, and its price when that arrives', async () => {
    const { field, type, settle } = await open();
    type('45000');
    // Two seconds without leaving the field: a pause in typing must not change the reading.
    await settle(2000);
    expect(store.getAppraisal()).toMatchObject({ odometer: 60_000, odometer_adj: -100 });

    field.blur();
    // The old price of -100 belonged to the old reading, so it is dropped at once and stays null
    // until the reply comes.
    expect(store.getAppraisal()).toMatchObject({ odometer: 45_000, odometer_adj: null });
    question(45_000).flush({ adjustment: 250, desirable: 1 });
    await settle(600);
    expect(store.getAppraisal()).toMatchObject({ odometer_adj: 250, lowMileage: 1 });
    // The new reading and its price have to go out together in a single save.
    const [save, ...others] = test.pending('PUT', 'quorprice/appraisal/1');
    expect(save?.request.body).toMatchObject({ odometer: 45_000, odometer_adj: 250 });
    expect(others).toEqual([]);
  });

  // Empty text is not a reading: 60,000 stays in the store and returns to the field.
  it('gives an emptied field its reading back', async () => {
    const { field, type, settle } = await open();
    type('');
    field.blur();
    await settle(1000);
    expect(field.value).toBe('60,000');
    expect(store.getAppraisal().odometer).toBe(60_000);
  });

  // Two leftovers of appraisal 1 meet appraisal 2 here: a price reply for 45,000 that is still on
  // its way, and the text 46000 that was typed but not yet taken.
  it('leaves another appraisal alone, whatever was typed or asked before', async () => {
    const { fixture, field, type } = await open();
    type('45000');
    field.blur();
    const late = question(45_000);
    type('46000');
    store.setAppraisal(appraisalOf(2, { odometer: 10, odometer_adj: 5 }));
    late.flush({ adjustment: 250 });
    // Destroying the panel removes the field with its unfinished text, which is one more moment at
    // which that text could slip through.
    fixture.destroy();
    await pass(1000);
    expect(store.getAppraisal()).toMatchObject({ id: 2, odometer: 10, odometer_adj: 5 });
  });

  it('prices a reading also when the appraisal is closed at once', async () => {
    const { field, type } = await open();
    type('45000');
    field.blur();
    store.setAppraisal(appraisalOf(2));
    await pass();
    // More than one request for the reading may have been made. Cancelled ones are skipped because
    // the testing controller throws when they are flushed.
    for (const late of test.pending('GET', 'vehicle/100/mileage/45000')) {
      if (!late.cancelled) late.flush({ adjustment: 250 });
    }
    await pass();
    expect(test.take('PUT', 'quorprice/appraisal/1').request.body).toMatchObject({
      ...{ odometer: 45_000, odometer_adj: 250, trade: 10_250 },
    });
  });

  // The pair marks the boundary: one mile more on record than the reading of 60,000 gives a
  // warning, an equal number gives none.
  it.each([
    { mileage: 60_001, warning: 'autocheckMileage' },
    { mileage: 60_000, warning: null },
  ])('compares the reading with the $mileage miles on record', async ({ mileage, warning }) => {
    const { fixture, settle } = await open();
    TestBed.inject(AutocheckStateService).setAutocheckData({ status: 0, data: { mileage } });
    await settle();
    const shown = fixture.nativeElement.querySelector('p.recorded')?.textContent.trim() ?? null;
    // For a null warning the expression is null, which matches the missing paragraph; otherwise
    // the text has to contain the key.
    expect(shown).toEqual(warning && expect.stringContaining(warning));
  });

  // The case starts with lowMileage at 1 to show that the remark on low mileage goes away along
  // with the failed price.
  it('says when the price is missing, and asks again', async () => {
    const { fixture, field, type, button, settle } = await open({ lowMileage: 1 });
    type('45000');
    field.blur();
    question(45_000).flush(null, { status: 500, statusText: 'Broken' });
    await settle();
    expect(fixture.nativeElement.textContent).toContain('appraisal.notPricedYet');
    expect(fixture.nativeElement.textContent).not.toContain('lowMileage');
    button('appraisal.tryAgain')?.click();
    question(45_000).flush({ adjustment: 250 });
    await settle();
    expect(fixture.nativeElement.textContent).not.toContain('appraisal.notPricedYet');
    expect(store.getAppraisal().odometer_adj).toBe(250);
  });

  // 84,300 km are 52,381.6 miles, rounded to 52,382. Converted back, those would be 84,300.7 km,
  // rounded to 84,301, so the way back has to use the remembered reading instead of calculating.
  it('converts between the units without losing a kilometre', async () => {
    const { button, settle } = await open({ is_miles: 0, odometer: 84_300 }, canadian);
    button('mi')?.click();
    expect(store.getAppraisal()).toMatchObject({ is_miles: 1, odometer: 52_382 });
    // The vehicle's tables are in kilometres.
    question(84_301).flush({ adjustment: 0 });
    await settle();
    button('km')?.click();
    expect(store.getAppraisal()).toMatchObject({ is_miles: 0, odometer: 84_300 });
  });
});
