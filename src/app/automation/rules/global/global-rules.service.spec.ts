/*
 * Tests how saves of the limits are queued and when the user is asked before overwriting newer
 * values. The API is replaced by one whose reads wait for a signal and whose saves wait for an
 * answer, so each test decides what overlaps. A record that can be changed stands for the
 * server's, which lets a test play a colleague. The tests look at what was sent, what the store
 * shows and which messages appeared.
 */
import { TestBed } from '@angular/core/testing';
import type { Outcome } from '@app/core/session/http/outcome';
import { settled } from '@app/core/testing/settled';
import { emptyFormState } from '@app/ui/forms/base/form-state';
import { ReplaySubject, Subject, firstValueFrom } from 'rxjs';
import { RulesApi } from '../api/rules.api';
import { GlobalRulesFormValue, GlobalRulesSettings } from '../model/global-rules';
import { setUpRules } from '../testing/rules-test-bed';
import { GlobalRulesService } from './global-rules.service';

function setUp() {
  const { answers, confirmService, store, messages } = setUpRules();
  // Reads hang until the first emission. The replay then lets later reads through at once, so a
  // test has to release them a single time.
  const reading = new ReplaySubject<void>(1);
  type Answer = Subject<Outcome<GlobalRulesSettings>>;
  const saves: { sent: Partial<GlobalRulesSettings>; answer: Answer }[] = [];
  const limits = (maximum_monthly_offers: number) =>
    ({ id: 1, maximum_monthly_offers }) as GlobalRulesSettings;
  const backEnd = { record: limits(1) };
  Object.assign(TestBed.inject(RulesApi), {
    // The record is looked up after the wait, so a read returns what the server holds when it is
    // released and not when it was asked.
    fetchGlobalRulesSettings: () => firstValueFrom(reading).then(() => backEnd.record),
    updateGlobalRulesSettings: (sent: Partial<GlobalRulesSettings>) => {
      const answer: Answer = new Subject();
      saves.push({ sent, answer });
      return firstValueFrom(answer);
    },
  });
  const service = TestBed.inject(GlobalRulesService);
  const save = async (offers: number) => {
    const formValue = GlobalRulesFormValue.fromRecord(limits(offers));
    service.handleFormStateChange(emptyFormState({ formValue }));
    // Not awaited, because the promise stays open until the test answers the save. Settling just
    // lets the pending steps run as far as they can.
    void service.submitChanges();
    await settled();
  };
  const shown = () => store.getState().globalRulesFormInitialValue?.maximum_monthly_offers;
  const answer = async (index: number) => {
    // The server's reply is simply what was sent, and it also becomes the record for later reads.
    const reply = saves[index]?.sent as GlobalRulesSettings;
    backEnd.record = reply;
    saves[index]?.answer.next({ kind: 'taken', reply });
    await settled();
  };

  // The store needs a record before the landing: submitChanges returns early without one, and the
  // first test saves while the read still hangs.
  service.onGlobalRulesReceived(limits(1));
  service.onLanding();
  return {
    answer,
    answers,
    backEnd,
    confirmService,
    limits,
    messages,
    reading,
    save,
    saves,
    shown,
  };
}

it('saves what is pressed while the limits are read or saved, and ends with the last', async () => {
  const { answer, confirmService, messages, reading, save, saves, shown } = setUp();
  await save(2);
  reading.next();
  // The same value as the one being saved, so this press is ignored.
  await save(2);
  await save(3);
  await save(4);
  expect(saves).toHaveLength(1);
  await answer(0);
  // The first answer is overtaken by a newer wish, so it isn't shown: the form's initial value
  // stays at 1 until the last save is through.
  expect(shown()).toBe(1);
  await answer(1);
  // The 3 is never sent, since 4 replaced it while the 2 was still out.
  expect(saves.map(({ sent }) => sent.maximum_monthly_offers)).toEqual([2, 4]);
  expect(shown()).toBe(4);
  expect(messages.showSuccess).toHaveBeenCalledTimes(1);
  expect(confirmService.doBasicYesNoConfirm).not.toHaveBeenCalled();
});

it('asks before it undoes what a colleague has set since the page was opened', async () => {
  const { answers, backEnd, limits, reading, save, saves, shown } = setUp();
  reading.next();
  await settled();
  backEnd.record = limits(9);
  answers.confirm = false;
  await save(2);
  expect(saves).toEqual([]);
  // After the refusal the limits are read again, so the colleague's 9 appears in place of the 1
  // known before.
  expect(shown()).toBe(9);

  // The store knows 9 by now and the server holds 8, so the question comes up again, this time
  // with a yes.
  backEnd.record = limits(8);
  answers.confirm = true;
  await save(2);
  expect(saves).toHaveLength(1);
});
