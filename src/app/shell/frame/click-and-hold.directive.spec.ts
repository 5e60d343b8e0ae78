/*
 * Drives the directive through a test button with fake timers, counting how often its action runs
 * for clicks, long holds and an action that reports its end.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ClickAndHoldDirective } from './click-and-hold.directive';

@Component({
  selector: 'test-button',
  imports: [ClickAndHoldDirective],
  template: `<button [clickAndHold]="scroll">Down</button>`,
})
class ButtonComponent {
  left = Infinity;
  runs = 0;
  scroll = () => {
    this.runs++;
    // Answers false on the last permitted run; with Infinity it never does.
    return --this.left > 0;
  };
}

describe('clickAndHold', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  function setUp(left = Infinity) {
    const fixture = TestBed.createComponent(ButtonComponent);
    fixture.componentInstance.left = left;
    fixture.detectChanges();
    const button = (fixture.nativeElement as HTMLElement).querySelector('button');
    const send = (type: string) => button?.dispatchEvent(new Event(type, { bubbles: true }));
    return { component: fixture.componentInstance, send };
  }

  it('runs once for a click, each second while held, ten seconds at most, and again later', () => {
    const { component, send } = setUp();
    send('pointerdown');
    send('click');
    vi.advanceTimersByTime(5000);
    // The press runs the action at once, and the click stops the timer before its first tick.
    expect(component.runs).toBe(1);

    send('pointerdown');
    vi.advanceTimersByTime(20_000);
    // One run from before, one at the press and ten repetitions make 12, although 20 seconds pass.
    expect(component.runs).toBe(12);

    send('pointerdown');
    vi.advanceTimersByTime(1000);
    // A new press starts afresh: 12, one at once and one after a second.
    expect(component.runs).toBe(14);
  });

  it('ends when there is nothing more to do', () => {
    const { component, send } = setUp(3);
    send('pointerdown');
    vi.advanceTimersByTime(9000);
    expect(component.runs).toBe(3);
  });
});
