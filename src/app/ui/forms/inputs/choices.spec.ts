/*
 * Draws each choice component by itself and clicks or types as a user would, then compares the
 * marks on the screen with what the outputs reported. Between the steps `set` plays the parent,
 * which may agree to a change, correct it or leave it unanswered. Much of the checking is about
 * that gap: some components show a change at once, others wait for the value. Ids are sometimes
 * sent back as texts or in another order, which must make no difference.
 */
import { OverlayContainer } from '@angular/cdk/overlay';
import { TestBed } from '@angular/core/testing';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { draw } from '@app/ui/testing/draw';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { AutocompleteMultiselectWithChipsComponent } from './autocomplete-multiselect-with-chips.component';
import { BlockRadioSelectComponent } from './block-radio-select.component';
import { ButtonRadioSelectComponent } from './button-radio-select.component';
import type { Choice } from './choice';
import { ColorSelectDropdownComponent } from './color-select-dropdown.component';
import { ColorSelectComponent } from './color-select.component';
import { MultiSelectCheckboxesComponent } from './multi-select-checkboxes.component';
import { MultiSelectInputComponent } from './multi-select-input.component';

/**
 * `labelled(1, 2)` gives the labels 'l1' and 'l2', while the ids stay numbers; the tests rely on
 * that kind in the reports.
 */
const labelled = (...ids: (string | number)[]) => ids.map((id) => ({ id, label: `l${id}` }));

/**
 * The array goes on filling while the output emits, so it has to be made before the clicks and
 * compared after them.
 */
function collect<T>(output: { subscribe(callback: (value: T) => void): unknown }): T[] {
  const values: T[] = [];
  output.subscribe((value) => values.push(value));
  return values;
}

beforeEach(() => {
  // No translations are loaded, so keys such as 'selectAll' appear on the screen as they are.
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
});

describe('multi-select-input', () => {
  async function open(inputs: Record<string, unknown>) {
    const drawn = await draw(MultiSelectInputComponent, { choices: labelled(1, 2, 3), ...inputs });
    // The panel is drawn in the overlay container, outside the element of the component, so its
    // entries are looked up there.
    const overlay = TestBed.inject(OverlayContainer).getContainerElement();
    drawn.element.querySelector<HTMLElement>('.mat-mdc-select-trigger')?.click();
    await drawn.fixture.whenStable();
    // Looked up anew at each call, since the entries may be drawn again after an input has
    // changed.
    const entries = () => [...overlay.querySelectorAll('mat-option')] as HTMLElement[];
    const ticked = () =>
      entries().flatMap((entry) =>
        entry.getAttribute('aria-selected') === 'true' ? [entry.textContent?.trim()] : [],
      );
    const click = (text: string) =>
      entries()
        .find((entry) => entry.textContent?.trim() === text)
        ?.click();
    return { ...drawn, ticked, click, changes: collect(drawn.component.onChange) };
  }

  it('ticks and unticks all by one entry', async () => {
    const { click, changes, set, ticked } = await open({ hasSelectAll: true, value: [] });
    click('selectAll');
    // The parent agrees with texts in another order, and all three numbers must still be ticked.
    await set({ value: ['3', '1', '2'] });
    expect(ticked()).toEqual(['selectAll', 'l1', 'l2', 'l3']);
    click('l2');
    await set({ value: [1, 2, 3] });
    click('selectAll');
    // From all three, the click on l2 leaves 1 and 3. The parent then restores the full list, so
    // the last click on 'selectAll' unticks everything.
    expect(changes).toEqual([[1, 2, 3], [1, 3], []]);
  });

  it('shows the labels of what is picked, and goes back when the parent corrects a change', async () => {
    const { element, click, set, ticked } = await open({ value: [3, 1, 9] });
    // The labels follow the order of the value, not that of the list, and 9 has no choice and so
    // no label.
    expect(element.querySelector('mat-select-trigger')?.textContent?.trim()).toBe('l3, l1');
    click('l2');
    // The user has just added 2, but the parent answers with 1 alone, so both 2 and 3 must lose
    // their ticks.
    await set({ value: [1] });
    expect(ticked()).toEqual(['l1']);
  });

  it('answers a press that came before there was anything to choose', async () => {
    // `open` has already clicked the trigger while the list was empty; the entries have to appear
    // without a second click.
    const { set, ticked } = await open({ choices: [], value: [1] });
    await set({ choices: labelled(1) });
    expect(ticked()).toEqual(['l1']);
  });
});

