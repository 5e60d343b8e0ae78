/*
 * Takes a VIN or an offer code, looks it up, and starts an appraisal or opens an existing one.
 * processVin judges a text and generateByVin asks for it; takeAnswer keeps the reply and starts at
 * once if one trim is clear, otherwise the user's choice leads to generateNewAppraisal. An offer
 * code goes through openOffer instead. Both requests run through follow, which holds the single
 * look-up subscription, so a new request, a changed text or the end of the component cuts off the
 * one before.
 */
import { HttpErrorResponse } from '@angular/common/http';
import {
  Component,
  ElementRef,
  afterNextRender,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { BaseComponent } from '@app/core/base/base-component';
import { NavService } from '@app/core/navigation/nav.service';
import { VIN_LENGTH, cleanVin, hasValidVinCheckDigit, isOfferCode } from '@app/core/platform/vin';
import { VinScannerService } from '@app/core/platform/vin-scanner.service';
import { isOutage, logError } from '@app/core/session/http/errors';
import { WindowService } from '@app/core/state/window.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { joinNonEmpty } from '@app/core/utils/texts';
import { PillButtonFlavorKey } from '@app/ui/buttons/pill-button-flavors';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { VehicleTrim } from '@app/vehicle/record/model/vehicle';
import { AppraisalCreateService } from '@app/vehicle/record/opening/appraisal-create.service';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';
import { Observable, Subscription, finalize, timer } from 'rxjs';
import { isAttributionMissing } from '../dialog/attribution-gate';
import { laterNavigations } from '../dialog/later-navigations';
import { newAppraisalQuery, newAppraisalQueryFor } from '../dialog/new-appraisal-query';
import { StartAppraisalService } from '../dialog/start-appraisal.service';
import { type VinAnswer, VinLookupService } from './vin-lookup.service';
import { VinMessagesComponent } from './vin-messages.component';
import { VinResultsComponent } from './vin-results.component';

/** After so long the user hears that it isn't his fault. */
const SLOW_LOOKUP = 6000;

/** Starts an appraisal from a VIN that is typed, pasted, scanned or brought by a link. */
@Component({
  selector: 'new-appraisal-by-vin-tab',
  imports: [
    BrontIconComponent,
    LoaderComponent,
    PillButtonComponent,
    ReactiveFormsModule,
    TranslatePipe,
    VinMessagesComponent,
    VinResultsComponent,
  ],
  templateUrl: './new-appraisal-by-vin-tab.component.html',
  styleUrl: './new-appraisal-by-vin-tab.component.scss',
})
export class NewAppraisalByVinTabComponent extends BaseComponent {
  private readonly appraisalApi = inject(AppraisalApi);
  private readonly createService = inject(AppraisalCreateService);
  private readonly navService = inject(NavService);
  private readonly newAppraisals = inject(NewAppraisalStateService);
  private readonly startService = inject(StartAppraisalService);
  private readonly vinLookup = inject(VinLookupService);
  protected readonly vinScanner = inject(VinScannerService);

  protected readonly searchButtonFlavorKey = PillButtonFlavorKey.lightBlueBg;
  protected readonly isLocked = isAttributionMissing();
  /**
   * The service's own signal, so a start that was begun elsewhere holds this tab back too.
   */
  protected readonly isStarting = this.startService.isStarting;
  protected readonly state = this.newAppraisals.selectSignal((state) => state);

  protected readonly vinInput = new FormControl('', { nonNullable: true });
  protected readonly vinForm = new FormGroup({ vinInput: this.vinInput });
  protected readonly vinText = toSignal(this.vinInput.valueChanges, { initialValue: '' });

  protected readonly vinHasInvalidCharacters = signal(false);
  /**
   * null while no verdict stands, which is not the same as false: that text was judged and failed.
   */
  protected readonly vinValid = signal<boolean | null>(null);
  /**
   * true while a look-up runs, false once it was answered or failed, null before the first one and
   * after one was cut off.
   */
  protected readonly vinLookupInProcess = signal<boolean | null>(null);
  protected readonly isLookupSlow = signal(false);
  /**
   * Turns false when a look-up fails and goes back to null with the next one; a success shows in
   * the answer.
   */
  protected readonly vinFoundFromApiLookup = signal<boolean | null>(null);
  /** Nobody said that there is no such vehicle: the next search may find it. */
  protected readonly isUnanswered = signal(false);
  protected readonly offerNotFound = signal(false);

  /** It belongs to the VIN that was looked up: the field may hold another text by now. */
  protected readonly answer = signal<VinAnswer>({ vin: '', appraisals: [], trims: [] });
  protected readonly validVinCheckDigit = computed(() => hasValidVinCheckDigit(this.answer().vin));
  /**
   * The first trim speaks for the vehicle: 2019, X and Y become "2019 X Y". Without trims there is
   * no header.
   */
  protected readonly yearMakeModelHeader = computed(() => {
    const trim = this.answer().trims[0];
    return trim ? joinNonEmpty([trim.year, trim.make, trim.model], ' ') : null;
  });

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  /**
   * Begins as an empty subscription, so endLookup needs no check before the first look-up.
   */
  private lookup = new Subscription();

  constructor() {
    super();
    laterNavigations().subscribe(() => this.takeVinOfEmbeddingPage());
    this.vinInput.valueChanges.subscribe((text) => {
      // setValue emits again, but the shortened text no longer passes this test. A text two
      // characters too long thus takes one extra round and ends at exactly VIN_LENGTH.
      if (text.length > VIN_LENGTH) this.vinInput.setValue(text.slice(0, VIN_LENGTH));
    });
    this.takeUntilDestroyed(this.newAppraisals.hasValidAttribution$).subscribe((isValid) => {
      if (isValid) this.vinInput.enable();
      else this.vinInput.disable();
    });
    const { vin } = newAppraisalQuery(this.navService.queryParams);
    if (vin) this.search(vin);
    // On a phone the keyboard would cover the scan button.
    else if (!inject(WindowService).getState().isMobile) {
      // The required query has no element before the view is rendered, and reading it in the
      // constructor would throw.
      afterNextRender(() => this.field().nativeElement.focus());
    }
  }

  override ngOnDestroy(): void {
    // follow doesn't tie its request to the component's end, so it is cut off here, and the timer
    // with it. A start that was handed to the service goes on.
    this.lookup.unsubscribe();
    super.ngOnDestroy();
  }

  /** Answers whether the text is a VIN, so that its look-up has begun. */
  protected processVin(text: string): boolean {
    // During a start no text is judged, and the caller is told that it wasn't accepted.
    if (this.isStarting()) return false;
    const vin = text.toUpperCase();
    // The same VIN again, in whatever case, counts as accepted and leaves its running look-up
    // alone.
    if (this.vinLookupInProcess() && this.answer().vin === vin) return true;

    // Comes before the verdict: otherwise an answer to the former VIN could still arrive after an
    // invalid text was judged.
    this.endLookup();
    this.offerNotFound.set(false);
    const { hasInvalidChars, isValid } = this.createService.evaluateVin(vin);
    // An empty text draws no complaint about characters, whatever the evaluation says.
    this.vinHasInvalidCharacters.set(!!vin && hasInvalidChars);
    this.vinValid.set(isValid);
    if (isValid) this.generateByVin(vin);
    return isValid;
  }

  /**
   * The browser fires paste before input, so forgetting here as well would wipe a verdict that
   * pasteVin has just set.
   */
  protected handleInput(event: Event): void {
    // A pasted text has been judged already.
    if ((event as InputEvent).inputType !== 'insertFromPaste') this.forgetAnswer();
  }

  /**
   * There are three outcomes. Without a VIN in it, the text is marked invalid and still goes into
   * the field. A text that is a clean VIN already is left to the browser. In other cases the
   * cleaned VIN is written instead.
   */
  protected pasteVin(event: ClipboardEvent): void {
    this.forgetAnswer();
    const pasted = event.clipboardData?.getData('text') ?? '';
    const vin = cleanVin(pasted);
    if (!vin) this.vinValid.set(false);
    else if (vin !== pasted) {
      // The field would cut what surrounds the number, and part of the number with it.
      event.preventDefault();
      // Replaces the whole content of the field, even where the paste would have gone in at the
      // cursor.
      this.vinInput.setValue(vin);
    }
  }

  protected clearVinSearch(): void {
    this.vinInput.setValue('');
    // forgetAnswer leaves this flag alone, so it is lowered here.
    this.vinHasInvalidCharacters.set(false);
    this.forgetAnswer();
  }

  /** A scan that fails or is given up changes nothing. */
  protected async scanVin(): Promise<void> {
    const text = await this.readCode();
    if (!text) return;
    // Set before the text is processed, because a clear answer starts the appraisal by itself, and
    // fromVin reads the flag then.
    this.newAppraisals.setState({ isScanned: true });
    // An accepted VIN is written into the field afterwards. Setting the control from code fires no
    // input event, so handleInput doesn't cut off the look-up that has just begun.
    if (isOfferCode(text)) this.openOffer(text);
    else if (this.processVin(text)) this.vinInput.setValue(text);
  }

  protected generateNewAppraisal(trim: VehicleTrim): void {
    void this.startService.fromVin(trim, this.answer().vin);
  }

  protected logStuff(): void {
    this.debugLog('new appraisal by VIN', this.answer(), this.state());
  }

  private search(text: string): void {
    this.vinInput.setValue(text);
    // Reads the control and not the argument: the length limit set up in the constructor may have
    // cut the text during setValue.
    this.processVin(this.vinInput.value);
  }

  private generateByVin(vin: string): void {
    // The VIN is stored at once, with empty lists: processVin recognises a repeated request by it,
    // and the former trims are gone while the new ones are awaited.
    this.answer.set({ vin, appraisals: [], trims: [] });
    this.vinFoundFromApiLookup.set(null);
    this.follow(this.vinLookup.lookUp(vin), {
      next: (answer) => this.takeAnswer(answer),
      error: (failure) => {
        // An outage leaves the question open, while another failure reads as "no such vehicle".
        // Both set vinFoundFromApiLookup to false; this flag picks the wording.
        this.isUnanswered.set(failure instanceof HttpErrorResponse && isOutage(failure));
        this.vinFoundFromApiLookup.set(false);
      },
    });
  }

  private takeAnswer(answer: VinAnswer): void {
    this.answer.set(answer);
    const { trim } = newAppraisalQueryFor(answer.vin, this.navService.queryParams);
    const clearTrim = this.vinLookup.findClearTrim(answer, trim);
    // A clear trim starts the appraisal without a click. Otherwise the stored answer waits for the
    // user's choice.
    if (clearTrim) this.generateNewAppraisal(clearTrim);
  }

  /**
   * The code goes to the same request as a VIN, and the first row counts. An empty list, a row
   * without an id and a failed request all end in offerNotFound.
   */
  private openOffer(code: string): void {
    this.follow(this.appraisalApi.getAppraisalsByVin(code), {
      next: ([appraisal]) => {
        if (appraisal?.id) void this.startService.open(appraisal.id);
        else this.offerNotFound.set(true);
      },
      error: () => this.offerNotFound.set(true),
    });
  }

  /**
   * Makes a request the one current look-up. Its end is noted before the caller's handler runs, so
   * the handler already finds vinLookupInProcess at false.
   */
  private follow<T>(
    reply$: Observable<T>,
    { next, error }: { next: (reply: T) => void; error: (failure: unknown) => void },
  ): void {
    this.endLookup();
    this.vinLookupInProcess.set(true);
    this.newAppraisals.setState({ loaderText: 'gatheringVinInfo' });
    // After 6000 ms without an end the flag goes up; a request that is done after 2000 ms stops
    // the timer first.
    const slow = timer(SLOW_LOOKUP).subscribe(() => this.isLookupSlow.set(true));
    this.lookup = reply$
      .pipe(
        finalize(() => {
          // finalize runs on completion, on failure and on unsubscribing, so the timer stops in
          // each case.
          slow.unsubscribe();
          this.isLookupSlow.set(false);
        }),
      )
      .subscribe({
        next: (reply) => {
          this.vinLookupInProcess.set(false);
          next(reply);
        },
        error: (failure: unknown) => {
          logError(failure);
          this.vinLookupInProcess.set(false);
          error(failure);
        },
      });
  }

  /** What is typed over a VIN has nothing to do with its answer, nor with one still to come. */
  private forgetAnswer(): void {
    this.endLookup();
    this.vinFoundFromApiLookup.set(null);
    this.vinValid.set(null);
    // What follows is typed or pasted, and an appraisal started from it must not count as scanned.
    this.newAppraisals.setState({ isScanned: false });
  }

  /**
   * Unsubscribing calls neither handler of follow, so the state has to be set back here.
   */
  private endLookup(): void {
    this.lookup.unsubscribe();
    this.vinLookupInProcess.set(null);
  }

  private async readCode(): Promise<string | null> {
    try {
      await this.vinScanner.onReady();
      // The await matters: without it a rejected scan would leave this method and never reach the
      // catch.
      return await this.vinScanner.scan();
    } catch {
      return null;
    }
  }

  private takeVinOfEmbeddingPage(): void {
    const { vin, fromPostmessage } = newAppraisalQuery(this.navService.queryParams);
    // The mark is compared as text, since that is how query parameters arrive. During a start the
    // VIN is dropped, not kept for later; processVin would refuse it too, but search would have
    // overwritten the field by then.
    if (fromPostmessage !== 'true' || !vin || this.isStarting()) return;
    this.search(vin);
  }
}
