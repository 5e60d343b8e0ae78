/*
 * Checks that the market price asks for the vehicle of the open appraisal, and starts over when
 * another one is opened.
 */
import { TestBed } from '@angular/core/testing';
import { TranslationService } from '@app/core/translation/translation.service';
import { draw } from '@app/ui/testing/draw';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { provideTranslateService } from '@ngx-translate/core';
import { TavrenMarketPriceComponent } from './tavren-market-price.component';

it('follows the open vehicle, also when it becomes known late', async () => {
  const test = setUpAppraisal([TranslationService, provideTranslateService()]);
  const { element, fixture } = await draw(TavrenMarketPriceComponent);
  // Drawn without an appraisal, it must not send a request.
  expect(test.pending('GET', 'vehiclePricePoints')).toEqual([]);

  const store = TestBed.inject(AppraisalStore);
  store.setState({ appraisal: appraisalOf(1) });
  // Left unanswered on purpose, so that it is still under way when the appraisal changes.
  const late = test.take('GET', 'vehiclePricePoints/100');
  store.setState({ appraisal: appraisalOf(2) });
  // Without cancelling, a slow answer for vehicle 100 could replace the price of vehicle 200.
  expect(late.cancelled).toBe(true);
  test.take('GET', 'vehiclePricePoints/200').flush({ averagePrice: 9_400 });
  // The answer reaches the page asynchronously, so the check repeats until the price is drawn.
  await vi.waitFor(async () => {
    await fixture.whenStable();
    expect(element.textContent).toContain('$9,400');
  });
});
