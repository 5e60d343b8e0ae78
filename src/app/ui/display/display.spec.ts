/*
 * Checks the display components through what they draw and emit. Most tests draw a component with
 * some inputs, click or change inputs, and compare texts, classes or collected events with a table
 * of cases. The tabs need a host component, since their content is projected, and the loading bars
 * are judged by the service they share.
 */
import { Component, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { draw } from '../testing/draw';
import { CountdownTimerComponent } from './countdown-timer.component';
import { DottedNavigationControlsComponent } from './dotted-navigation-controls.component';
import { FormattedPriceComponent } from './formatted-price.component';
import { HtmlIframeComponent } from './html-iframe.component';
import { LoadingBarComponent } from './loading-bar.component';
import { LoadingBarService } from './loading-bar.service';
import { NotificationBadgeComponent } from './notification-badge.component';
import { SimpleHorizontalTabsComponent } from './simple-horizontal-tabs.component';
import { TabComponent } from './tab.component';
import { TabsComponent } from './tabs.component';

beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

describe('dotted-navigation-controls', () => {
  // Each case gives inputs, the moves reported when every arrow drawn is clicked once, and the
  // number of dots. The next arrow reports nothing on the last step, even with
  // `nextAlwaysVisible`, whereas `previousAlwaysVisible` lets the previous one report on the
  // first.
  it.each([
    [{ currentStepIndex: 0 }, 'next', 3],
    [{ currentStepIndex: 0, previousAlwaysVisible: true }, 'previous next', 3],
    [{ currentStepIndex: 1 }, 'previous next', 3],
    [{ currentStepIndex: 2, nextAlwaysVisible: true }, 'previous', 3],
    [{ currentStepIndex: 0, hasNextButton: false }, '', 3],
    [{ currentStepIndex: 0, totalSteps: 1 }, '', 0],
  ])('with %j moves %s', async (inputs, moves, dots) => {
    // The spread comes last, so that a case can replace the total of 3, as the one with a single
    // step does.
    const { component, element } = await draw(DottedNavigationControlsComponent, {
      totalSteps: 3,
      ...inputs,
    });
    const moved: string[] = [];
    component.onPrevious.subscribe(() => moved.push('previous'));
    component.onNext.subscribe(() => moved.push('next'));
    // No new index is given between the clicks, so both arrows act from the same step.
    element.querySelectorAll('button').forEach((arrow) => arrow.click());
    expect(moved.join(' ')).toBe(moves);
    expect(element.querySelectorAll('.dots bront-icon')).toHaveLength(dots);
  });
});

describe('simple-horizontal-tabs', () => {
  // Tab 2 is selected and both tabs are clicked in turn. With `onlyEmitOnChange` just 1 is
  // reported, because nobody hands the new selection back and 2 still counts as selected.
  it.each([
    [{}, [1, 2]],
    [{ onlyEmitOnChange: true }, [1]],
    [{ disabled: true }, []],
  ])('with %j reports %j, and knows 2 as "2"', async (inputs, reported) => {
    const { component, element } = await draw(SimpleHorizontalTabsComponent, {
      tabs: [
        { id: 1, label: 'a' },
        { id: 2, label: 'b' },
      ],
      selectedTab: '2',
      ...inputs,
    });
    const ids: unknown[] = [];
    component.tabSelected.subscribe((id) => ids.push(id));
    element.querySelectorAll('button').forEach((tab) => tab.click());
    expect(ids).toEqual(reported);
    expect(element.querySelector('.selected')?.textContent).toBe('b');
  });
});

/**
 * The second tab comes first on the screen, so a component that ignored `selectedIndex` would fail
 * at once.
 */
@Component({
  imports: [TabComponent, TabsComponent],
  template: `
    <tabs [selectedIndex]="index" [readOnly]="readOnly">
      <tab title="a" (onSelect)="chosen.push('a')">A</tab>
      <tab title="b" (onSelect)="chosen.push('b')">B</tab>
    </tabs>
  `,
})
class TabsHostComponent {
  readonly tabs = viewChild.required(TabsComponent);
  index = 1;
  readOnly = false;
  chosen: string[] = [];
}

describe('tabs', () => {
  const paneOf = (element: HTMLElement) =>
    element.querySelector('.pane:not(.hidden)')?.textContent?.trim();

  it('shows the tab at the first index, then those that the user or the screen chooses', async () => {
    const { component, element, fixture } = await draw(TabsHostComponent);
    expect(paneOf(element)).toBe('B');
    element.querySelector<HTMLElement>('[role=tab]')?.click();
    await fixture.whenStable();
    expect([paneOf(element), component.chosen]).toEqual(['A', ['a']]);
    component.tabs().selectTabIndex(1);
    await fixture.whenStable();
    // `chosen` still holds only the click: neither the first index nor `selectTabIndex` sets off
    // `onSelect`.
    expect([paneOf(element), component.chosen]).toEqual(['B', ['a']]);
  });
});

describe('loading-bar', () => {
  it('runs until every bar that started it is done or gone', async () => {
    const progress = TestBed.inject(LoadingBarService);
    const first = await draw(LoadingBarComponent, { isLoading: true });
    const second = await draw(LoadingBarComponent, { isLoading: true });
    // A bar that never started anything must not stop the others.
    await draw(LoadingBarComponent, { isLoading: false });
    await first.set({ isLoading: false });
    expect(progress.isRunning()).toBe(true);
    // Destroyed while still loading, it has to give up its share, or the service would run on for
    // good.
    second.fixture.destroy();
    expect(progress.isRunning()).toBe(false);
  });
});

describe('countdown-timer', () => {
  afterEach(() => vi.useRealTimers());

  it('starts anew with each date, even one that leaves as many seconds as before', async () => {
    // Only `Date` is faked. Real timers keep running, as the wait in `text` depends on them.
    vi.useFakeTimers({ now: new Date('2026-01-01T12:00:00Z'), toFake: ['Date'] });
    const { element, fixture, set } = await draw(CountdownTimerComponent, {
      expirationDate: '2026-01-01T12:01:30Z',
    });
    // Gives the countdown a moment to emit, then waits until the change is drawn.
    const text = async () => {
      await new Promise((resolve) => setTimeout(resolve, 5));
      await fixture.whenStable();
      return element.textContent?.trim();
    };
    expect(await text()).toBe('1m 30s');
    vi.setSystemTime(new Date('2026-01-01T12:01:00Z'));
    // From 12:01:00 to 12:02:30 it is 90 seconds, as it was from 12:00:00 to 12:01:30.
    await set({ expirationDate: '2026-01-01T12:02:30Z' });
    expect(await text()).toBe('1m 30s');
    // Zero is a given number and takes precedence over a date; a check for truthiness would fall
    // back to the date.
    await set({ initialSecondsRemaining: 0 });
    expect(await text()).toBe('0m 0s');
  });
});

describe('small marks', () => {
  // A value of 0 is shown unless `displayForZero` is off, while a missing value shows nothing.
  it.each([
    [{ value: 5 }, '5'],
    [{ value: 0 }, '0'],
    [{ value: 0, displayForZero: false }, ''],
    [{}, ''],
  ])('notification-badge shows %j as "%s"', async (inputs, text) => {
    const { element } = await draw(NotificationBadgeComponent, inputs);
    expect(element.textContent?.trim()).toBe(text);
  });

  // The sign stands before the currency symbol, and zero has none. Text and class list are
  // compared whole, so a null price must leave no stray space or class.
  it.each([
    [{ price: 1500 }, '+$1,500', 'positive'],
    [{ price: -1500 }, '-$1,500', 'negative'],
    [{ price: 0 }, '$0', 'zero'],
    [{ price: 0, zeroIsBad: true }, '$0', 'zero bad'],
    [{ price: null }, '', ''],
  ])('formatted-price shows %j as "%s" (%s)', async (inputs, text, classes) => {
    const { element } = await draw(FormattedPriceComponent, inputs);
    expect([element.textContent, element.className]).toEqual([text, classes]);
  });

  it('html-iframe keeps its document for null, and locks it in', async () => {
    const { element, set } = await draw(HtmlIframeComponent, { html: '<p>a</p>' });
    await set({ html: null });
    const frame = element.querySelector('iframe')!;
    // Has to be in place before the load event, which lets the component post its document.
    const shown = vi.spyOn(frame.contentWindow!, 'postMessage');
    frame.dispatchEvent(new Event('load'));
    // Changes no input; it only lets pending work finish before the check.
    await set({});
    // Without `allow-same-origin` the frame has an opaque origin, which can't be named as a
    // target, hence the `*`.
    expect(shown).toHaveBeenCalledExactlyOnceWith('<p>a</p>', '*');
    expect(frame.getAttribute('sandbox')).not.toContain('allow-same-origin');
  });
});
