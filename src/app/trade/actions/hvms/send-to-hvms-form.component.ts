/*
 * Collects the trim, grade, dealer and prices that go to HVMS with the open vehicle, and has the
 * odometer reading confirmed. SendToHvmsService supplies the trims, keeps what was entered and
 * does the sending; this component maps its records to choices and back. Values kept for the same
 * appraisal are patched in once the form is built, so a detour to the new dealer view loses
 * nothing. Dealer searches run through a debounced stream, and the trim control is disabled while
 * trims load.
 */
import { Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { ReactiveFormsModule, Validators } from '@angular/forms';
import { ValidationPatterns } from '@app/core/common/patterns';
import { logError } from '@app/core/session/http/errors';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { InventoryCheckboxFormControlComponent } from '@app/ui/forms/action-blocks/inventory-checkbox-form-control.component';
import { BaseFormComponent, FlatFormGroup } from '@app/ui/forms/base/base-form.component';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { NumberInputComponent } from '@app/ui/forms/inputs/number-input.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { TypeaheadComponent } from '@app/ui/forms/inputs/typeahead.component';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { Subject, catchError, debounceTime, of, switchMap } from 'rxjs';
import { CtaActionValue } from '../engine/cta-action-value';
import { CtaLoadingService } from '../engine/cta-loading.service';
import { CtaNavService } from '../engine/cta-nav.service';
import { CtaViewId } from '../engine/cta-view-id';
import { HvmsDealerSearch } from './hvms-dealer-search';
import { HvmsFieldComponent } from './hvms-field.component';
import type { HvmsDealer, HvmsTrim, SendToHvmsProps } from './hvms-records';
import { SendToHvmsService } from './send-to-hvms.service';

interface SendToHvmsFormValue {
  trim: HvmsTrim | null;
  /**
   * Only gates the submit. The reading itself comes from OdometerStateService in enteredProps.
   */
  odometerConfirmed: boolean | null;
  grade: number | null;
  dealership: HvmsDealer | null;
  purchasePrice: number | null;
  marketValue: number | null;
}

/**
 * Milliseconds without typing before a dealer search goes out.
 */
const PAUSE = 300;
const HIGHEST_GRADE = 10;

/** What HVMS wants to know of a vehicle besides the appraisal. */
@Component({
  selector: 'send-to-hvms-form',
  imports: [
    ConfirmCancelButtonsComponent,
    HvmsFieldComponent,
    InventoryCheckboxFormControlComponent,
    ListStateComponent,
    NumberInputComponent,
    ReactiveFormsModule,
    SelectInputComponent,
    TextButtonComponent,
    TypeaheadComponent,
  ],
  templateUrl: './send-to-hvms-form.component.html',
  styles: `
    :host {
      display: block;
    }

    typeahead {
      width: 100%;
    }

    inventory-checkbox-form-control {
      margin-top: var(--space-3);
    }

    confirm-cancel-buttons {
      margin-top: var(--space-4);
    }
  `,
})
export class SendToHvmsFormComponent
  extends BaseFormComponent<SendToHvmsFormValue>
  implements OnInit
{
  readonly appraisal = input<Appraisal | null>();

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dealerSearch = inject(HvmsDealerSearch);
  private readonly navService = inject(CtaNavService);
  private readonly odometerService = inject(OdometerStateService);
  protected readonly service = inject(SendToHvmsService);
  private readonly searches = new Subject<string>();

  protected readonly state = this.service.selectSignal((state) => state);
  /**
   * Shared loading state, not a flag of this form, so it also holds when the form is opened again
   * during a send.
   */
  protected readonly isSending = inject(CtaLoadingService).selectSignal(
    ({ items }) => !!items[CtaActionValue.SendToHvms],
  );
  protected readonly odometerDisplay = this.odometerService.display;
  /**
   * The id may be a number or a string in the record; choices use the string, and setTrim compares
   * in the same way.
   */
  protected readonly trimChoices = computed(() =>
    this.state().trims.map(({ ChromeStyleID, VINStyleName }) => ({
      id: String(ChromeStyleID),
      label: VINStyleName,
    })),
  );
  /**
   * Gives 1 to 10, the same range as the validators on grade, since both use HIGHEST_GRADE.
   */
  protected readonly gradeChoices = Array.from({ length: HIGHEST_GRADE }, (_, index) => ({
    id: index + 1,
    label: index + 1,
  }));
  protected readonly placeholder = { id: null, label: 'hvms.select' };
  protected readonly amounts = [
    { key: 'purchasePrice', label: 'purchasePrice' },
    { key: 'marketValue', label: 'hvms.marketValue' },
  ] as const;
  protected readonly foundDealers = signal<readonly Choice[]>([]);
  /**
   * Kept beside the form control, which holds the HvmsDealer record and not the choice that the
   * typeahead displays.
   */
  protected readonly shownDealer = signal<Choice | null>(null);

  override ngOnInit(): void {
    super.ngOnInit();
    // Reads the form after super.ngOnInit(), so that a remembered dealer shows up in the
    // typeahead.
    this.shownDealer.set(toChoice(this.formGroup?.getRawValue().dealership));
    // The Subject doesn't replay, so a search sent before this subscription would be lost.
    this.autocompleteSetup();
    this.takeUntilDestroyed(this.service.state$).subscribe(() =>
      this.conditionallyAdjustTrimFieldDisabledState(),
    );
    // Comes after the subscription above, so the change to loadingTrims reaches the trim control.
    this.service.fetchData();
  }

  protected override buildForm(
    value: Partial<SendToHvmsFormValue>,
  ): FlatFormGroup<SendToHvmsFormValue> {
    const { purchase_price: paid = null } = this.appraisalStore.getAppraisal();
    // The appraisal's purchase price is just a default: a purchasePrice key in value wins, even
    // when it holds null.
    const { trim, grade, dealership, purchasePrice, marketValue } = {
      purchasePrice: paid,
      ...value,
    };
    return this.fb.group({
      trim: this.field(trim, Validators.required),
      odometerConfirmed: this.field(value.odometerConfirmed ?? false, Validators.requiredTrue),
      grade: this.field(
        grade,
        Validators.required,
        Validators.min(1),
        Validators.max(HIGHEST_GRADE),
        Validators.pattern(ValidationPatterns.IntegerOneThroughTen),
      ),
      dealership: this.field(dealership, Validators.required),
      purchasePrice: this.field(purchasePrice, Validators.required, Validators.min(0)),
      marketValue: this.field(marketValue, Validators.required, Validators.min(0)),
    }) as FlatFormGroup<SendToHvmsFormValue>;
  }

  /** Was not sent, so it is still a change. */
  protected override afterFormBuilt(): void {
    super.afterFormBuilt();
    // With nothing remembered for this appraisal the spread yields an empty object, and the form
    // keeps its values.
    this.patchForm({ ...this.rememberedProps });
  }

  protected setTrim(id: string | null): void {
    // A null id matches no trim, so clearing the select sets the control to null and the required
    // rule applies again.
    const trim = this.state().trims.find(({ ChromeStyleID }) => String(ChromeStyleID) === id);
    this.setField('trim', trim ?? null);
  }

  protected searchDealer(text: string): void {
    // Text of blanks alone becomes empty, which clears the results without a request.
    this.searches.next(text.trim());
  }

  protected setDealer(choice: Choice | null): void {
    // Both must change together: the signal is what the user sees, the control is what gets sent.
    // Clearing the choice sets both to null.
    this.shownDealer.set(choice);
    this.setField('dealership', (choice?.data as HvmsDealer | undefined) ?? null);
  }

  /** Comes back to what was entered so far. */
  protected navigateToDealerCreateView(): void {
    // Stored under the appraisal's id before the view changes, because rememberedProps gives the
    // values back only for that same id.
    this.service.setSubmittedProps(
      this.enteredProps,
      this.appraisalStore.getAppraisal().id ?? null,
    );
    this.navService.setViewById(CtaViewId.HvmsCreateDealer);
  }

  override handleSubmit(): void {
    super.handleSubmit();
    const props = this.enteredProps;
    // An invalid form or a running send ends here without a request. The promise isn't awaited, as
    // the service reports the outcome itself.
    if (props && this.isValidToSubmit()) void this.service.sendToHvms(props);
  }

  protected override isValidToSubmit(): boolean {
    return super.isValidToSubmit() && !this.isSending();
  }

  private get enteredProps(): SendToHvmsProps | null {
    // The raw value includes disabled controls, so trim is present even while its control is
    // disabled.
    const value = this.formGroup?.getRawValue();
    if (!value) return null;
    // A grade held as '8' goes on as the number 8, and null stays null for the service to refuse.
    // The prices pass through unchanged.
    return {
      trim: value.trim,
      dealership: value.dealership,
      grade: value.grade && Math.trunc(Number(value.grade)),
      marketValue: value.marketValue,
      purchasePrice: value.purchasePrice,
      odometer: this.odometerService.getState().value,
    };
  }

  /** What was entered for this vehicle and hasn't been sent. */
  private get rememberedProps() {
    return this.service.submittedPropsMatchCurrentAppraisal
      ? this.service.getState().submittedProps?.props
      : null;
  }

  private conditionallyAdjustTrimFieldDisabledState(): void {
    const control = this.formGroup?.controls.trim;
    const { loadingTrims } = this.service.getState();
    // Runs on each change of the service's state, but acts only when the control and loadingTrims
    // disagree. A form disabled as a whole is left alone, or this would enable its trim field.
    if (!control || control.disabled === loadingTrims || this.disabled()) return;
    // Clears the value as well, since the list it was chosen from is being replaced. If the trims
    // of this VIN are already kept, the service doesn't start loading, and a remembered trim
    // survives.
    if (loadingTrims) control.reset({ value: null, disabled: true });
    else control.enable();
  }

  private autocompleteSetup(): void {
    // Typing 'b', 'ba', 'bay' within the pause sends one request, for 'bay'. switchMap drops the
    // reply to an earlier search, so late results can't replace newer ones.
    const dealers$ = this.searches.pipe(
      debounceTime(PAUSE),
      switchMap((text) =>
        text
          ? this.dealerSearch.find(text).pipe(
              catchError((error: unknown) => {
                // Caught inside the inner stream: an error that reached the outer one would end
                // it, and later searches would do nothing.
                logError(error);
                return of([]);
              }),
            )
          : of([]),
      ),
    );
    this.takeUntilDestroyed(dealers$).subscribe((dealers) =>
      this.foundDealers.set(dealers.flatMap((dealer) => toChoice(dealer) ?? [])),
    );
  }
}

/**
 * The whole record travels in data, from where setDealer takes it back into the form.
 */
const toChoice = (dealer: HvmsDealer | null | undefined): Choice | null =>
  dealer ? { id: dealer.dealerId, label: dealer.dealerName, data: dealer } : null;
