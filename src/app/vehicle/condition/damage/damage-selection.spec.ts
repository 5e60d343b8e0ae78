/*
 * Drives the damage editor through its drawing and chips, and checks the outcome both in the DOM
 * and in the store. The first two cases draw the body category by way of `drawBody`, whose helpers
 * read the current state on each call. The last one draws the interior and sends trim changes by
 * hand.
 */
import { TestBed } from '@angular/core/testing';
import { draw } from '@app/ui/testing/draw';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { vehicleOf } from '@app/vehicle/record/testing/appraisal-test-bed';
import { openAppraisal, type as typeInto } from '../testing/open-appraisal';
import { DamageSelectionComponent } from './damage-selection.component';

/**
 * Dispatches an event because SVG elements have no `click()` method. A selector that matches
 * nothing is passed over silently, so a mistyped one shows only in a later expectation.
 */
const click = (element: HTMLElement, selector: string) =>
  element.querySelector(selector)?.dispatchEvent(new MouseEvent('click', { bubbles: true }));

describe('damage selection', () => {
  const drawBody = async () => {
    const appraisal = openAppraisal({ hasManualDisclosureAdjustment: 1 });
    const { element, fixture } = await draw(DamageSelectionComponent, { category: 'body' });
    // An element takes the focus only while it is in the document, and the amount field is focused
    // and blurred below.
    document.body.append(element);
    const press = async (selector: string) => {
      click(element, selector);
      // Lets the signals reach the DOM before the next step looks at it.
      await fixture.whenStable();
    };
    const damages = () =>
      (appraisal.store.getCompleteAppraisal().defect_list ?? []).map(({ location, issue, amt }) => [
        location,
        issue,
        amt,
      ]);
    // Gives a chip's text, followed by `selected` if it is marked, as in `dent selected`.
    const offered = () =>
      [...element.querySelectorAll('selection-group-item')].map((item) =>
        [item.textContent?.trim(), item.classList.contains('selected') && 'selected']
          .filter(Boolean)
          .join(' '),
      );
    return { ...appraisal, element, press, damages, offered };
  };

  it('records each fault once for each area, with the amount of its subfault', async () => {
    const { press, damages, offered, disclosures } = await drawBody();
    await press('#ext_left-front-door');
    expect(offered()).toEqual(['dent', 'rust']);
    await press('[data-qa=rust] button');
    await press('[data-qa=rust] button');
    await press('[data-qa=dent] button');
    // `dent` is marked by its click alone; nothing is recorded for it until `large` is chosen.
    expect(offered()).toEqual(['dent selected', 'rust selected', 'small', 'large']);
    await press('[data-qa=large] button');
    // Rust at -400 and the large dent at -300 make -700. The count is 2 although rust was clicked
    // twice.
    expect(disclosures.getState().body).toMatchObject({
      price: -700,
      count: 2,
      severities: { 'ext_left-front-door': 0, 'ext_right-front-door': null },
    });

    // The same part of the other side is another area: nothing is chosen there yet.
    await press('#ext_right-front-door');
    expect(offered()).toEqual(['dent', 'rust']);
    await press('[data-qa=rust] button');
    expect(damages()).toEqual([
      ['Front Door left', 'rust', -400],
      ['Front Door left', 'dent - large', -300],
      ['Front Door right', 'rust', -400],
    ]);
  });

  it('closes the subfaults with the last of them, and reprices a typed amount', async () => {
    const { press, damages, offered, disclosures, element } = await drawBody();
    await press('#ext_left-front-door');
    await press('[data-qa=dent] button');
    await press('[data-qa=small] button');
    const field = element.querySelector<HTMLInputElement>('[data-qa=manual-amount]');
    if (!field) throw new Error('The damage has no amount.');
    field.focus();
    typeInto(field, '5');
    field.blur();
    // The typed 5 replaces the amount from the table and counts as a deduction.
    expect(disclosures.getState().body.price).toBe(-5);
    await press('[data-qa=remove]');
    expect(damages()).toEqual([]);
    // The only dent is gone, so `small` and `large` are no longer offered and `dent` has lost its
    // mark.
    expect(offered()).toEqual(['dent', 'rust']);
  });

  it('lets go of the third row when the new trim has none', async () => {
    openAppraisal();
    const { element, fixture } = await draw(DamageSelectionComponent, { category: 'interior' });
    click(element, '#int_third-row-seat');
    await fixture.whenStable();
    const faults = () => element.querySelectorAll('selection-group-item').length;
    expect(faults()).toBe(1);
    const { trimChangeComplete } = TestBed.inject(AppraisalDataService);
    // A trim that still has the third row must leave the chosen area and its one fault in place.
    trimChangeComplete.next(vehicleOf(100, { hasThirdRowSeat: 1 }));
    await fixture.whenStable();
    expect(faults()).toBe(1);
    trimChangeComplete.next(vehicleOf(100, { hasThirdRowSeat: 0 }));
    await fixture.whenStable();
    expect(faults()).toBe(0);
  });
});
