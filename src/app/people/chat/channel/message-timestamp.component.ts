/*
 * Shows a moment as its age in words, with the exact time in the element's datetime attribute, and
 * nothing without a timestamp.
 */
import { Component, computed, input } from '@angular/core';
import { TimeAgoPipe } from './time-ago.pipe';

@Component({
  selector: 'message-timestamp',
  imports: [TimeAgoPipe],
  template: `
    @if (isoTime(); as time) {
      <time [attr.datetime]="time">{{ time | timeAgo }}</time>
    }
  `,
})
export class MessageTimestampComponent {
  readonly timestamp = input<Date | null>();

  /**
   * Throws a RangeError for an invalid Date, so the parent must pass a valid one or null.
   */
  protected readonly isoTime = computed(() => this.timestamp()?.toISOString());
}
