/*
 * Checks which line `statusBlock` picks for a given appraisal and set of facts, and how it words
 * the consultant's change. The table goes through `blockOf`, which boils a block down to one key;
 * the last test calls `statusBlock` itself, since it needs the subtitle together with its value.
 */
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { APPRAISAL_STATUSES } from '@app/vehicle/record/model/codes';
import { appraisalOf, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { type StatusFacts, statusBlock } from './status-block';

const { NONE, EXPIRED, TRADE_DESK_REVIEW, ACCEPTED, GROUNDED } = APPRAISAL_STATUSES;

/**
 * Gives null when there is no block, otherwise the title's key, or the subtitle when the block has
 * no title. The given facts are spread last, so a row can override any default here.
 */
function blockOf(appraisal: Partial<Appraisal>, facts: Partial<StatusFacts> = {}) {
  // Chat is on, or the row without pricing could never reach 'contactInventoryConsultant'.
  const profile = { ...user.profile, settings: { enable_chat: true } };
  const block = statusBlock({
    appraisal: appraisalOf(1, appraisal),
    hasPricing: true,
    isConsumerMode: false,
    tradeDeskPrice: 0,
    profile,
    ...facts,
  });
  return block && (block.title?.key ?? block.subtitle);
}

describe('statusBlock', () => {
  it.each<[Partial<Appraisal>, Partial<StatusFacts>, unknown]>([
    [{ status: NONE }, {}, null],
    [{ status: NONE, advanceBid: 1500 }, {}, 'offerIncreasedBy'],
    [{ status: NONE }, { hasPricing: false }, 'contactInventoryConsultant'],
    [{ status: NONE }, { hasPricing: false, isConsumerMode: true }, null],
    [{ status: EXPIRED }, {}, 'appraisalExpired'],
    [{ status: TRADE_DESK_REVIEW, archived: 1 }, {}, 'offerArchived'],
    [{ status: TRADE_DESK_REVIEW }, {}, 'consumerOfferPending'],
    [{ status: ACCEPTED }, {}, 'consumerOfferAccepted'],
    [{ status: GROUNDED, advanceBid: 1500 }, {}, null],
  ])('%o with %o gives %o', (appraisal, facts, expected) => {
    expect(blockOf(appraisal, facts)).toEqual(expected);
  });

  it('tells how the consultant changed the offer', () => {
    const facts = { hasPricing: true, isConsumerMode: false, profile: user.profile };
    const appraisal = appraisalOf(1, { status: TRADE_DESK_REVIEW });
    const subtitleFor = (tradeDeskPrice: number) => {
      const block = statusBlock({ ...facts, appraisal, tradeDeskPrice });
      return [block?.subtitle, block?.subtitleValue];
    };
    expect(subtitleFor(-1250)).toEqual(['consultantDecreasedOffer', '-$1,250']);
    expect(subtitleFor(500)).toEqual(['consultantIncreasedOffer', '+$500']);
    // Zero means no change, so both fields are missing from the block rather than empty.
    expect(subtitleFor(0)).toEqual([undefined, undefined]);
  });
});
