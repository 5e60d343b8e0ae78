/*
 * Checks how the adjustment list marks and prices items by their answer. It draws the component
 * with five items that cover a cost, a gain, no adjustment, a "no" and no answer, then compares
 * the classes and price of the rows and the line of denied items.
 */
import { TestBed } from '@angular/core/testing';
import { TranslationService } from '@app/core/translation/translation.service';
import { draw } from '@app/ui/testing/draw';
import { AppraisalPanelAdjustmentListComponent } from './appraisal-panel-adjustment-list.component';

describe('appraisal-panel-adjustment-list', () => {
  it('tells found, denied and unanswered items apart', async () => {
    // The stub returns the keys themselves, so the expected texts don't depend on a language.
    const texts = { translate: (key: string) => key, label: (key: string) => `${key}:` };
    TestBed.configureTestingModule({
      providers: [{ provide: TranslationService, useValue: texts }],
    });
    const keys = ['found', 'extra', 'free', 'denied', 'unanswered'];
    // The item "free" has no adjustment on purpose, which covers the fallback to 0.
    const { element } = await draw(AppraisalPanelAdjustmentListComponent, {
      keys: keys.map((key) => ({ key, translationKey: key })),
      adjustments: {
        found: { adjustment: -300 },
        extra: { adjustment: 150 },
        denied: { adjustment: -300 },
        unanswered: { adjustment: -300 },
      },
      issues: { found: 1, extra: 1, free: 1, denied: 0, unanswered: null },
    });
    // Classes are sorted so that the comparison doesn't depend on the order in which they are
    // added.
    const rows = [...element.querySelectorAll('li')].map((row) => [
      [...row.classList].sort().join(' '),
      row.querySelector('formatted-price')?.textContent,
    ]);
    // The unanswered item shows $0 but lacks the class "zero", which sets it apart from the denied
    // one although both carry -300.
    expect(rows).toEqual([
      ['found negative selected', '-$300'],
      ['extra positive selected', '+$150'],
      ['free selected zero', '$0'],
      ['denied not-selected zero', '$0'],
      ['not-selected unanswered', '$0'],
    ]);
    // Null isn't a "no", so the unanswered item must not appear here.
    expect(element.querySelector('appraisal-panel-unselected-items')?.textContent).toBe(
      'notSelected: denied',
    );
  });
});
