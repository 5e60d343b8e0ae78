/*
 * Shows a vehicle's Carfax result as an icon and opens the report on a click. Like a report handed
 * in, a fetched one goes through handleReport, which stores it and notifies the parent. A click
 * before the report has come is remembered in isAwaited, shows the spinner and is carried out on
 * arrival; after a failed fetch it also starts a new one. A report that is not there for want of a
 * Carfax connection leads to the login, after which the report is fetched again.
 */
import {
  Component,
  Injector,
  OnInit,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { BaseComponent } from '@app/core/base/base-component';
import { logError } from '@app/core/session/http/errors';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { type CarfaxReport, VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flag } from '@app/ui/input-transforms';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { CarfaxIconType, CarfaxIconUtils } from '../carfax-icon-type';
import { CarfaxIconComponent } from '../carfax-icon.component';

/**
 * Report descriptions for which the tooltip speaks of logging in. They affect only the text;
 * whether a click opens the login is decided in openReport.
 */
const NEEDS_LOGIN = ['CF_DESCR_LOGIN', 'CF_DESCR_UNAUTHORIZED'];

/** The Carfax report of one vehicle in short. A click opens it, or the login that it needs. */
@Component({
  selector: 'carfax-badge',
  imports: [CarfaxIconComponent, MatTooltip, SimpleSpinnerComponent, TranslatePipe],
  template: `
    <button
      type="button"
      matTooltipPosition="above"
      matTooltipClass="actions-bar-tooltip"
      [matTooltip]="tooltipText() | translate"
      [matTooltipDisabled]="!showTooltip()"
      [attr.aria-label]="tooltipText() | translate"
      (click)="openReport()"
    >
      @if (isAwaited()) {
        <span class="loader"><simple-spinner /></span>
      } @else {
        <carfax-icon
          [icon]="carfaxResponse()?.carfaxIcon"
          [isCanadaUser]="vexaService.isCanadaUser"
        />
      }
    </button>
  `,
  styles: `
    :host {
      display: inline-flex;
      cursor: pointer;
    }

    button {
      display: flex;
      cursor: inherit;
    }

    .loader {
      display: grid;
      place-items: center;
      width: 26px;
      height: 26px;
    }
  `,
})
export class CarfaxBadgeComponent extends BaseComponent implements OnInit {
  readonly clickToOpen = input(false, { transform: flag });
  readonly vin = input<string | null>();
  /** A report that was fetched elsewhere. */
  readonly carfaxData = input<CarfaxReport | null>();
  readonly showTooltip = input(false, { transform: flag });

  readonly reportReceived = output<CarfaxReport>();
  readonly reportFailed = output();

  protected readonly vexaService = inject(VexaService);
  private readonly vehicleService = inject(VehicleService);
  private readonly tolvan = inject(TolvanService);
  private readonly modals = inject(BrontideModalsService);
  private readonly notificationService = inject(NotificationService);
  private readonly injector = inject(Injector);

  /**
   * Stays null until a report arrives, also after a failure, which is how openReport knows that it
   * has to wait.
   */
  protected readonly carfaxResponse = signal<CarfaxReport | null>(null);
  protected readonly tooltipText = computed(() => tooltipOf(this.carfaxResponse()));
  /** Pressed before the report had come, which opens as soon as it does. */
  protected readonly isAwaited = signal(false);
  /**
   * Lets a click tell a failed fetch, which must be repeated, from one still running, which only
   * needs waiting for.
   */
  private hasFailed = false;

  /**
   * Reads the inputs once, so a vin that changes later is not fetched from here.
   */
  ngOnInit(): void {
    const given = this.carfaxData();
    if (given) this.handleReport(given);
    else this.fetchReport();
  }

  protected openReport(): void {
    if (!this.clickToOpen()) return;
    const report = this.carfaxResponse();
    if (!report) {
      this.await();
      return;
    }
    // Both conditions must hold. A connected user goes on even without a report, and a report that
    // exists opens without a connection.
    if (!CarfaxIconUtils.hasReport(report.carfaxIcon) && !this.vexaService.isCarfaxConnected) {
      void this.logIn();
      return;
    }
    const html = report.data?.carfax_html;
    // A report without HTML leaves the click without effect.
    if (html) this.modals.setOne('carfaxModal', { visible: true, html });
  }

  private await(): void {
    // Without a VIN nothing will ever arrive, so the spinner must not start.
    this.isAwaited.set(!!this.vin());
    if (!this.hasFailed) return;
    // Drops what is kept under this report's key before asking again, so that the retry does not
    // meet the earlier result.
    this.tolvan.forget(`carfax/${this.vin()}`);
    this.fetchReport();
  }

  private fetchReport(): void {
    const vin = this.vin();
    if (!vin) return;
    // Cleared before the request, so that another click during a retry waits for it and does not
    // start a second one.
    this.hasFailed = false;
    this.takeUntilDestroyed(this.vehicleService.getCarfax(vin)).subscribe({
      next: (report) => this.handleReport(report),
      error: (error: unknown) => {
        logError(error);
        this.hasFailed = true;
        // Only someone who clicked and is waiting gets a message; a failure in the background is
        // just logged and emitted. The flag must therefore be read before it is cleared.
        if (this.isAwaited()) this.notificationService.showError('historyReportNotLoaded');
        this.isAwaited.set(false);
        this.reportFailed.emit();
      },
    });
  }

  private handleReport(report: CarfaxReport): void {
    // Stored first, because openReport below reads it and would otherwise go back to waiting.
    this.carfaxResponse.set(report);
    this.reportReceived.emit(report);
    if (!this.isAwaited()) return;
    // Ends the wait before the click is replayed. The replay may lead to the login, and the report
    // fetched after that then only updates the badge.
    this.isAwaited.set(false);
    this.openReport();
  }

  /** The forms behind it load when they are needed. */
  private async logIn(): Promise<void> {
    const { CarfaxLoginService } = await import('@app/people/account/store/carfax-login.service');
    // Resolved through the injector because the class is known only once the import has finished.
    const login$ = this.injector.get(CarfaxLoginService).logIn(this.vin());
    // isAwaited is false by now, so the new report changes the icon but does not open; that takes
    // another click.
    this.takeUntilDestroyed(login$).subscribe(() => this.fetchReport());
  }
}

/**
 * The login text wins over the grey icon when both apply. With no report yet, the description
 * falls back to '' and the icon is undefined, so the text is the one for viewing a report.
 */
function tooltipOf(report: CarfaxReport | null): string {
  if (NEEDS_LOGIN.includes(report?.description ?? '')) return 'carfax.tooltip.login';
  const hasNone = report?.carfaxIcon === CarfaxIconType.GRAY;
  return hasNone ? 'carfax.tooltip.unavailable' : 'carfax.tooltip.viewReport';
}
