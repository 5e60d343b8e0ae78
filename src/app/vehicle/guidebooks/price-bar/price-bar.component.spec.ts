/*
 * Tests the price bar from its two requests to the drawn text. `open` sets the user, the appraisal
 * and the prices before it draws, and each test then answers the requests itself, since they are
 * sent only when the bar starts. The print test goes without requests and fills `PricebarService`
 * instead.
 */
import { TestBed } from '@angular/core/testing';
import { DealerBranding } from '@app/core/common/branding';
import { AuthService } from '@app/core/session/auth/auth.service';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { draw } from '@app/ui/testing/draw';
import { createPricingState } from '@app/vehicle/record/pricing/pricing-state';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { provideTranslateService } from '@ngx-translate/core';
import { KbbService } from '../books/kbb.service';
import { PriceBarComponent } from './price-bar.component';
import { PricebarService } from './pricebar.service';

/**
 * Only items named here can show, so the null name and `no-longer-offered` in `ITEMS` drop out.
 */
const METADATA = {
  'target-trade': { editable: false },
  'target-auction': { editable: false },
  retail: { editable: false },
};
const ITEMS = [
  { name: null },
  { name: 'retail' },
  { name: 'target-auction' },
  { name: 'no-longer-offered' },
  { name: 'target-trade' },
];

describe('price-bar', () => {
  let test: ReturnType<typeof setUpAppraisal>;

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    test = setUpAppraisal([
      TranslationService,
      provideTranslateService(),
      { provide: AuthService, useValue: {} },
    ]);
  });

  async function open(branding: DealerBranding = DealerBranding.Quorvane) {
    // Copies of the dealer and the profile, as the shared `user` must stay the same for the other
    // tests.
    const dealer = { ...user.profile.dealer, branding };
    const profile = { ...user.profile, dealer };
    TestBed.inject(VexaService).setUser({ ...user, profile } as VexaUser);
    TestBed.inject(AppraisalStore).setState({
      appraisal: appraisalOf(1),
      pricing: createPricingState({
        manualDealerValue: 9000,
        targetTradeTranslationString: 'targetTrade',
        targetAuction: 10_500,
        targetAuctionTranslationsString: 'targetAuction',
        targetRetail: null,
      }),
    });
    const bar = await draw(PriceBarComponent);
    const textOf = (item: Element, part: string) => item.querySelector(part)?.textContent?.trim();
    // Reads the page anew at each call, so a test can compare before and after a change.
    const values = () =>
      [...bar.element.querySelectorAll('pricebar-item')].map(
        (item) => `${textOf(item, '.label')} ${textOf(item, '.price')}`,
      );
    return { ...bar, values };
  }

  it('shows the values in the order of the user', async () => {
    const { fixture, values } = await open();
    test.take('GET', 'pricebar/1/').flush(ITEMS);
    // A copy, because the bar deletes entries from the answer. Without it, `retail` would be gone
    // for the tests that run after the Tavren one.
    test.take('GET', 'pricebar_metadata/1/').flush({ ...METADATA });
    // The bar waits for both answers through promises, so the items appear a little after the
    // second flush. The retail price is null and therefore reads `na`.
    await vi.waitFor(() =>
      expect(values()).toEqual(['targetRetail na', 'targetAuction $10,500', 'targetTrade $9,000']),
    );

    const history = TestBed.inject(VehicleHistoryStateService);
    // A bad history alone adds the asterisk, to the auction target at position 1; its amount
    // stays.
    history.setState({ values: { badVhr: 1, frameDamage: 0 } });
    await fixture.whenStable();
    expect(values()[1]).toBe('targetAuction $10,500*');
  });

  it('prints the value that a guidebook had, whatever the book does now', async () => {
    const pricebarItems = [{ name: 'kbb', market: 'tradein', condition: 'good' }];
    const printed = { book: 'kbb', index: 0, price: 21_300, label: 'Good' };
    // The key 0 is the position of the `kbb` item in the list, and `index` repeats it.
    TestBed.inject(PricebarService).setState({ pricebarItems, 0: printed });
    const { element, fixture } = await draw(PriceBarComponent, { isPrint: true });
    // Sets the book's service to work after the bar is drawn; the printed 21,300 has to outlast
    // that.
    TestBed.inject(KbbService).fetchPackagedValuation();
    await fixture.whenStable();
    expect(element.querySelector('.price')?.textContent).toContain('21,300');
  });

  it('leaves retail to the other editions', async () => {
    const { values } = await open(DealerBranding.Tavren);
    test.take('GET', 'pricebar/1/').flush(ITEMS);
    test.take('GET', 'pricebar_metadata/1/').flush({ ...METADATA });
    // Of the three items in the metadata, retail is taken out, which leaves the two targets.
    await vi.waitFor(() => expect(values()).toHaveLength(2));
  });

  it('says that it could not be loaded', async () => {
    const { element } = await open();
    // One failed request is enough, so the metadata request can stay unanswered.
    test.take('GET', 'pricebar/1/').flush(null, { status: 503, statusText: 'Away' });
    await vi.waitFor(() => expect(element.textContent).toContain('problemLoadingPricebar'));
  });
});
