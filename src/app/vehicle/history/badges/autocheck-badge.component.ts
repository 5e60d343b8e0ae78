/*
 * Shows a vehicle's AutoCheck result as a small image button and opens the full report in a modal.
 * On init it takes the report handed in or fetches one by VIN, and both ways end in handleReport,
 * which stores it and tells the parent. The stored response then decides the image, the host class
 * and whether a click has anything to open. A user whose profile does not allow AutoCheck is first
 * asked to connect an account.
 */
import { Component, OnInit, computed, inject, input, output, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { NavService } from '@app/core/navigation/nav.service';
import { logError } from '@app/core/session/http/errors';
import { type AutocheckReport, VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flag } from '@app/ui/input-transforms';
import type { NotificationHandle } from '@app/ui/notifications/notification-types';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { hasValidAutocheckReport } from '@app/vehicle/record/model/history-report';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';

/** The AutoCheck report of one vehicle in short. Without a VIN it only offers to connect an account. */
@Component({
  selector: 'autocheck-badge',
  imports: [SimpleSpinnerComponent, TranslatePipe],
  template: `
    @if (showLoader()) {
      <span class="loader"><simple-spinner /></span>
    } @else if (autocheckResponse()) {
      <button
        type="button"
        [attr.aria-label]="'autocheckReport' | translate"
        (click)="openReport()"
      >
        @if (look(); as name) {
          <img alt="" [src]="'assets/images/vhr/autocheck-' + name + '.svg'" />
        }
      </button>
    }
  `,
  styleUrl: './badge.scss',
  styles: `
    .loader {
      display: grid;
      place-items: center;
      width: 30px;
      height: 26px;
      background: var(--color-white);
    }
  `,
  host: { '[class.report-available]': 'reportAvailable()' },
})
export class AutocheckBadgeComponent extends BaseComponent implements OnInit {
  readonly clickToOpen = input(false, { transform: flag });
  readonly vin = input<string | null>();
  /** A report that was fetched elsewhere. */
  readonly autocheckData = input<AutocheckReport | null>();

  readonly reportReceived = output<AutocheckReport>();
  readonly reportFailed = output();

  private readonly vehicleService = inject(VehicleService);
  private readonly vexaService = inject(VexaService);
  private readonly modals = inject(BrontideModalsService);
  private readonly newAppraisals = inject(NewAppraisalStateService);
  private readonly notificationService = inject(NotificationService);
  private readonly translation = inject(TranslationService);
  private readonly navService = inject(NavService);

  protected readonly showLoader = signal(false);
  /**
   * Null means no answer yet or a failed fetch, and then no button is drawn. A response whose
   * vhrStatus is null does draw it, with the 'none' image.
   */
  protected readonly autocheckResponse = signal<Partial<AutocheckReport> | null>(null);
  /**
   * Compared with null and not tested for truth, since 0 is a real status, the one that lookOf
   * shows as 'good'.
   */
  protected readonly reportAvailable = computed(() => {
    const report = this.autocheckResponse();
    return !!report && report.vhrStatus !== null;
  });
  protected readonly look = computed(() => lookOf(this.autocheckResponse()));

  /**
   * Set while the connect message is on screen, which keeps further clicks from stacking up more
   * of them.
   */
  private notificationRef: NotificationHandle | null = null;

  /**
   * Inputs are available from here on, not in the constructor. They are read once, so a later
   * change of vin or autocheckData does not load another report.
   */
  ngOnInit(): void {
    const given = this.autocheckData();
    if (given) this.handleReport(given);
    else this.fetchReport();
  }

  protected openReport(): void {
    // This comes before the clickToOpen test, so the prompt also appears where reports cannot be
    // opened. With the message already showing, the click goes on to the report below.
    if (!this.vexaService.user?.profile.autocheck_allowed && !this.notificationRef) {
      this.askToConnect();
      return;
    }
    const html = this.autocheckResponse()?.data?.message;
    if (!html || !this.clickToOpen() || !this.reportAvailable()) return;
    this.modals.setOne('autocheckModal', { visible: true, html });
  }

  private fetchReport(): void {
    const vin = this.vin();
    if (!vin) {
      // A made-up response, so that the button appears and a click can offer the connection. It
      // has no data, so no modal opens, and neither output fires.
      this.autocheckResponse.set({ vhrStatus: null });
      return;
    }
    // The spinner is for new appraisals only; otherwise the badge stays blank until the answer
    // comes.
    this.showLoader.set(this.newAppraisals.getState().isNewAppraisal);
    this.takeUntilDestroyed(this.vehicleService.getAutocheck(vin)).subscribe({
      next: (report) => this.handleReport(report),
      error: (error: unknown) => {
        logError(error);
        // The response stays null, so after a failure the badge shows neither spinner nor button.
        this.showLoader.set(false);
        this.reportFailed.emit();
      },
    });
  }

  /**
   * Also runs for a report handed in through autocheckData, so reportReceived fires for that one
   * too.
   */
  private handleReport(report: AutocheckReport): void {
    this.autocheckResponse.set(report);
    this.showLoader.set(false);
    this.reportReceived.emit(report);
  }

  /** The message may also go by itself: the next click asks again. */
  private askToConnect(): void {
    const handle = this.notificationService.showActionRequiredErrorMessageOnAppraisal(
      'autocheckAccountNotConnected',
      {},
      {
        showIcon: true,
        linkText: this.translation.translate('configureNow'),
        // Runs on a later click, by which time handle has been assigned.
        linkHandler: () => {
          void this.navService.goToMyProfileAddOns();
          this.notificationService.closeNotification(handle);
        },
      },
    );
    this.notificationRef = handle;
    handle.componentRef.onDestroy(() => (this.notificationRef = null));
  }
}

/**
 * Order matters: status 0 is settled before the validity check can claim the report as 'bad'. A
 * null status that fails that check gives 'none', and anything else gives null, for which the
 * template draws no image.
 */
function lookOf(report: Partial<AutocheckReport> | null): string | null {
  if (report?.vhrStatus === 0) return 'good';
  if (hasValidAutocheckReport(report)) return 'bad';
  return report?.vhrStatus === null ? 'none' : null;
}