describe('multi-select-checkboxes', () => {
  it('reports each list at once, but shows all as selected only when the parent agrees', async () => {
    const { element, component, set, fixture } = await draw(MultiSelectCheckboxesComponent, {
      choices: labelled(1, 2),
      value: [1],
      hasSelectAll: true,
      mutuallyExclusiveValuesById: { 2: [1] },
    });
    const changes = collect(component.onChange);
    const boxes = () => [...element.querySelectorAll<HTMLElement>('[role=checkbox]')];
    const checked = () => boxes().map((box) => box.ariaChecked === 'true');

    boxes()[2]?.click();
    await fixture.whenStable();
    // Box 0 is the one for all, followed by 1 and 2. Both choices are ticked at once, but box 0
    // waits, as the parent's value is still [1].
    expect([checked(), changes]).toEqual([[false, true, true], [[1, 2]]]);

    await set({ value: ['1', '2'] });
    expect(checked()).toEqual([true, true, true]);
    // 2 is picked and excludes 1, so a click on 1 reports nothing and the count stays at one.
    boxes()[1]?.click();
    expect(changes).toHaveLength(1);
    boxes()[0]?.click();
    expect(changes.at(-1)).toEqual([]);
  });

  it('says why there is nothing to choose', async () => {
    const { element, set } = await draw(MultiSelectCheckboxesComponent, { choicesLoading: true });
    const shown = [element.textContent?.trim()];
    // The inputs add up from step to step: a null message shows nothing, and the missing
    // dependency then brings its own text although that null still stands.
    for (const inputs of [
      { choicesLoading: false },
      { noChoicesMessage: null },
      { dependenciesSatisfied: false, missingDependenciesMessage: 'choose a year first' },
    ]) {
      await set(inputs);
      shown.push(element.textContent?.trim());
    }
    const nothing = 'multiSelectCheckboxes.noChoicesMessage.default';
    expect(shown).toEqual(['', nothing, '', 'choose a year first']);
  });
});

describe('autocomplete-multiselect-with-chips', () => {
  async function open(inputs: Record<string, unknown>) {
    const drawn = await draw(AutocompleteMultiselectWithChipsComponent, inputs);
    const field = drawn.element.querySelector('input') as HTMLInputElement;
    const press = async (text: string, key: string) => {
      field.value = text;
      field.dispatchEvent(new InputEvent('input', { bubbles: true }));
      // Without `cancelable`, `preventDefault` would have no effect and `press` would return false
      // every time.
      const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
      field.dispatchEvent(event);
      await drawn.fixture.whenStable();
      return event.defaultPrevented;
    };
    const chips = () =>
      [...drawn.element.querySelectorAll('filter-tag')].map((chip) => chip.textContent?.trim());
    const changes = collect<Choice[]>(drawn.component.onChange);
    return { ...drawn, field, press, chips, changes };
  }

  it('takes typed addresses, with blanks after the commas, and says what is none', async () => {
    const { press, chips, changes, element, field, fixture } = await open({ isEmailField: true });
    await press('a@x.com, "Lee, Bo" <b@x.com>;nobody a@x.com', 'Enter');
    expect([chips(), changes.length, field.value]).toEqual([['a@x.com', 'b@x.com'], 1, 'nobody']);
    field.dispatchEvent(new Event('blur'));
    await fixture.whenStable();
    expect(element.querySelector('field-refusal')?.textContent).toContain('Pattern.NoEmail');
    expect(field.value).toBe('nobody');
    expect(await press('c@x.com', ',')).toBe(true);
    // 'half' is no address, so the comma is let through as a character.
    expect(await press('half', ',')).toBe(false);
    expect(chips()).toEqual(['a@x.com', 'b@x.com', 'c@x.com']);
  });

  it('lets Tab move on unless it ends an entry', async () => {
    const choices = [{ id: 'ann@x.com', label: 'Ann' }];
    const { press, chips, changes } = await open({
      choices,
      createNewEmailChoiceOnTabOrEnter: true,
    });
    // In turn: nothing typed, a listed address, a new one, and the same one again. Only the middle
    // two make a chip and hold Tab back.
    const isKept = [
      await press('', 'Tab'),
      await press('ann@x.com', 'Tab'),
      await press('new@x.com', 'Tab'),
      await press('new@x.com', 'Tab'),
    ];
    expect([isKept, chips()]).toEqual([
      [false, true, true, false],
      ['Ann', 'new@x.com'],
    ]);
    // Index 1 is the typed address; Ann came from the list and carries no such data.
    expect(changes.at(-1)?.[1]?.data).toMatchObject({ choiceType: 'NEW_EMAIL' });
  });

  it('sends the selection only after a yes', async () => {
    const answers = [false, true];
    // Has to come before `open`, because providers can't be overridden once the injector exists.
    TestBed.overrideProvider(ConfirmService, {
      useValue: { confirmViaModal: () => of(answers.shift()) },
    });
    const { element, component, chips, fixture } = await open({
      values: [7],
      hasSubmitButton: true,
      submitConfirmConfig: { data: { title: 'sure?' } },
    });
    const sent = collect(component.onSubmit);
    const send = async () => {
      element.querySelector<HTMLElement>('pill-button button')?.click();
      await fixture.whenStable();
    };
    await send();
    // After a no, the chip stays and nothing is sent.
    expect([chips(), sent.length]).toEqual([['7'], 0]);
    await send();
    expect([chips(), sent]).toEqual([[], [[{ id: 7, label: '7', data: null }]]]);
    // The answers are used up by now; an undefined one would count as a no, so the number sent
    // stays at one.
    await send();
    expect(sent).toHaveLength(1);
  });
});

