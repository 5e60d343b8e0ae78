/*
 * Tests the blocks of the action forms by what they draw and what they emit. Each test draws one
 * component with its inputs, clicks elements found by role, class or data-qa, and waits for the
 * fixture to settle before it looks again. Inputs are changed midway with `set`, to show that the
 * same drawn component reacts.
 */
import { TestBed } from '@angular/core/testing';
import { draw } from '@app/ui/testing/draw';
import { provideTranslateService } from '@ngx-translate/core';
import { AdjustmentsListComponent } from './adjustments-list.component';
import { FixedSelectorComponent } from './fixed-selector.component';
import { SimpleActionConfirmationFormComponent } from './simple-action-confirmation-form.component';
import { SlideUpSelectorComponent } from './slide-up-selector.component';

/**
 * One amount for each case of the display: negative, zero, null and positive. The other four
 * categories are left out on purpose of the row count below.
 */
const items = { body: -350, glass: 0, interior: null, tiresAndWheels: 125 };
const options = [
  { label: 'share', value: 'SHARE' },
  { label: 'send', value: 'SEND' },
];

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
});

describe('simple-action-confirmation-form', () => {
  // The given inputs are spread last, so a test can replace the defaults as well as add to them.
  async function open(inputs = {}) {
    const drawn = await draw(SimpleActionConfirmationFormComponent, {
      confirmLabel: 'next',
      appraisal: { style: 'Limited' },
      adjustmentTotals: { total: 0, items },
      ...inputs,
    });
    let submits = 0;
    drawn.component.onSubmit.subscribe(() => submits++);
    const { element, fixture } = drawn;
    // Looked up anew at each call, so the boxes are those drawn at that moment.
    const boxes = () => [...element.querySelectorAll<HTMLElement>('[role=checkbox]')];
    // Returns the running total of submits, not those of this click: a second successful confirm
    // in one test would give 2.
    const confirm = async () => {
      element.querySelector<HTMLElement>('[data-qa=next]')?.click();
      await fixture.whenStable();
      return submits;
    };
    return { ...drawn, boxes, confirm };
  }

  it('goes on only when every fact is confirmed', async () => {
    const { element, fixture, boxes, confirm, set } = await open();
    expect(element.textContent).toContain('Limited');
    boxes()[0]?.click();
    boxes()[1]?.click();
    await fixture.whenStable();
    // Two of the three boxes are ticked, which isn't enough.
    expect(await confirm()).toBe(0);
    boxes()[2]?.click();
    await fixture.whenStable();
    expect(element.querySelectorAll('.is-selected')).toHaveLength(3);
    await set({ confirmDisabled: true });
    // All three are ticked by now, so it is confirmDisabled alone that holds the submit back.
    expect(await confirm()).toBe(0);
    await set({ confirmDisabled: false });
    expect(await confirm()).toBe(1);
  });

  it('marks a box in red once it was unticked again', async () => {
    const { element, fixture, boxes } = await open({ allCheckedOnInit: true });
    // Boxes that start ticked aren't marked; the mark comes with the unticking.
    expect(element.querySelectorAll('.missing')).toHaveLength(0);
    boxes()[1]?.click();
    await fixture.whenStable();
    expect(element.querySelectorAll('.missing')).toHaveLength(1);
  });

  it('can’t be changed or confirmed while disabled', async () => {
    const { boxes, confirm } = await open({ disabled: true, allCheckedOnInit: true });
    boxes()[0]?.click();
    expect(boxes()[0]?.ariaChecked).toBe('true');
    // The boxes all start ticked, so only `disabled` can be what stops the submit.
    expect(await confirm()).toBe(0);
  });
});

it('adjustments-list has a row for each category, coloured by its sign, and none without totals', async () => {
  // The total would be drawn with an adjustment-value too. Hiding it leaves just the category rows
  // to count, and lets the list become empty at the end.
  const { element, set } = await draw(AdjustmentsListComponent, {
    totalHidden: true,
    adjustmentTotals: { total: -225, items },
  });
  // Joins text and colour, so that one comparison covers both.
  const amounts = () =>
    [...element.querySelectorAll<HTMLElement>('adjustment-value span')].map(
      ({ textContent, style }) => `${textContent} ${style.color}`,
    );
  // Eight rows from four given items: a category without an amount still gets its row.
  expect(amounts()).toHaveLength(8);
  // Null has no text but the same grey as 0, hence the third entry that begins with a blank.
  expect(amounts().slice(0, 4)).toEqual([
    '-$350 rgb(188, 62, 18)',
    '$0 rgb(154, 161, 172)',
    ' rgb(154, 161, 172)',
    '$125 rgb(0, 0, 0)',
  ]);
  await set({ adjustmentTotals: null });
  expect(amounts()).toEqual([]);
});

describe('option selectors', () => {
  it('slide-up-selector reports the choice, then closes; disabled it does neither', async () => {
    const { element, component, fixture, set } = await draw(SlideUpSelectorComponent, {
      options,
      buttonLabel: 'choose',
      statuses: { SEND: 'syncing', SHARE: 'unknown' },
      errorMessages: ['first', 'second'],
      overlayEnabled: true,
      overlayZIndex: 998,
    });
    // Both outputs write into one list, which makes their order testable.
    const events: unknown[] = [];
    component.onSelection.subscribe((value) => events.push(value));
    component.onDrawerToggled.subscribe((isOpen) => events.push(isOpen));
    const click = async (qa: string) => {
      element.querySelector<HTMLElement>(`[data-qa=${qa}]`)?.click();
      await fixture.whenStable();
    };
    // An enabled overlay is drawn only once the drawer is open.
    expect(element.querySelector('overlay')).toBeNull();
    await click('choose');
    expect(element.querySelector('overlay')).not.toBeNull();
    // Both options have a status, but just one of them brings an icon.
    expect(element.querySelectorAll('option-status-icon bront-icon')).toHaveLength(1);
    // The drawer stays open meanwhile: the next click on the same option works without opening it
    // again.
    await set({ disabled: true });
    await click('send');
    await set({ disabled: false });
    await click('send');
    // True comes from opening, then the choice, then false from closing. The click while disabled
    // left no trace, neither a choice nor a close.
    expect(events).toEqual([true, 'SEND', false]);
    expect(element.querySelectorAll('.error')).toHaveLength(2);
  });

  it('fixed-selector folds its list, and reports nothing while disabled', async () => {
    const { element, component, fixture, set } = await draw(FixedSelectorComponent, { options });
    const chosen: string[] = [];
    component.onSelection.subscribe((value) => chosen.push(value));
    const choose = () => element.querySelector<HTMLElement>('[data-qa=share]')?.click();
    choose();
    await set({ disabled: true });
    choose();
    // One entry after two clicks: the second came while the selector was disabled.
    expect(chosen).toEqual(['SHARE']);
    // Folding still works here, though the selector is disabled.
    element.querySelector<HTMLElement>('.heading')?.click();
    await fixture.whenStable();
    expect(element.querySelector('selectable-options')).toBeNull();
  });
});
