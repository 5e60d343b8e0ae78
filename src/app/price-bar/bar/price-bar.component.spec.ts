/*
 * Draws the price bar with prepared state and answers its requests by hand. Each test calls open
 * first, which sets the user and the appraisal and then creates the component, whose constructor
 * starts loading. The test then answers the requests and waits, as the values appear only after
 * the promises have settled. Covered are the order and text of the values, the mark for a bad
 * history, the edition without retail and the failed load.
 */
import { TestBed } from '@angular/core/testing';
import { VehicleHistoryStateService } from '@app/appraisal/sections/vehicle-history-state.service';
import { createPricingState } from '@app/appraisal/pricing/pricing-state';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { appraisalOf, setUpAppraisal, user } from '@app/appraisal/testing/appraisal-test-bed';
import type { VexaUser } from '@app/session/model/user';
import { VexaService } from '@app/session/vexa/vexa.service';
import { AuthService } from '@app/session/auth/auth.service';
import { TranslationService } from '@app/shell/translation/translation.service';
import { provideTranslateService } from '@ngx-translate/core';
import { DealerBranding } from '@app/shell/common/branding';
import { draw } from '@app/ui/testing/draw';
import { PriceBarComponent } from './price-bar.component';

/**
 * The names on offer. The tests pass on a shallow copy, because the component deletes keys from
 * the record that it receives.
 */
const METADATA = {
  'target-trade': { editable: false },
  'target-auction': { editable: false },
  retail: { editable: false },
};
/**
 * The order differs from that of the metadata, to show which one counts. The null name and the
 * name that the metadata lacks must both drop out.
 */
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

  // Returns while the load is still pending, so the caller can answer the requests. The branding
  // is set before drawing because it decides which values are left out.
  async function open(branding: DealerBranding = DealerBranding.Quorvane) {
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
    // Queries the page anew at each call, so that a repeated check sees later renderings.
    const values = () =>
      [...bar.element.querySelectorAll('pricebar-item')].map(
        (item) => `${textOf(item, '.label')} ${textOf(item, '.price')}`,
      );
    return { ...bar, values };
  }

  it('shows the values in the order of the user', async () => {
    const { fixture, values } = await open();
    test.take('GET', 'pricebar/1/').flush(ITEMS);
    test.take('GET', 'pricebar_metadata/1/').flush({ ...METADATA });
    // Retail comes first as in the items and reads na for its null price, 10_500 becomes $10,500,
    // and the dealer value of 9000 stands under the trade label.
    await vi.waitFor(() =>
      expect(values()).toEqual(['targetRetail na', 'targetAuction $10,500', 'targetTrade $9,000']),
    );

    const history = TestBed.inject(VehicleHistoryStateService);
    // The flag changes after the first rendering, which shows that the mark follows the state
    // without a new load.
    history.setState({ values: { badVhr: 1, frameDamage: 0 } });
    await fixture.whenStable();
    expect(values()[1]).toBe('targetAuction $10,500*');
  });

  it('leaves retail to the other editions', async () => {
    const { values } = await open(DealerBranding.Tavren);
    test.take('GET', 'pricebar/1/').flush(ITEMS);
    test.take('GET', 'pricebar_metadata/1/').flush({ ...METADATA });
    // Of five items the null name, the unknown name and retail drop out, which leaves two.
    await vi.waitFor(() => expect(values()).toHaveLength(2));
  });

  it('says that it could not be loaded', async () => {
    const { element } = await open();
    // One failure is enough, as the joint wait rejects at once; the metadata request stays
    // unanswered here.
    test.take('GET', 'pricebar/1/').flush(null, { status: 503, statusText: 'Away' });
    await vi.waitFor(() => expect(element.textContent).toContain('problemLoadingPricebar'));
  });
});
