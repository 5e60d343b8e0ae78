/*
 * Pins down how a row is put into words: which label wins when several fit, where a price begins
 * to count, and what missing data yields. Rows are partial, so each case names only the fields
 * that matter to it.
 */
import { AppraisalListRecordDisplay } from './record-display';
import type { AppraisalRow } from './row';

describe('AppraisalListRecordDisplay', () => {
  // Status 15 alone would give 'offer', so the first row shows that the archive goes before it,
  // and the second that status goes before type.
  it.each<[Partial<AppraisalRow>, string | null]>([
    [{ type: 2, status: 15, archived: 1 }, 'oneArchived'],
    [{ type: 3, status: 15 }, 'offer'],
    [{ type: 2, status: 10 }, 'offer'],
    [{ type: 3, status: 12, archived: 0 }, 'grounded'],
    [{ type: 3, status: 0 }, 'prospect'],
    [{ type: 4 }, 'serviceDrive'],
    [{ type: 1 }, null],
  ])('says of %j that it is %s', (row, label) => {
    expect(AppraisalListRecordDisplay._appraisalTypeLabel(row)).toBe(label);
  });

  // 100 and 101 lie on either side of the limit.
  it.each([
    [undefined, 'N/A'],
    [100, 'N/A'],
    [101, '$101'],
  ])('shows the price %s as %s', (trade_offer_price, text) => {
    expect(AppraisalListRecordDisplay._valueDisplay({ trade_offer_price })).toBe(text);
  });

  it('lists the marks in their order', () => {
    const marksOf = AppraisalListRecordDisplay._getPropertiesLabels;
    expect(marksOf({ suppressConsumerInfo: 0, pushedToCrm: 0 })).toEqual(['crm']);
    // The fields are given in another order than the expected labels, which shows that the
    // function sets the order.
    expect(marksOf({ pushedToVauto: 1, voi: 1, isLowMIleage: true })).toEqual([
      'voi',
      'lowMi',
      'vauto',
    ]);
  });

  it('shows nothing for what is missing', () => {
    const display = AppraisalListRecordDisplay;
    const row = { id: 1, consumer: null, mileage: null };
    expect(display._milesDisplay(row, ' mi')).toBeNull();
    expect(display._customerFirstLastName(row)).toBeNull();
    expect(display._dealershipCityState({ dealership: { city: 'Dayton' } })).toBe('Dayton');
  });
});
