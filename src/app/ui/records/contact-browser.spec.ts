/*
 * Draws three components one at a time and checks them from outside, by the elements they show and
 * the outputs they send. The container is tried at several window widths and input combinations,
 * the row with two clicks, the search field with typing on a faked clock. Inputs change through
 * the `set` that `draw` returns, and it is awaited before the page is looked at again.
 */
import { TestBed } from '@angular/core/testing';
import { WindowService } from '@app/core/state/window.service';
import { draw } from '@app/ui/testing/draw';
import { provideTranslateService } from '@ngx-translate/core';
import { ContactBrowserContainerComponent } from './contact-browser-container.component';
import { ContactBrowserRowComponent } from './contact-browser-row.component';
import { ContactBrowserSearchComponent } from './contact-browser-search.component';

/**
 * Assigning `innerWidth` fires no resize event, so the service is made to measure again by hand.
 * Nothing puts the old width back, so a test that depends on it has to set its own.
 */
function setWidth(width: number): void {
  window.innerWidth = width;
  TestBed.inject(WindowService).updateDimensions();
}

beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));
afterEach(() => vi.useRealTimers());

describe('contact-browser-container', () => {
  const actions = [{ id: 'delete', label: 'Delete' }];
  const tabChoices = [{ id: 'a', label: 'A' }];

  it('shows both panels on a desk and the named one elsewhere', async () => {
    // Width, named view, panels expected. 1024 and 1023 stand on either side of the switch: at
    // 1024 both panels show with no view named, one pixel less and the name decides.
    const cases: [number, string | null, string[]][] = [
      [1024, null, ['browser', 'detail']],
      [1023, 'detail', ['detail']],
      [1023, 'browser', ['browser']],
      [390, null, []],
    ];
    const { element, set } = await draw(ContactBrowserContainerComponent);
    for (const [width, currentMobileView, expected] of cases) {
      setWidth(width);
      await set({ currentMobileView });
      const shown = ['browser', 'detail'].filter((panel) => element.querySelector(`.${panel}`));
      expect(shown, `${width} ${currentMobileView}`).toEqual(expected);
    }
  });

  it('covers what must not be used, and offers the actions when there is something to do', async () => {
    setWidth(1200);
    const { element, set } = await draw(ContactBrowserContainerComponent, { actions, tabChoices });
    const look = () => ({
      bar: !!element.querySelector('floating-actions-bar'),
      close: !!element.querySelector('.close-button'),
      listCovered: !!element.querySelector('.browser overlay'),
      detailCovered: !!element.querySelector('.detail overlay'),
    });
    const none = { bar: false, close: false, listCovered: false, detailCovered: false };
    expect(look()).toEqual(none);
    await set({ numChecked: 2 });
    expect(look()).toEqual({ ...none, bar: true, close: true, detailCovered: true });
    await set({ numChecked: 0, isEditingSelectedItem: true });
    expect(look()).toEqual({ ...none, bar: true, listCovered: true });
    await set({ forceHideActionsBar: true });
    expect(look().bar).toBe(false);
  });
});

it('tells a tick in a row from a click on it', async () => {
  const { component, element } = await draw(ContactBrowserRowComponent, { lineOneText: 'Ann' });
  const heard: unknown[] = [];
  component.onRowClick.subscribe(() => heard.push('row'));
  component.isCheckedChanged.subscribe((isChecked) => heard.push(isChecked));
  element.querySelector<HTMLElement>('[role=checkbox]')?.click();
  element.querySelector<HTMLElement>('.body')?.click();
  // Two clicks, two entries. A tick that also counted as a click on the row would put another
  // 'row' between them.
  expect(heard).toEqual([true, 'row']);
});

it('reports a term once, when the typing has paused', async () => {
  const { component, element } = await draw(ContactBrowserSearchComponent);
  vi.useFakeTimers();
  const terms: string[] = [];
  component.termChanged.subscribe((term) => terms.push(term));
  const field = element.querySelector('input');
  for (const text of ['a', 'an']) {
    if (field) field.value = text;
    field?.dispatchEvent(new Event('input', { bubbles: true }));
    vi.advanceTimersByTime(100);
  }
  // 'a' comes at 0 ms and 'an' at 100, so at 200 the last key is only 100 ms old and nothing is
  // reported. At 300 the pause has lasted 200 ms and the last term comes alone.
  expect(terms).toEqual([]);
  vi.advanceTimersByTime(100);
  expect(terms).toEqual(['an']);
});
