/*
 * Draws the selects in a test bed and drives them through their native lists, as a user's pick
 * would. The first group pins what the plain select reports and shows as values, options and
 * defaults change in different orders. The second covers the selects that bring their own choices
 * or rules: user roles, contact positions and year ranges. Outputs are collected in arrays that
 * are subscribed before the pick, so that the order of events is checked as well.
 */
import { TestBed } from '@angular/core/testing';
import { DealerService } from '@app/core/session/vexa/dealer.service';
import { draw } from '@app/ui/testing/draw';
import { provideTranslateService } from '@ngx-translate/core';
import { SelectInputComponent } from './select-input.component';
import { ContactPositionSelectComponent } from './selects/contact-position-select.component';
import { UserRoleSelectComponent } from './selects/user-role-select.component';
import { YearRangeSelectComponent, YearRangeValue } from './selects/year-range-select.component';

/**
 * Makes one choice per id: labelled(1, null) has the labels 'l1' and 'lnull'.
 */
const labelled = (...ids: (string | number | null)[]) => ids.map((id) => ({ id, label: `l${id}` }));
const listIn = (element: HTMLElement, index = 0) =>
  element.querySelectorAll('select')[index] as HTMLSelectElement;

/**
 * Setting the value by script fires no event, so the change has to be dispatched by hand. It
 * bubbles, as the browser's own does.
 */
function pick(list: HTMLSelectElement, value: string): void {
  list.value = value;
  list.dispatchEvent(new Event('change', { bubbles: true }));
}

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
});

describe('select-input', () => {
  const noChoice = { id: null, label: 'none' };
  // The chosen value is the option's text, so 'null' picks the choice whose id is null. A list
  // that mixes numbers and texts is reported twice, first as 2 and then as '2'; an empty list
  // leaves only the change event.
  const cases = [
    { options: labelled(1, 2), chosen: '2', events: ['change', 2] },
    { options: labelled(1, 2), chosen: 'null', events: ['change', null] },
    { options: labelled('a'), chosen: 'a', events: ['change', 'a'] },
    { options: labelled('a'), chosen: 'null', events: ['change', null] },
    { options: [], chosen: 'null', events: ['change'] },
    { options: labelled(1, '2'), chosen: '2', events: ['change', 2, '2'] },
  ];
  it.each(cases)('reports $events for "$chosen"', async ({ options, chosen, events }) => {
    const { element, component } = await draw(SelectInputComponent, {
      options,
      defaultOption: noChoice,
    });
    // One array for all the outputs: it shows their order, and an output that should stay silent
    // would add an entry.
    const reported: unknown[] = [];
    component.change.subscribe(({ type }) => reported.push(type));
    component.onValueChange.subscribe((id) => reported.push(id));
    component.onChange.subscribe((id) => reported.push(id));
    // By bubbling the parent would hear it twice.
    element.addEventListener('change', () => reported.push('native'));
    pick(listIn(element), chosen);
    expect(reported).toEqual(events);
  });

  it('shows the value also when the options come later, and nothing for one without an option', async () => {
    // The value is a text while the options that follow have number ids; '2' and 2 must find the
    // same option.
    const { element, set } = await draw(SelectInputComponent, { value: '2' });
    await set({ options: labelled(1, 2, 0, null) });
    const shown = async (value: unknown) => {
      await set({ value });
      return listIn(element).selectedOptions[0]?.textContent?.trim();
    };
    // 0 and null are real ids here and must not be taken for a missing value. 9 has no option, so
    // nothing is selected.
    expect([await shown(2), await shown(0), await shown(null), await shown(9)]).toEqual([
      'l2',
      'l0',
      'lnull',
      undefined,
    ]);
    // With a default, the same 9 falls back to it instead of to an empty list.
    await set({ defaultOption: { id: 0, label: 'pick one' } });
    expect(await shown(9)).toBe('pick one');
  });

  it('leaves the default option out when the list has its id', async () => {
    const { element, set } = await draw(SelectInputComponent, {
      options: labelled('5', '0'),
      defaultOption: { id: 5, label: 'default' },
    });
    // The default's 5 counts as the '5' in the list, so no third option is added.
    expect(listIn(element).options).toHaveLength(2);
    // A default with the id 0 is still added beside '0', which makes three.
    await set({ defaultOption: { id: 0, label: 'default' } });
    expect(listIn(element).options).toHaveLength(3);
  });

  it('goes back to its value after a choice that was dropped while the list was loading', async () => {
    const { element, set } = await draw(SelectInputComponent, {
      options: labelled(1, 2),
      value: 1,
    });
    // Nobody takes over the reported 2, so the value input is still 1 when the list gets locked.
    pick(listIn(element), '2');
    await set({ disabled: true });
    expect(listIn(element).value).toBe('1');
  });
});

describe('selects of their own', () => {
  it('show each role, offer five, and keep a super admin as one', async () => {
    const { element, set } = await draw(UserRoleSelectComponent, { value: 3 });
    // Role 3 is among the five on offer, so it adds no option.
    expect([listIn(element).options.length, listIn(element).disabled]).toEqual([5, false]);
    await set({ value: 1 });
    // Role 1 is the super admin: it comes as a sixth option and locks the list.
    expect([listIn(element).options.length, listIn(element).disabled]).toEqual([6, true]);
    await set({ value: 8 });
    expect(listIn(element).selectedOptions[0]?.textContent).toContain('BASIC_ADMIN');
  });

  it('offer the positions of the back end', async () => {
    const positions = [
      { id: 1, name: 'owner' },
      { id: 2, name: 'bdc manager' },
    ];
    // Must come before the component is drawn, because a provider can't be overridden once the
    // test module is in use.
    TestBed.overrideProvider(DealerService, {
      useValue: { getContactPositions: async () => positions },
    });
    const { element, component } = await draw(ContactPositionSelectComponent, {
      fetchChoices: true,
    });
    const chosen: unknown[] = [];
    component.onChange.subscribe((choice) => chosen.push(choice));
    // The positions arrive through a promise, so the options are polled for before one is picked.
    await vi.waitFor(() => expect(listIn(element).options).toHaveLength(2));
    pick(listIn(element), '2');
    expect(chosen).toEqual([{ id: 2, label: 'BDC manager' }]);
  });

  it('keep a range of years in order', async () => {
    const { element, component, set } = await draw(YearRangeSelectComponent, {
      choices: labelled('2020', '2015', '2010'),
      range: { min: '2015', max: null },
    });
    const ranges: YearRangeValue[] = [];
    component.onChange.subscribe((range) => ranges.push(range));
    const locked = (index: number) =>
      [...listIn(element, index).options].map(({ disabled }) => disabled);
    // With no maximum the lower list locks nothing. In the upper list only 2010 lies below the
    // minimum of 2015; 2015 itself stays open.
    expect([locked(0), locked(1)]).toEqual([
      [false, false, false],
      [false, false, true],
    ]);
    // Only the maximum is picked, but the whole range is reported, with the minimum it already
    // had.
    pick(listIn(element, 1), '2020');
    expect(ranges).toEqual([{ min: '2015', max: '2020' }]);
    expect(element.textContent).not.toContain('Invalid Year Range');
    await set({ isValid: false });
    expect(element.textContent).toContain('Invalid Year Range');
  });
});
