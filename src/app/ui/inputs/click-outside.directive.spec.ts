/*
 * Clicks three buttons in turn and reads how often the directive has reported: one inside the
 * element, one excluded by a selector, one beside it. The inside button removes itself and the
 * last one stops propagation, so neither the final state of the page nor bubbling can decide the
 * result.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { settled } from '@app/core/testing/settled';
import { ClickOutsideDirective } from './click-outside.directive';

@Component({
  imports: [ClickOutsideDirective],
  template: `
    <div clickOutsideExclude=".opener,.other" (clickOutside)="outside = outside + 1">
      <button class="inside" (click)="$any($event.target).remove()">x</button>
    </div>
    <button class="opener">x</button>
    <button class="outside" (click)="$event.stopPropagation()">x</button>
  `,
})
class HostComponent {
  outside = 0;
}

describe('clickOutside', () => {
  it('reports clicks beside the element only', async () => {
    const fixture = TestBed.createComponent(HostComponent);
    document.body.append(fixture.nativeElement);
    await fixture.whenStable();
    const click = async (selector: string) => {
      fixture.nativeElement.querySelector(selector).click();
      // The directive emits from a timeout, so the count is read only after a wait.
      await settled();
      return fixture.componentInstance.outside;
    };
    expect(await click('.inside')).toBe(0);
    expect(await click('.opener')).toBe(0);
    expect(await click('.outside')).toBe(1);
    fixture.destroy();
  });
});
