/*
 * Drives a range input through a small host and checks both what the directive shows and what it
 * emits. The host's record stays at 4.2 throughout, because nothing writes the emitted values
 * back, so each step rests on what the directive kept from the step before.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SliderDirective } from './slider.directive';

@Component({
  imports: [SliderDirective],
  template: `
    <input
      #grade="slider"
      type="range"
      min="1"
      max="5"
      step="0.1"
      [slider]="held()"
      (settled)="told.push($event)"
    />
    <output>{{ grade.shown() }}</output>
  `,
})
class HostComponent {
  readonly held = signal(4.2);
  readonly told: number[] = [];
}

it('a slider counts once it is let go, and never because the page was scrolled from it', async () => {
  const fixture = TestBed.createComponent(HostComponent);
  await fixture.whenStable();
  const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
  const slide = async (value: string, ...events: Event[]) => {
    field.value = value;
    // Assigning a value fires no event, so the input event is sent by hand, ahead of the others.
    for (const event of [new Event('input'), ...events]) field.dispatchEvent(event);
    await fixture.whenStable();
    return [field.value, fixture.nativeElement.querySelector('output').textContent];
  };
  const { told } = fixture.componentInstance;
  expect(await slide('2.4')).toEqual(['2.4', '2.4']);
  const scrolled = [new Event('pointercancel'), new Event('change')];
  // The cancel puts 4.2 back first, so the change event after it finds nothing new to count.
  expect(await slide('2.4', ...scrolled)).toEqual(['4.2', '4.2']);
  expect(told).toEqual([]);
  await slide('3', new Event('change'));
  // Back before the record has followed.
  await slide('4.2', new Event('change'));
  // The 4.2 is told although the host still holds 4.2: it is compared with the 3 that counted
  // last.
  expect(told).toEqual([3, 4.2]);
});
