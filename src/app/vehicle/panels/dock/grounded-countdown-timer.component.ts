/*
 * Counts down to the expireDate of the open appraisal and shows the text for "expired" once time
 * is up. What the store emits takes two paths: hasExpired sets isExpired at once, and a change of
 * id or expireDate restarts the countdown. Its ticks feed timeLeft, from which timerDisplay builds
 * the text. The tick that reaches zero marks the stored appraisal and emits timerExpired, unless
 * isExpired was already set.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { logError } from '@app/core/session/http/errors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { parseDate, secondsBetween } from '@app/core/utils/dates';
import { joinNonEmpty } from '@app/core/utils/texts';
import { TimeRemaining, countdownFrom } from '@app/core/utils/time-remaining';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { APPRAISAL_STATUSES, GROUNDED_DURATION } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { EMPTY, distinctUntilChanged, map, switchMap } from 'rxjs';

export const GroundedTimerFlavor = { LIGHT: 'light', NORMAL: '' } as const;
export type GroundedTimerFlavor = (typeof GroundedTimerFlavor)[keyof typeof GroundedTimerFlavor];

/** How long the offer on the open appraisal stays valid. */
@Component({
  selector: 'grounded-countdown-timer',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    @if (isExpired()) {
      <translation t="expired" />
    } @else {
      <bront-icon name="timer" [fontSizePx]="isLight() ? 14 : 18" />
      {{ timerDisplay() }}
    }
  `,
  styleUrl: './grounded-countdown-timer.component.scss',
  host: { '[class.white-background]': 'isLight()', '[class.expired]': 'isExpired()' },
})
export class GroundedCountdownTimerComponent {
  readonly flavor = input(GroundedTimerFlavor.NORMAL, {
    transform: or<GroundedTimerFlavor>(GroundedTimerFlavor.NORMAL),
  });
  readonly useUnits = input(false, { transform: flag });
  readonly omitSeconds = input(false, { transform: flag });

  /**
   * Emitted when a running countdown reaches zero, not for an offer that was expired when opened.
   */
  readonly timerExpired = output();

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly timeLeft = signal<TimeRemaining | null>(null);
  protected readonly isExpired = signal(false);
  protected readonly isLight = computed(() => this.flavor() === GroundedTimerFlavor.LIGHT);
  protected readonly timerDisplay = computed(() => {
    const time = this.timeLeft();
    if (!time) return '';
    const [h, m, s] = this.useUnits() ? ['h', 'm', 's'] : ['', '', ''];
    // Days are folded into hours: 1 day and 6 hours give 30, so "30h:0m" with units and without
    // seconds. Numbers are not padded.
    const parts = [`${24 * time.days + time.hours}${h}`, `${time.minutes}${m}`];
    return joinNonEmpty(this.omitSeconds() ? parts : [...parts, `${time.seconds}${s}`], ':');
  });

  constructor() {
    const appraisal$ = this.appraisalStore.appraisal$.pipe(takeUntilDestroyed());
    // Subscribed before the countdown, because tick relies on isExpired being up to date:
    // otherwise an offer that had expired earlier would be marked and announced as if it had just
    // run out.
    appraisal$.subscribe((appraisal) => this.isExpired.set(hasExpired(appraisal)));
    // Edits that leave id and expireDate alone do not restart the countdown.
    appraisal$
      .pipe(
        map((appraisal) => ({ id: appraisal?.id, expireDate: appraisal?.expireDate })),
        distinctUntilChanged((a, b) => a.id === b.id && a.expireDate === b.expireDate),
        switchMap(({ expireDate }) => {
          // Clears the old time, so that an appraisal without a usable date does not show the
          // previous one's.
          this.timeLeft.set(null);
          return expireDate ? this.countDownTo(expireDate) : EMPTY;
        }),
      )
      .subscribe(({ timeRemaining }) => this.tick(timeRemaining));
  }

  /**
   * For an unreadable date it logs and returns EMPTY, which ends only the inner stream; the next
   * appraisal can still start a countdown.
   */
  private countDownTo(date: string) {
    if (parseDate(date)) return countdownFrom(secondsUntil(date));
    logError(new Error('initialSecondsRemaining is not a number'));
    return EMPTY;
  }

  private tick(timeRemaining: TimeRemaining): void {
    this.timeLeft.set(timeRemaining);
    // The check of isExpired keeps the store write and the event to one per expiry.
    if (timeRemaining.totalSeconds > 0 || this.isExpired()) return;
    this.isExpired.set(true);
    this.appraisalStore.setPartialAppraisal({ status: APPRAISAL_STATUSES.EXPIRED });
    this.timerExpired.emit();
  }
}

function hasExpired(appraisal: Appraisal | null): boolean {
  if (!appraisal) return false;
  const { status, expireDate, vehicle_grounded } = appraisal;
  if (status === APPRAISAL_STATUSES.EXPIRED) return true;
  // Strictly below zero, so an unreadable date, which counts as 0 seconds away, does not expire
  // the offer here.
  if (expireDate && secondsUntil(expireDate) < 0) return true;
  // GROUNDED_DURATION is added to seconds, so it has to be in seconds. Grounded 49 hours ago, with
  // a duration of 48 hours: -176400 + 172800 = -3600, which is expired.
  return !!vehicle_grounded && secondsUntil(vehicle_grounded) + GROUNDED_DURATION < 0;
}

/** Negative when it has passed; 0 for what is no date. */
const secondsUntil = (date: string): number => secondsBetween(date, new Date(), false);
