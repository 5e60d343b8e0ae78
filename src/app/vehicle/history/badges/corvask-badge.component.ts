/*
 * Turns a scan report into a coloured icon button. The report comes from the parent through
 * `corvaskState` or else from the shared scanner state, which the badge asks to be filled when it
 * starts. Its colour picks the icon, its HTML picks the tooltip, and a click leads to the report
 * or to the setup info.
 */
import { Component, OnInit, computed, inject, input } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { CorvaskStateService } from '@app/vehicle/scanner/corvask-state.service';
import type { CorvaskReportState } from '@app/vehicle/scanner/types';

/**
 * A colour without an entry here, or a missing response, gives undefined, and the template then
 * draws no button. 'red' leads to `kestrin-bad.svg`.
 */
const looks: Record<string, string> = {
  gray: 'none',
  green: 'good',
  yellow: 'warning',
  red: 'bad',
};

/** What the vehicle's last scan found. */
@Component({
  selector: 'corvask-badge',
  imports: [MatTooltip, TranslatePipe],
  template: `
    @if (look(); as name) {
      <button
        type="button"
        matTooltipPosition="above"
        matTooltipClass="actions-bar-tooltip"
        [matTooltip]="text() | translate"
        [attr.aria-label]="text() | translate"
        (click)="openReport()"
      >
        <img alt="" [src]="'assets/images/corvask/kestrin-' + name + '.svg'" />
      </button>
    }
  `,
  styleUrl: './badge.scss',
  host: { '[class.report-available]': 'reportAvailable()' },
})
export class CorvaskBadgeComponent implements OnInit {
  readonly vin = input<string | null>();
  readonly clickToOpen = input(false, { transform: flag });
  /** A report that was fetched elsewhere. */
  readonly corvaskState = input<CorvaskReportState | null>();
  readonly isMarketplaceListing = input(false, { transform: flag });

  private readonly service = inject(CorvaskStateService);
  /**
   * Read once, when the badge is created: a later change of the dealer's setting does not reach a
   * badge already on screen.
   */
  private readonly enabled = inject(VexaService).user?.profile.dealer.obd_enabled;
  private readonly ownState = this.service.selectSignal((state) => state);
  private readonly state = computed(() => this.corvaskState() ?? this.ownState());

  protected readonly look = computed(() => looks[this.state().response?.color ?? '']);
  protected readonly text = computed(() =>
    this.state().response?.data?.html ? 'openKestrinReportTooltip' : 'notScannedTooltip',
  );
  /**
   * Status 0 counts only in the service's own state; a report handed in by the parent does not set
   * the host class.
   */
  protected readonly reportAvailable = computed(
    () => !this.corvaskState() && this.ownState().response?.status === 0,
  );

  ngOnInit(): void {
    // Inputs have no bound value yet in the constructor, so the choice between a given and a
    // fetched report has to wait until here.
    if (!this.corvaskState()) this.service.fetchKestrinReport();
  }

  protected openReport(): void {
    if (!this.clickToOpen()) return;
    if (this.enabled || this.isMarketplaceListing()) this.service.showReport();
    else this.service.showSetupInfo();
  }
}
