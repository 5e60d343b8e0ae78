/*
 * Reads the mvda answers for the appraisal in the route and lays them out between a header and a
 * signature block. load() fetches the answers while the appraisal and vehicle in AppraisalStore
 * are loaded or caught up, and isRead, isRefused and the store's state decide between failure,
 * loader and report. It runs once the services are initialized, when the route id emits, on a
 * retry and before printing. Runs may overlap, so each takes a token and only the latest may write
 * its result.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { NavRouteParam } from '@app/core/navigation/nav-state';
import { chainParams } from '@app/core/platform/active-route';
import { logError } from '@app/core/session/http/errors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { nextPicture } from '@app/ui/next-picture';
import { type MvdaData, QUESTIONS } from '@app/vehicle/condition/provincial/questions';
import { PrinterService } from '@app/vehicle/printing/printer.service';
import { AppraisalService } from '@app/vehicle/record/api/appraisal.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { firstValueFrom, switchMap } from 'rxjs';
import { MvdaAnswerPipe } from './mvda-answer.pipe';
import { MvdaReportHeaderComponent } from './mvda-report-header.component';
import { MvdaReportQaComponent } from './mvda-report-qa.component';
import { MvdaReportSignatureComponent } from './mvda-report-signature.component';

/** What the seller has to disclose about the vehicle in its province, to be printed and signed. */
@Component({
  selector: 'mvda-report',
  imports: [
    ListStateComponent,
    LoaderComponent,
    MvdaAnswerPipe,
    MvdaReportHeaderComponent,
    MvdaReportQaComponent,
    MvdaReportSignatureComponent,
    TranslatePipe,
  ],
  template: `
    @if (hasFailed()) {
      <list-state hasFailed failedText="cr.disclosuresNotLoaded" (retried)="load()" />
    } @else if (loading()) {
      <loader text="loadingMvdaReport" />
    } @else {
      <mvda-report-header
        [appraisal]="appraisal()"
        [vehicle]="vehicle()"
        (onPrint)="openPrintDialog()"
      />
      <div class="questions">
        <mvda-report-qa
          [question]="'mvdaDisclosuresQuestion0' | translate"
          [response]="mvdaData().is_mvda_report"
        />
        @for (question of questions; track question.field) {
          <mvda-report-qa
            [question]="question.text | translate"
            [response]="mvdaData()[question.field]"
          >
            @if (question.detail; as detail) {
              - {{ mvdaData()[detail.field] | mvdaAnswer: detail }}
            }
          </mvda-report-qa>
          @if (question.followUp; as further) {
            @if (mvdaData()[question.field] === 1) {
              <mvda-report-qa
                [question]="further.text | translate"
                [response]="mvdaData()[further.field]"
              >
                @if (further.detail; as detail) {
                  - {{ mvdaData()[detail.field] | mvdaAnswer: detail }}
                }
              </mvda-report-qa>
            }
          }
        }
      </div>
      <mvda-report-signature />
    }
  `,
  styleUrls: ['../report-page.scss', './mvda-report.component.scss'],
})
export class MvdaReportComponent extends BasePageComponent {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dataService = inject(AppraisalDataService);
  private readonly appraisalService = inject(AppraisalService);
  private readonly printer = inject(PrinterService);

  protected readonly questions = QUESTIONS;
  protected readonly appraisal = this.appraisalStore.selectSignal(({ appraisal }) => appraisal);
  protected readonly vehicle = this.appraisalStore.selectSignal(({ vehicle }) => vehicle);
  private readonly state = this.appraisalStore.selectSignal(({ hasLoaded, hasError }) => ({
    hasLoaded,
    hasError,
  }));
  /**
   * Keyed by the field names of the questions. An empty object is valid and makes the answers read
   * as incomplete.
   */
  protected readonly mvdaData = signal<MvdaData>({});
  /** A new one for each look at the back end: only the last one counts. */
  private reading = {};
  private readonly isRead = signal(false);
  private readonly isRefused = signal(false);
  /**
   * Waits for two sources: the answers of this run and the appraisal in the store. A store that
   * loaded earlier isn't enough by itself.
   */
  protected readonly loading = computed(() => !this.isRead() || !this.state().hasLoaded);
  /**
   * An error in the store counts only while nothing has loaded, so an appraisal already there
   * stays in view. The template asks this before loading, because a failed read leaves loading
   * true as well.
   */
  protected readonly hasFailed = computed(
    () => this.isRefused() || (this.state().hasError && !this.state().hasLoaded),
  );

  constructor() {
    super(ComponentName.MvdaReportComponent);
    // After a reload the page is there before the services that start with the login.
    const id$ = this.dataService.initializationCompleted$.pipe(
      switchMap(() => this.routeParamByKey$(NavRouteParam.id)),
    );
    // The emitted id only starts the run; load() reads the id from the route itself, so the retry
    // button and the print method can call it without one.
    this.takeUntilDestroyed(id$).subscribe(() => this.load());
  }

  protected async load(): Promise<void> {
    // No usable id becomes 0, which counts as refused: the failure state shows and nothing is
    // requested.
    const id = toNumberOrNull(chainParams(this.router.routerState.snapshot.root)['id']) ?? 0;
    // Taken before the id is checked, so even a run that stops for want of an id makes an earlier
    // request outdated.
    const reading = (this.reading = {});
    this.isRead.set(false);
    // With an id this also clears a former failure, so a retry goes back to the loader.
    this.isRefused.set(!id);
    if (!id) return;
    // An appraisal that is open and loaded is only caught up with changes; otherwise it is loaded
    // together with its vehicle.
    const isAtHand = this.appraisalStore.isOpen(id) && this.state().hasLoaded;
    try {
      // Both requests run side by side, and if either fails the whole run does, so new answers
      // aren't set when the appraisal couldn't be brought up to date.
      const [{ data }] = await Promise.all([
        firstValueFrom(this.appraisalService.getAppraisalMvda<MvdaData>(id)),
        isAtHand ? this.printer.catchUp() : this.dataService.loadAppraisalAndVehicle(id),
      ]);
      if (reading !== this.reading) return;
      this.mvdaData.set(data ?? {});
      this.isRead.set(true);
    } catch (error) {
      logError(error);
      // The failure of an overtaken run is logged but must not hide what a newer run shows.
      if (reading === this.reading) this.isRefused.set(true);
    }
  }

  /** What is signed on paper is read once more. */
  protected async openPrintDialog(): Promise<void> {
    await this.load();
    // load() had put the loader in place of the report, so the page needs the chance to draw the
    // new answers before the print dialog takes it.
    await nextPicture();
    // load() doesn't reject when a request fails but leaves isRead false; without this check the
    // failure message would be printed.
    if (this.isRead()) window.print();
  }
}
