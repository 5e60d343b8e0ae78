/*
 * Checks the toggle controls by clicking their real buttons and collecting what they emit. Each
 * test calls show once, which sets up the testing module, creates the component and applies the
 * first inputs. Later inputs go through set, which waits for the view before the next check.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { ToggleButtonsComponent } from './toggle-buttons.component';
import { ToggleSwitchComponent } from './toggle-switch.component';
import { YesNoToggleButtonsComponent } from './yes-no-toggle-buttons.component';

async function show<T>(component: Type<T>, inputs: Record<string, unknown>) {
  // Must run before the component is created, as TestBed refuses to be configured once it is in
  // use.
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(component);
  const set = async (values: Record<string, unknown>) => {
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  };
  await set(inputs);
  const element: HTMLElement = fixture.nativeElement;
  // Queries anew at each call, so that buttons rendered later are found too.
  const buttons = () => [...element.querySelectorAll('button')];
  return { set, element, buttons, instance: fixture.componentInstance };
}

describe('toggle-buttons', () => {
  it('selects by value and reports clicks', async () => {
    const { set, buttons, instance, element } = await show(ToggleButtonsComponent, {
      options: [
        { id: '1', label: 'a' },
        { id: '2', label: 'b' },
      ],
      value: 1,
      counts: { 1: 0, 2: 7 },
    });
    const reported: unknown[] = [];
    instance.onValueChange.subscribe((id) => reported.push(id));
    const clickAll = () => buttons().forEach((button) => button.click());

    expect(buttons().map((button) => [button.className, button.dataset['qa']])).toEqual([
      ['active', 'toggle-button-1'],
      ['inactive', 'toggle-button-2'],
    ]);
    // Only the count of 7 gets a badge; the count of 0 gets none.
    expect(element.querySelectorAll('notification-badge')).toHaveLength(1);
    clickAll();
    // Button '1' is active and cannot be deselected yet, so only '2' reports.
    expect(reported).toEqual(['2']);

    await set({ canDeselect: true });
    clickAll();
    // The value is still 1, since the test never stores a report. Button '1' therefore clears with
    // null, and '2' reports its id again.
    expect(reported).toEqual(['2', null, '2']);

    await set({ disabled: true });
    clickAll();
    expect(reported).toHaveLength(3);
  });
});

describe('yes-no-toggle-buttons', () => {
  it('translates between truth values and options', async () => {
    const { set, buttons, instance } = await show(YesNoToggleButtonsComponent, {
      canDeselect: true,
    });
    const selected = () => buttons().map((button) => button.classList.contains('active'));
    const shown: unknown[] = [];
    // True selects yes and the text '0' selects no, while 2 and null select neither.
    for (const value of [true, '0', 2, null]) {
      await set({ value });
      shown.push(selected());
    }
    expect(shown).toEqual([
      [true, false],
      [false, true],
      [false, false],
      [false, false],
    ]);

    const reported: unknown[] = [];
    instance.onValueChange.subscribe((value) => reported.push(value));
    await set({ value: false });
    buttons().forEach((button) => button.click());
    // With false shown, yes is inactive and reports true; no is the active button and clears with
    // null.
    expect(reported).toEqual([true, null]);
  });
});

describe('toggle-switch', () => {
  it('moves at once and follows its value', async () => {
    const { set, buttons, instance } = await show(ToggleSwitchComponent, { value: false });
    const reported: boolean[] = [];
    instance.onChange.subscribe((isOn) => reported.push(isOn));
    const isOn = () => buttons()[0]?.getAttribute('aria-checked');
    buttons()[0]?.click();
    await set({});
    expect([reported, isOn()]).toEqual([[true], 'true']);
    // The input was false throughout the click, so it has to pass through true before a new false
    // counts as a change.
    await set({ value: true });
    await set({ value: false, disabled: true });
    buttons()[0]?.click();
    // The reports still hold only the first click, as the disabled switch ignored the second.
    expect([reported, isOn()]).toEqual([[true], 'false']);
  });
});
