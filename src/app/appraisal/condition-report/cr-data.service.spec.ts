/*
 * Runs `CrDataService` with a user and an appraisal in place, while mocks take the dealership's
 * configuration and the saves. The tests hold back or release the answers themselves, so they can
 * check what happens in between. Each begins with `setUp`, which also resets the configuration
 * stream they share.
 */
import { TestBed } from '@angular/core/testing';
import { AuthService } from '@app/core/session/auth/auth.service';
import type { VexaUser } from '@app/core/session/model/user';
import { defaultUserConfig } from '@app/core/session/model/user-config';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { BehaviorSubject } from 'rxjs';
import { CrDataService } from './cr-data.service';

/**
 * Keeps its last value from one test to the next, which is why `setUp` emits an empty object
 * first.
 */
const dealerConfigurationValue$ = new BehaviorSubject<object>({});
/**
 * Succeeds at once unless a test queues another answer. `setUp` does not clear its calls, so look
 * at the last one.
 */
const update = vi.fn(() => Promise.resolve());

/**
 * User and appraisal are set before the service is created. The appraisal starts with a price that
 * is switched off, so that tests can tell the switch from the price.
 */
function setUp() {
  dealerConfigurationValue$.next({});
  setUpAppraisal([
    {
      provide: AuthService,
      useValue: { dealerConfigurationValue$, dealerConfiguration: { update } },
    },
  ]);
  const vexaService = TestBed.inject(VexaService);
  const profile = { ...user.profile, config: defaultUserConfig() };
  vexaService.setUser({ ...user, profile } as VexaUser);
  const store = TestBed.inject(AppraisalStore);
  store.setAppraisal(
    appraisalOf(1, { user_offer_price: 9000, user_offer_price_enabled: 0, dealerNote: 'Clean' }),
  );
  // Keeps the store from saving and shows whether it was asked to.
  const save = vi.spyOn(store, 'saveAppraisalDebounced').mockImplementation(() => undefined);
  return { service: TestBed.inject(CrDataService), vexaService, store, save };
}

describe('CrDataService', () => {
  it('tells how many choices of the user are still to be saved', async () => {
    const { service, vexaService } = setUp();
    const sent: boolean[] = [];
    const replies: (() => void)[] = [];
    vi.spyOn(vexaService, 'saveReportSettings').mockImplementation(() => {
      // Notes the choice in the profile at the moment of sending, which shows that the second save
      // does not overwrite what the first one sees.
      sent.push(!!vexaService.user?.profile.config.cr.options.localMarket);
      // Stays open until the test calls the stored function, so two saves can be under way
      // together.
      return new Promise((resolve) => replies.push(() => resolve(undefined)));
    });
    const left: number[] = [];
    service.crSettingsSaved$.subscribe((count) => left.push(count));

    // A former user's save, whose answer never comes.
    const again = vexaService.user;
    service.optionsChanged({ localMarket: false });
    TestBed.inject(UserScope).end();
    vexaService.setUser(again as VexaUser);
    // Empties both arrays in place, as the mock holds on to them. The resolver of the first save
    // is lost with that.
    replies.length = sent.length = 0;

    service.optionsChanged({ localMarket: true });
    service.optionsChanged({ localMarket: false });
    expect(sent).toEqual([true, false]);
    for (const reply of replies) reply();
    // Two open saves leave 1 and then 0. Were the former user's save still counted, the numbers
    // would be 2 and 1.
    await vi.waitFor(() => expect(left).toEqual([1, 0]));
  });

  it('leaves to the appraisal what the user has not changed', () => {
    const { service, store, save } = setUp();
    // The flag is already 0, so switching off changes nothing and must not save.
    service.setDealerValueProps({ dealerValueActive: false });
    expect(save).not.toHaveBeenCalled();
    // Neither call carries a price or a text, so 9000 and the note have to come from the
    // appraisal.
    service.setDealerValueProps({ dealerValueActive: true });
    service.setDealerNoteProps({ dealerNoteActive: true });
    expect(store.getAppraisal()).toMatchObject({
      user_offer_price: 9000,
      user_offer_price_enabled: true,
      dealerNote: 'Clean',
      dealerNoteEnabled: 1,
    });

    // Another appraisal with its own price: the 9000 of the first must not carry over.
    store.setAppraisal(appraisalOf(2, { user_offer_price: 500 }));
    service.setDealerValueProps({ dealerValueActive: true });
    expect(store.getAppraisal().user_offer_price).toBe(500);
  });

  it('keeps what else the dealership has stored', () => {
    const { service } = setUp();
    expect(service.dealerConfig.useDisclaimer).toBe(false);
    dealerConfigurationValue$.next({
      crConfig: { disclaimer: 'As seen.', dealerThumbnailUrl: 'a' },
    });
    // Passes one property, yet the update must contain the text and the thumbnail that came
    // through the stream.
    service.saveDealerConfig({ useDisclaimer: true });
    expect(update).toHaveBeenLastCalledWith({
      crConfig: { useDisclaimer: true, disclaimer: 'As seen.', dealerThumbnailUrl: 'a' },
    });
  });

  it('never gives the next dealership the words of the former one', async () => {
    const { service } = setUp();
    const scope = TestBed.inject(UserScope);
    scope.begin({ userId: 1, profileId: 1, dealerId: 101 });
    let answer = () => {};
    // Holds this one save open, so that the dealership can change before the answer arrives.
    update.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const saved = service.saveDealerConfig({ disclaimer: 'Ours.' });
    scope.begin({ userId: 1, profileId: 1, dealerId: 102 });
    dealerConfigurationValue$.next({ crConfig: { disclaimer: 'Theirs.' } });
    answer();
    // Waits until the late answer has been dealt with; checking earlier could miss its effect.
    await saved;
    // Changes a different property, so the text checked next shows which dealership's
    // configuration it was added to.
    service.changeDealerConfig({ useDisclaimer: true });
    expect(service.dealerConfig.disclaimer).toBe('Theirs.');
  });
});
