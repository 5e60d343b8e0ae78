/*
 * Offers the controls that steer a valuation and reports each choice through an output, leaving
 * the request for new values to the parent. Grades and zip codes go through subjects that wait
 * until the input has settled. A grade is also stored and saved with the appraisal here, while a
 * zip code is only checked, shortened and passed on.
 */
import { Component, inject, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import {
  MaskedSelectComponent,
  type MaskedSelectOption,
} from '@app/ui/choices/masked-select.component';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';
import { flag, flagOr } from '@app/ui/input-transforms';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import { unlessZipcode } from '@app/ui/inputs/objections';
import { SliderDirective } from '@app/ui/inputs/slider.directive';
import { ConditionEstimateStateService } from '@app/vehicle/record/condition/condition-estimate-state.service';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { Subject, debounceTime, distinctUntilChanged } from 'rxjs';

/**
 * Milliseconds without a new value before a grade or zip code counts as final.
 */
const REST = 500;

/** Steers a book's valuation: trim, region or zip code, and the vehicle's grade. */
@Component({
  selector: 'guidebook-adjuster',
  imports: [
    FieldTextDirective,
    LabelPipe,
    MaskedSelectComponent,
    NumberDisplayPipe,
    SliderDirective,
    TranslatePipe,
  ],
  templateUrl: './guidebook-adjuster.component.html',
  styles: `
    :host {
      --masked-select-ground: var(--color-aquahaze);

      display: grid;
      gap: var(--space-3);
      padding: var(--space-3) var(--space-4);
      background: var(--color-aquahaze);
    }

    .grade {
      display: grid;
      grid-template-columns: auto minmax(120px, 240px) 32px;
      gap: 0 var(--space-3);
      align-items: center;
    }

    @media (pointer: coarse) {
      input[type='range'] {
        height: 40px;
      }
    }

    .ticks {
      display: flex;
      grid-column: 2;
      grid-row: 2;
      justify-content: space-between;
      padding: 0 var(--space-2);
      font-size: var(--text-tiny);
    }

    output {
      grid-column: 3;
      grid-row: 1;
      font-family: var(--font-medium);
      text-align: right;
    }

    .rows {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2) var(--space-6);
    }

    .row {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      min-width: 0;
    }

    .row input {
      padding: var(--space-1) var(--space-2);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      background: var(--color-white);
    }
  `,
})
export class GuidebookAdjusterComponent extends BaseComponent {
  /**
   * Trims, regions and the slider are shown unless switched off, whereas the zip code has to be
   * switched on.
   */
  readonly showTrims = input(true, { transform: flagOr(true) });
  readonly showRegions = input(true, { transform: flagOr(true) });
  readonly showZipcode = input(false, { transform: flag });
  readonly slider = input(true, { transform: flagOr(true) });
  readonly trims = input<readonly MaskedSelectOption[] | null>();
  readonly selectedTrim = input<string | number | null>('');
  readonly regions = input<readonly MaskedSelectOption[] | null>();
  readonly selectedRegion = input<string | number | null>('');
  readonly zipcode = input<string | null>();

  readonly trimSelected = output<string>();
  readonly regionSelected = output<string>();
  readonly sliderChange = output<number>();
  readonly zipcodeChanged = output<string>();

  private readonly store = inject(AppraisalStore);
  private readonly gradeStore = inject(ConditionEstimateStateService);
  protected readonly heldGrade = inject(DisclosuresStore).selectSignal(({ grade }) => grade.grade);
  protected readonly access = inject(AppraisalReadOnlyService).selectSignal((state) => state);
  protected readonly ticks = Array(5);
  protected readonly unlessZipcode = unlessZipcode;

  /**
   * Both receive every intermediate value of their control; only the settled ones have an effect.
   */
  protected readonly grades = new Subject<number>();
  protected readonly zipcodes = new Subject<string>();

  constructor() {
    super();
    // What was set last goes out when its control goes away.
    const settled = <T>(values: Subject<T>) =>
      this.takeUntilDestroyed(values).pipe(debounceTime(REST), distinctUntilChanged());
    settled(this.grades).subscribe((grade) => {
      // The grade goes into its store before the save is requested and the parent is told, so both
      // find the new grade there.
      this.gradeStore.setGrade(grade);
      this.store.saveAppraisalDebounced();
      this.sliderChange.emit(grade);
    });
    settled(this.zipcodes).subscribe((text) => {
      // Empty or invalid text is dropped without a message from here, so the book keeps its
      // current zip code.
      if (!text || unlessZipcode(text)) return;
      // The book knows no extensions.
      const zipcode = text.slice(0, 5);
      // Compares the shortened code with the current one: with 43215 set, typing 43215-1234 gives
      // 43215 again and asks for no new valuation.
      if (zipcode !== this.zipcode()) this.zipcodeChanged.emit(zipcode);
    });
  }
}
