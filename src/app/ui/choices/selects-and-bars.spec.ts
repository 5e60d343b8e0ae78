import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { ColorPickerComponent } from './color-picker.component';
import { FloatingActionsBarComponent } from './floating-actions-bar.component';
import { MaskedSelectComponent } from './masked-select.component';

/**
 * Creates the component and gives it its first inputs before returning. The returned set applies
 * further inputs and waits until the view is stable, so the DOM can be read right after it.
 */
async function show<T>(component: Type<T>, inputs: Record<string, unknown>) {
  const fixture = TestBed.createComponent(component);
  const set = async (values: Record<string, unknown>) => {
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  };
  await set(inputs);
  return {
    set,
    element: fixture.nativeElement as HTMLElement,
    instance: fixture.componentInstance,
  };
}

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  // Answers any media query with no match, while the EventTarget still accepts listeners for
  // changes.
  vi.stubGlobal('matchMedia', () => Object.assign(new EventTarget(), { matches: false }));
});
afterEach(() => vi.unstubAllGlobals());

describe('masked-select', () => {
  it('shows the chosen label and reports texts', async () => {
    const { set, element, instance } = await show(MaskedSelectComponent, {
      options: [
        { value: 3, label: 'three' },
        { value: 7, label: 'seven' },
      ],
      selectedOption: '3',
    });
    const label = () => element.querySelector('.label')?.textContent;
    const list = element.querySelector('select') as HTMLSelectElement;
    // The text '3' has to find the option whose value is the number 3.
    expect([label(), list.value]).toEqual(['three', '3']);

    const reported: string[] = [];
    instance.onSelect.subscribe((value) => reported.push(value));
    list.value = '7';
    // Setting the value from code fires no event, so the change has to be dispatched by hand.
    list.dispatchEvent(new Event('change'));
    // No input changes here; the call only waits for the view to follow the pick.
    await set({});
    expect([label(), reported]).toEqual(['seven', ['7']]);

    // No option has the value 12, so the earlier pick gives way to an empty label and the blank
    // option, whose value is ''.
    await set({ selectedOption: 12 });
    expect([label(), list.value]).toEqual(['', '']);
  });
});

describe('color-picker', () => {
  it('rings the chosen colour and reports another one', async () => {
    const colors = [
      { id: 1, color: 'Unknown', hexcode: null },
      { id: 2, color: 'Red', hexcode: '#f00' },
    ];
    const { set, element, instance } = await show(ColorPickerComponent, {
      colors,
      selected: { id: 2, color: 'red' },
    });
    const reported: unknown[] = [];
    instance.colorSelected.subscribe(({ color }) => reported.push(color.id));
    const clickAll = () => element.querySelectorAll('button').forEach((button) => button.click());
    clickAll();
    // Colour 2 is chosen already and reports nothing, although its name is written 'red' in one
    // place and 'Red' in the other.
    expect(reported).toEqual([1]);
    expect(element.querySelector('.selected-color-container + .name')?.textContent).toBe('Red');
    expect(element.querySelectorAll('.question')).toHaveLength(1);
    await set({ readOnly: true });
    clickAll();
    // Still the one report from before: the read-only round adds none.
    expect(reported).toHaveLength(1);
  });
});

describe('floating-actions-bar', () => {
  it('counts and reports enabled actions only', async () => {
    const { set, element, instance } = await show(FloatingActionsBarComponent, {
      actions: [
        { id: 'cancel', label: 'cancel' },
        { id: 'save', label: 'save' },
      ],
      disabledActions: { save: true },
    });
    const clicked: unknown[] = [];
    instance.actionClicked.subscribe((id) => clicked.push(id));
    const clickAll = () =>
      element
        .querySelectorAll<HTMLElement>('[data-qa^=list-button]')
        .forEach((button) => button.click());
    const counts: unknown[] = [];
    // Null and 0 leave the count empty, 1 takes the singular label and 12 the plural.
    for (const numSelected of [null, 0, 1, 12]) {
      await set({ numSelected, singularLabel: 'row', pluralLabel: 'rows' });
      counts.push(element.querySelector('.num-selected')?.textContent.trim());
    }
    expect(counts).toEqual(['', '', '1 row', '12 rows']);
    clickAll();
    await set({ allActionsDisabled: true });
    clickAll();
    // One entry proves two rules: save was disabled by its id in the first round, and
    // allActionsDisabled silenced both buttons in the second.
    expect(clicked).toEqual(['cancel']);
    await set({ actions: [], emptyText: 'Not yours' });
    expect(element.querySelector('.action-buttons')?.textContent).toContain('Not yours');
  });
});