it('block-radio-select reports by the kind of its ids and waits for the parent', async () => {
  const { element, component, set } = await draw(BlockRadioSelectComponent, {
    choices: labelled(1, 2, 3),
    value: 2,
  });
  // Ids that are texts come out of `onChange`, numbers out of `onValueChange`.
  const [texts, others] = [collect(component.onChange), collect(component.onValueChange)];
  const radios = () => [...element.querySelectorAll<HTMLInputElement>('input')];
  const checked = () => radios().map((radio) => radio.checked);
  radios()[2]?.click();
  // The browser has marked 3, but the value is still 2, so the mark must be back there.
  expect(checked()).toEqual([false, true, false]);
  await set({ value: 3 });
  expect(checked()).toEqual([false, false, true]);
  await set({ choices: labelled('a', 'b') });
  radios()[0]?.click();
  await set({ disabled: true });
  radios()[1]?.click();
  // The click on 'b' is in neither list, because the radios were disabled by then.
  expect([texts, others]).toEqual([['a'], [3]]);
});

it('button-radio-select tells screen readers which button is chosen', async () => {
  const inputs = { choices: labelled(1, 2), value: 2 };
  const { element } = await draw(ButtonRadioSelectComponent, inputs);
  const buttons = [...element.querySelectorAll('button')];
  expect(buttons.map((button) => button.ariaPressed)).toEqual(['false', 'true']);
});

describe('colours', () => {
  const colors = labelled('#000', '#fff') as { id: string; label: string }[];

  it('are added at the end and taken away by a second click', async () => {
    const { element, component, set, fixture } = await draw(ColorSelectComponent, {
      choices: colors,
      value: ['#fff'],
    });
    const changes = collect(component.onChange);
    const click = async (index: number) => {
      element.querySelectorAll('button')[index]?.click();
      await fixture.whenStable();
    };
    await click(0);
    await click(1);
    await set({ disabled: true });
    await click(1);
    // The first click puts '#000' behind '#fff', and the second takes '#fff' away. The parent
    // never answers, so the second report builds on the first. The click after disabling adds
    // nothing.
    expect(changes).toEqual([['#fff', '#000'], ['#000']]);
  });

  it('stay in the value when the list no longer has them; removing one keeps the panel open', async () => {
    const { element, component, fixture } = await draw(ColorSelectDropdownComponent, {
      choices: colors,
      selectedColors: ['#123', '#000'],
      isOpen: true,
    });
    // Clicks inside a detached element never reach the document, so the panel must be in the page
    // for a click within it to be told from one outside.
    document.body.append(element);
    const changes = collect(component.onSelectedValuesChanged);
    const requests = collect(component.onOpenStatusChanged);
    const settle = () => new Promise((resolve) => setTimeout(resolve, 5));
    element.querySelector<HTMLElement>('.color-select-selected-icon')?.click();
    await settle();
    // The icon removed '#000', while '#123', which the list doesn't know, stays in the value. No
    // request to close was made.
    expect([changes, requests]).toEqual([[['#123']], []]);
    // This click is outside the panel, so now a request to close has to come.
    document.body.click();
    await settle();
    expect(requests).toEqual([false]);
    fixture.destroy();
  });
});
