/*
 * Picks one of four icon files from a report status, for example 1 or '1' gives kestrin-bad.svg.
 */
import { Component, input } from '@angular/core';

const looks: Record<string, string> = { 0: 'good', 1: 'bad', 2: 'warning' };

/** How a vehicle's Kestrin report ended, for the rows of lists. */
@Component({
  selector: 'kestrin-list-icon',
  template: `
    <img
      alt=""
      height="15"
      width="15"
      [src]="'assets/images/corvask/kestrin-' + lookOf(kestrinStatus()) + '.svg'"
    />
  `,
  styles: `
    :host {
      display: inline-flex;
    }
  `,
})
export class KestrinListIconComponent {
  readonly kestrinStatus = input<number | string | null>();

  protected lookOf(status: number | string | null | undefined): string {
    // Turning the status into a string lets numbers and numeric strings share one table; null,
    // undefined and unlisted values end at 'none'.
    return looks[String(status)] ?? 'none';
  }
}
