/*
 * Checks how the share form service judges a changed form: the limits on price, reason and
 * invitations, and what it does to the reason and the message subject by itself. Stubs stand in
 * for the appraisal, the user and the translations, so the target auction value is the one input
 * that setUp varies.
 */
import { TestBed } from '@angular/core/testing';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ListingVisibility } from '../model/codes';
import { MarketplaceShareForm } from '../model/share-form';
import { MarketplaceShareFormService } from './marketplace-share-form.service';

const { PRIVATE, PUBLIC, GROUP } = ListingVisibility;
const emails = (count: number) => Array.from({ length: count }, (_, id) => `${id}@dealers.test`);

describe('MarketplaceShareFormService', () => {
  // The returned function applies each change to the same starting form, priced at 20,000 and so
  // exactly at the default target; changes don't add up between calls.
  function setUp(targetAuction = 20_000) {
    const vehicle = { make: 'Honda', model: 'Civic', style: null };
    const store = { getState: () => ({ pricing: { targetAuction } }), getVehicle: () => vehicle };
    const translate = (key: string, params: object) => `${key} ${Object.values(params).join('|')}`;
    TestBed.configureTestingModule({
      providers: [
        { provide: AppraisalStore, useValue: store },
        { provide: VexaService, useValue: { userDealerName: 'Harbor Point' } },
        { provide: TranslationService, useValue: { translate } },
      ],
    });
    const service = TestBed.inject(MarketplaceShareFormService);
    const form = MarketplaceShareForm.create({ price: 20_000, titleStatus: 1 });
    return (change: Partial<MarketplaceShareForm>) => service.onFormValueChange(change, form);
  }

  // Limits are tested on both sides: 500 characters pass and 501 fail, 50 invitations pass and 51
  // fail. The rows around the highest price carry a reason, so that exceeding the target isn't
  // what decides them.
  it.each<[string, Partial<MarketplaceShareForm>, boolean, object?]>([
    ['a price at the target', {}, true],
    ['no price', { price: 0 }, false],
    ['one dollar more', { price: 20_001 }, false, { priceExceedsTargetAuction: true }],
    ['one dollar more with a reason', { price: 20_001, priceExplanation: 'x' }, true],
    ['a reason of 500', { price: 20_001, priceExplanation: 'x'.repeat(500) }, true],
    [
      'a reason of 501',
      { price: 20_001, priceExplanation: 'x'.repeat(501) },
      false,
      { priceExplanationExceedsMaxLength: true },
    ],
    ['the highest price', { price: 999_999, priceExplanation: 'x' }, true],
    [
      'more than that',
      { price: 1_000_000, priceExplanation: 'x' },
      false,
      { priceExceedsMax: true },
    ],
    ['no title status', { titleStatus: 0 }, false],
    ['no facilitator', { facilitator: null }, false],
    [
      'fifty invited',
      { shareWith: PRIVATE, messageBodyUser: 'Hi', messageRecipients: emails(50) },
      true,
    ],
    [
      'fifty-one invited',
      { shareWith: PRIVATE, messageBodyUser: 'Hi', messageRecipients: emails(51) },
      false,
      { invitesExceedsMax: true, formAudienceValid: false },
    ],
    ['no message', { shareWith: PRIVATE, messageRecipients: emails(1) }, false],
    ['nobody invited', { shareWith: PRIVATE, messageBodyUser: 'Hi' }, false],
  ])('judges %s', (_name, change, formValid, flags = {}) => {
    // Flags that a row leaves out are not compared, so a row without them checks formValid alone.
    expect(setUp()(change)).toMatchObject({ formValid, ...flags });
  });

  it('asks for no reason without a target', () => {
    expect(setUp(0)({ price: 90_000 })).toMatchObject({ formValid: true });
  });

  it('drops a reason that the price no longer needs', () => {
    // The price equals the target here, so no reason is called for and the given one becomes null.
    const { formValue } = setUp()({ priceExplanation: 'New tires' });
    expect(formValue?.priceExplanation).toBeNull();
  });

  it('writes the subject for invited dealers only', () => {
    const change = setUp();
    const subject = (with_: ListingVisibility) =>
      change({ shareWith: with_ }).formValue?.messageSubject;
    // The stubbed translation joins its parameters with bars; the null style leaves the gap
    // between Civic and the price.
    expect(subject(PRIVATE)).toContain("Harbor Point's|Honda|Civic||$20,000");
    expect([subject(PUBLIC), subject(GROUP)]).toEqual([null, null]);
  });
});
