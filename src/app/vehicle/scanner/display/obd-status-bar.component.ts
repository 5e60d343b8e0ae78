/*
 * Condenses the scan state into a bar with an icon, a sentence and, if wanted, the menu of codes.
 * Everything shown is computed from the one state signal, so the bar follows each change of it.
 * Icon and visibility are decided separately: a bar can appear without any colour, for instance
 * because a required scan is absent.
 */
import { Component, computed, inject, input } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateTimeDisplay } from '@app/core/utils/dates';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flagOr } from '@app/ui/input-transforms';
import { ObdStateService } from '../obd-state.service';
import type { ObdState } from '../describe-scan';
import { ObdMenuComponent } from './obd-menu.component';

/** Days for which an earlier scan of the vehicle is worth mentioning. */
const previousAppraisalCutoff = 14;

/** One line on the scan of the open appraisal. */
@Component({
  selector: 'obd-status-bar',
  imports: [BrontIconComponent, ObdMenuComponent, TranslatePipe],
  template: `
    @if (isShown()) {
      <div class="bar" data-qa="obd-status-bar">
        <bront-icon [class]="look().color" [fontSizePx]="20" [name]="look().icon" />
        <span class="text">
          @if (scan().lastScanDate) {
            {{ 'obd.statusbar.previousScanExists' | translate: params() }}
          }
          @if (scan().translationKey; as key) {
            {{ 'obd.statusbar.' + key | translate }}
          }
          {{ scan().resetKey | translate }}
        </span>
        @if (menu()) {
          <obd-menu />
        }
      </div>
    }
  `,
  styleUrl: './obd-status-bar.component.scss',
})
export class ObdStatusBarComponent extends BaseComponent {
  readonly menu = input(true, { transform: flagOr(true) });

  protected readonly scan = inject(ObdStateService).selectSignal((state) => state);
  protected readonly isShown = computed(() => {
    const { color, obdRequiredAndNoScans, lastScanDate } = this.scan();
    // Any one of three facts is enough: a colour, a required scan that is absent, or the date of
    // an earlier scan.
    return !!color || obdRequiredAndNoScans || !!lastScanDate;
  });
  /**
   * The 14 days only fill the sentence; no date is compared with them here. The template reads
   * these values only when lastScanDate is set.
   */
  protected readonly params = computed(() => ({
    configuredDays: previousAppraisalCutoff,
    formattedDate: dateTimeDisplay(this.scan().lastScanDate),
  }));
  protected readonly look = computed(() => lookOf(this.scan()));
}

function lookOf({ color, manualResetStringMatch }: ObdState) {
  // The check mark needs a green scan without a match for a manual reset. Green with such a match
  // falls through to the amber error icon.
  if (color === 'green' && !manualResetStringMatch) {
    return { icon: 'check_circle', color: 'green' } as const;
  }
  // Yellow is amber too. Any other colour, and no colour at all, gives red.
  const isMild = color === 'green' || color === 'yellow';
  return { icon: 'error', color: isMild ? 'amber' : 'red' } as const;
}
