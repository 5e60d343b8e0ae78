/*
 * Runs the countdown on the AppraisalStore under a fake clock. The helper show puts an appraisal
 * in the store, creates the component and returns a function that lets time pass and reads the
 * text. The tests cover offers that are expired from the start, the display format, and a
 * countdown that runs out or is replaced by another appraisal.
 */
import { TestBed } from '@angular/core/testing';
import { TranslationService } from '@app/core/translation/translation.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { APPRAISAL_STATUSES } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, pass, setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { provideTranslateService } from '@ngx-translate/core';
import { GroundedCountdownTimerComponent } from './grounded-countdown-timer.component';

const HOUR = 3_600_000;
/**
 * Relative to the faked clock, so it has to be called inside a test; the case table is built
 * before the clock is set and uses fixed dates instead.
 */
const inHours = (hours: number) => new Date(Date.now() + hours * HOUR).toISOString();

describe('grounded-countdown-timer', () => {
  let store: AppraisalStore;

  beforeEach(() => {
    vi.useFakeTimers({ now: new Date('2026-01-05T10:00:00Z') });
    setUpAppraisal([TranslationService, provideTranslateService()]);
    store = TestBed.inject(AppraisalStore);
  });
  afterEach(() => vi.useRealTimers());

  function show(fields: Partial<Appraisal>, inputs = {}) {
    store.setAppraisal(appraisalOf(1, fields));
    const fixture = TestBed.createComponent(GroundedCountdownTimerComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    const text = async (time = 0) => {
      await pass(time);
      fixture.detectChanges();
      // Only the last word counts, so text that an icon puts before the time does not matter.
      return fixture.nativeElement.textContent.trim().split(/\s+/).at(-1);
    };
    return text;
  }

  it.each<[string, Partial<Appraisal>]>([
    ['its status', { status: APPRAISAL_STATUSES.EXPIRED, expireDate: '2027-01-01' }],
    ['a date that has passed', { expireDate: '2026-01-04' }],
    [
      '48 hours on the ground',
      { vehicle_grounded: '2026-01-03T09:00:00Z', expireDate: '2027-01-01' },
    ],
  ])('knows an expired offer by %s, and writes nothing', async (_by, fields) => {
    const text = show(fields);
    expect(await text(5000)).toBe('expired');
    // Five seconds on, the stored status is still the one given: an offer already expired when
    // opened is not written back.
    expect(store.getAppraisal().status).toBe(fields.status);
  });

  it('counts in whole hours, with units and without seconds where asked', async () => {
    const text = show({ expireDate: inHours(30) }, { useUnits: true, omitSeconds: true });
    expect(await text()).toBe('30h:0m');
    expect(await text(60_000)).toBe('29h:59m');
  });

  it('marks the appraisal when the time is up, but never one opened meanwhile', async () => {
    // 0.001 hours are 3.6 seconds, so the 10 seconds below outlast the countdown.
    const text = show({ expireDate: inHours(0.001) });
    // Opening another appraisal must cancel the first countdown, or it would mark this one as
    // expired.
    store.setAppraisal(appraisalOf(2));
    await text(10_000);
    expect(store.getAppraisal().status).toBeUndefined();

    store.setAppraisal(appraisalOf(1, { expireDate: inHours(0.001) }));
    expect(await text(10_000)).toBe('expired');
    expect(store.getAppraisal().status).toBe(APPRAISAL_STATUSES.EXPIRED);
  });
});
