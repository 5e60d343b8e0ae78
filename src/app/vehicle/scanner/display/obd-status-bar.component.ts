import { Component, computed, inject, input } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateTimeDisplay } from '@app/core/utils/dates';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flagOr } from '@app/ui/input-transforms';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { CorvaskStateService } from '../corvask-state.service';
import { obdMessageKey } from '../obd-message-key';
import { ObdMessageStateService } from '../obd-message-state.service';
import { ObdStateService } from '../obd-state.service';
import type { ObdState } from '../types';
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
          {{ 'obd.statusbar.' + messageKey() | translate: params() }}
          @if (message().resetKey; as resetKey) {
            {{ resetKey | translate }}
          }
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

  private readonly scan = inject(ObdStateService).selectSignal((state) => state);
  private readonly appraisal = inject(AppraisalStore).selectSignal(({ appraisal }) => appraisal);
  private readonly mode = inject(DisclosuresStore).selectSignal(({ mode }) => mode);
  private readonly readOnly = inject(AppraisalReadOnlyService).selectSignal((state) => state);
  private readonly report = inject(CorvaskStateService).selectSignal((state) => state);
  private readonly user = inject(VexaService).currentUser;
  protected readonly message = inject(ObdMessageStateService).selectSignal((state) => state);

  protected readonly isShown = computed(() => {
    const { color, obdRequiredAndNoScans, lastScanDate } = this.scan();
    return !!color || obdRequiredAndNoScans || !!lastScanDate;
  });
  /** On reports nobody follows the scans, so the bar finds the words itself. */
  protected readonly messageKey = computed(
    () =>
      this.message().translationKey ??
      obdMessageKey({
        appraisal: this.appraisal() ?? {},
        user: this.user(),
        isDetail: this.mode().isDetail,
        isReadOnly: this.readOnly().isReadOnly,
        reportColor: this.report().response?.color,
      }),
  );
  protected readonly params = computed(() => ({
    configuredDays: previousAppraisalCutoff,
    formattedDate: dateTimeDisplay(this.scan().lastScanDate),
  }));
  protected readonly look = computed(() => lookOf(this.scan()));
}

function lookOf({ color, manualResetStringMatch }: ObdState) {
  if (color === 'green' && !manualResetStringMatch) {
    return { icon: 'check_circle', color: 'green' } as const;
  }
  const isMild = color === 'green' || color === 'yellow';
  return { icon: 'error', color: isMild ? 'amber' : 'red' } as const;
}
