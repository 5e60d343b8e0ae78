/*
 * Runs the directive inside a small host component and presses one key per case in a field that
 * already holds text. The host passes its config through the binding, as a page would. A case
 * passes or fails by whether the directive cancels the keypress.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NumbersOnlyConfig, NumbersOnlyDirective } from './numbers-only.directive';

@Component({ imports: [NumbersOnlyDirective], template: '<input [numbersOnly]="config" />' })
class HostComponent {
  config: NumbersOnlyConfig | string = '';
}

describe('numbersOnly', () => {
  // Single quotes on purpose: the directive swaps them for double ones before it parses the text
  // as JSON.
  const positive = "{'positiveNumbersOnly': true}";

  it.each<[NumbersOnlyConfig | string, string, string, boolean]>([
    ['', '', 'x', true],
    [{ isActive: false, positiveNumbersOnly: true }, '', 'x', true],
    [{}, '', '-', true],
    [{}, '12', '-', false],
    [{}, '-', '5', true],
    [{}, '1', '.', false],
    [{}, '1', 'Enter', false],
    [positive, '', '0', true],
    [positive, '', '-', false],
  ])('with %j in "%s" the key %s passes: %s', (config, text, key, passes) => {
    // The config has to be set before the first detectChanges, because the directive reads it
    // once, in ngOnInit.
    const fixture = TestBed.createComponent(HostComponent);
    fixture.componentInstance.config = config;
    fixture.detectChanges();
    const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
    field.value = text;
    const press = new KeyboardEvent('keypress', { key, cancelable: true });
    // dispatchEvent answers false when a handler called preventDefault, which needs the event to
    // be cancelable.
    expect(field.dispatchEvent(press)).toBe(passes);
  });
});
