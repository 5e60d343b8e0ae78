/*
 * Turns a moment into words for its distance from now and keeps them current. Each transform
 * replaces the timer of the one before; when it fires, the view is marked, and the next check
 * calls transform again, which sets the next timer. The wait grows with the age.
 */
import { ChangeDetectorRef, OnDestroy, Pipe, PipeTransform, inject } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';

const MINUTE = 60;
const HOUR = 3_600;
const DAY = 86_400;
const DAYS_OF_A_MONTH = 30.416;

/** The age of a moment in words, which goes on while it is shown. */
@Pipe({ name: 'timeAgo', pure: false })
export class TimeAgoPipe implements PipeTransform, OnDestroy {
  private readonly hostView = inject(ChangeDetectorRef);
  private readonly translation = inject(TranslationService);
  private timer?: ReturnType<typeof setTimeout>;

  transform(value: Date | string | number | null | undefined): string {
    // An impure pipe runs at every check of its view, so without this timers would pile up.
    clearTimeout(this.timer);
    // Null becomes NaN here because new Date(null) would be the start of 1970. The absolute value
    // words a future moment like a past one.
    const age = Math.abs(Date.now() - new Date(value ?? NaN).getTime());
    const seconds = Math.round(age / 1_000);
    this.timer = setTimeout(() => this.hostView.markForCheck(), refreshDelay(seconds));
    return this.describe(seconds);
  }

  ngOnDestroy(): void {
    clearTimeout(this.timer);
  }

  /**
   * Each unit is rounded from the one before, and the limits are tested in rising order. 23.5
   * hours are 1,410 minutes, rounded to 24 hours and so 'aDayAgo'; 37 hours give 1.54 days, thus
   * 'daysAgo' with 2.
   */
  private describe(seconds: number): string {
    if (Number.isNaN(seconds)) return '';
    if (seconds < MINUTE) return this.text('justNow');
    const minutes = Math.round(seconds / 60);
    if (minutes <= 60) return this.text('minutesAgo', { minutes });
    const hours = Math.round(minutes / 60);
    if (hours <= 23) return this.text('hoursAgo', { hours });
    if (hours <= 36) return this.text('aDayAgo');
    const days = Math.round(hours / 24);
    if (days <= 25) return this.text('daysAgo', { days });
    if (days <= 45) return this.text('aMonthAgo');
    if (days <= 345) return this.text('monthsAgo', { months: Math.round(days / DAYS_OF_A_MONTH) });
    if (days <= 545) return this.text('aYearAgo');
    return this.text('yearsAgo', { years: Math.round(days / 365) });
  }

  private text(unit: string, params?: Record<string, number>): string {
    return this.translation.translate(`timeAgoPipe.${unit}`, params);
  }
}

/** The older, the less often does the text change. */
function refreshDelay(seconds: number): number {
  // NaN fails each comparison below and would otherwise get the longest wait.
  if (Number.isNaN(seconds)) return 1_000;
  if (seconds < MINUTE) return 2_000;
  if (seconds < HOUR) return 30_000;
  return seconds < DAY ? 300_000 : 3_600_000;
}
