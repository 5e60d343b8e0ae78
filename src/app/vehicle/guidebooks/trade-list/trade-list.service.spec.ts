/*
 * Tests two promises of TradeListService: which sorting a list begins with, and that an unanswered
 * request for an earlier vehicle is dropped. The first feeds saved values through local storage.
 * The second answers requests by hand through the appraisal test bed.
 */
import { TestBed } from '@angular/core/testing';
import { SearchControls } from '@app/ui/grid/model/search';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { TradeListService } from './trade-list.service';

describe('TradeListService', () => {
  const BY_DATE = [{ property: 'date', direction: 'desc' }];
  const BY_PRICE = [{ property: 'market', direction: 'asc' }];

  // Nothing saved, broken JSON, an empty list and an entry without a direction fall back to the
  // date; the complete entry is taken over.
  it.each([
    [null, BY_DATE],
    ['{broken', BY_DATE],
    ['[]', BY_DATE],
    ['[{"property":"market"}]', BY_DATE],
    [JSON.stringify(BY_PRICE), BY_PRICE],
  ])('begins with %s as the saved sorting', (saved, expected) => {
    localStorage.clear();
    if (saved !== null) localStorage.setItem('trade-list-sorting', saved);
    setUpAppraisal();
    expect(TestBed.inject(TradeListService).getInitialSorting()).toEqual(expected);
  });

  it('shows the rows of the vehicle that was opened last', () => {
    const test = setUpAppraisal();
    const service = TestBed.inject(TradeListService);
    const controls = SearchControls.create({ sorting: service.getInitialSorting() });
    service.setGid(1);
    service.search(controls);
    // Stays unanswered, so that it is still open when the second search begins.
    const late = test.take('GET', 'vehiclePricePoints/1');
    service.setGid(2);
    service.search(controls);
    // No mileage gives dashes, damage of 50 gives badVhr 1, and the space before the comma is
    // trimmed.
    const point = { mileage: null, market: 9_000, options: 'Navigation , Towing', vhr_damage: 50 };
    test.take('GET', 'vehiclePricePoints/2').flush({ vehicles: [point] });
    expect(late.cancelled).toBe(true);
    expect(service.searchResponse$.value?.records).toMatchObject([
      {
        odometerDisplay: '-------',
        valueDisplay: '$9,000',
        badVhr: 1,
        optionsDisplay: 'Navigation, Towing',
      },
    ]);
  });
});
