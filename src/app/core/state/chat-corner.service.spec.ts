/*
 * Checks where the button finds its place among registered bars, and how long open sheets cover
 * it. The bars are detached elements with made-up rectangles. Registering one doesn't measure it,
 * so the tests send a resize event before they read `place()`.
 */
import { TestBed } from '@angular/core/testing';
import { ChatCornerService } from './chat-corner.service';

/** A bar across the window, by its distance from the lower edge. */
function bar(from: number, height: number, right = innerWidth): HTMLElement {
  const element = document.createElement('div');
  const bottom = innerHeight - from;
  element.getBoundingClientRect = () => new DOMRect(0, bottom - height, right, height);
  return element;
}

describe('ChatCornerService', () => {
  const setUp = () => TestBed.inject(ChatCornerService);

  // Two bars reach up to 48 + 93 = 141, and 15 more gives 156. A bar with room from 16 to 66
  // leaves a size of 50 - 4 = 46, centred at 18. Half below the window, the place would start at
  // -23, under the limit of -15, so the button goes above: 25 + 15 = 40.
  it.each([
    ['nothing', [], { bottom: 15, size: 60 }],
    ['a bar', [[bar(0, 60)]], { bottom: 75, size: 60 }],
    ['two bars', [[bar(0, 48)], [bar(48, 93)]], { bottom: 156, size: 60 }],
    ['a bar that ends before the corner', [[bar(0, 60, 500)]], { bottom: 15, size: 60 }],
    ['a list whose paging is further up', [[bar(300, 50), true]], { bottom: 15, size: 60 }],
    ['a bar with room', [[bar(16, 50), true]], { bottom: 18, size: 46 }],
    ['one with room, half below the window', [[bar(-25, 50), true]], { bottom: 40, size: 60 }],
    ['one with room below another', [[bar(0, 50), true], [bar(50, 60)]], { bottom: 2, size: 46 }],
    ['one with room under another', [[bar(0, 50), true], [bar(0, 60)]], { bottom: 75, size: 60 }],
  ] as [string, [HTMLElement, boolean?][], object][])(
    'leaves %s uncovered',
    (_name, bars, place) => {
      const corner = setUp();
      for (const [element, hasRoom] of bars) corner.keepClear(element, { hasRoom });
      dispatchEvent(new Event('resize'));
      expect(corner.place()).toMatchObject(place);
    },
  );

  it('comes down when a bar leaves', async () => {
    const corner = setUp();
    const leave = corner.keepClear(bar(0, 60));
    dispatchEvent(new Event('resize'));
    leave();
    // Leaving measures again only in the next animation frame, hence the wait.
    await vi.waitFor(() => expect(corner.place().bottom).toBe(15));
  });

  it('stays covered until the last sheet has closed', () => {
    const corner = setUp();
    const [closeFilters, closeActions] = [corner.cover(), corner.cover()];
    closeFilters();
    // Closing the same sheet twice must count once, or the other one would no longer cover the
    // button.
    closeFilters();
    expect(corner.isCovered()).toBe(true);
    closeActions();
    expect(corner.isCovered()).toBe(false);
  });
});
