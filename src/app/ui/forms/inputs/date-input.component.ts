/*
 * Couples a text field and a Material calendar to one date. `value` is parsed into `date` for the
 * field; a settled day leaves as an ISO string, an emptied field as null. The field isn't a
 * Material input, so the constructor registers a hand-made control with the calendar. From then on
 * the calendar receives `date` whenever it opens, and a picked day is handed to the field's
 * directive.
 */
import {
  Component,
  ElementRef,
  afterNextRender,
  computed,
  input,
  output,
  viewChild,
} from '@angular/core';
import { MatDatepicker, type MatDatepickerControl } from '@angular/material/datepicker';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DateInput, parseDate } from '@app/core/utils/dates';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import { DayFieldDirective } from '@app/ui/inputs/day-field.directive';
import type { StyleRecord, UiText } from '@app/ui/ui-text';
import { NEVER } from 'rxjs';
import { provideDates } from './provide-dates';

/** A day, typed or picked from a calendar. Reports its first moment as a text in UTC. */
@Component({
  selector: 'date-input',
  imports: [BrontIconComponent, DayFieldDirective, LabelPipe, MatDatepicker, TranslatePipe],
  template: `
    @let name = ariaLabel() || placeholder() | translate;
    <input
      #field
      type="text"
      autocomplete="off"
      [style]="inputStyle()"
      [style.font-size]="inputFontSize()"
      [disabled]="disabled()"
      [readonly]="readonly()"
      [placeholder]="placeholder() | translate"
      [attr.aria-label]="name || null"
      [aria-invalid]="hasError()"
      [dayField]="date()"
      [isPast]="isPast()"
      (settled)="onChange.emit($event?.toISOString() ?? null)"
      (change)="$event.stopPropagation()"
      (focus)="onFocus.emit()"
    />
    <bront-icon
      class="toggle"
      name="today"
      [label]="name ? ('dateInput.openCalendar' | label: name) : 'dateInput.openCalendar'"
      isClickable
      [fontSizePx]="17"
      [disabled]="disabled()"
      [style.top]="toggleIconPositionFromTop()"
      (mousedown)="$event.preventDefault()"
      (onClick)="picker().open()"
    />
    <mat-datepicker />
  `,
  styles: `
    :host {
      position: relative;
    }

    input {
      padding-right: 30px;
    }

    .toggle {
      position: absolute;
      top: calc(50% - 8px);
      right: 8px;
      color: var(--color-dark-grey);
    }
  `,
  styleUrl: './text-field.scss',
  host: { '[attr.aria-label]': 'null' },
  providers: [provideDates()],
})
export class DateInputComponent {
  /** A text without a time means that day here, wherever here is. */
  readonly value = input<DateInput>();
  readonly placeholder = input<UiText>(null);
  readonly readonly = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });
  readonly min = input<DateInput>(null);
  readonly max = input<DateInput>(null);
  /** Without a year, the last such day is meant. */
  readonly isPast = input(false, { transform: flag });
  readonly hasError = input(false, { transform: flag });
  readonly inputStyle = input({}, { transform: or<StyleRecord>({}) });
  readonly inputFontSize = input<string | null>(null);
  readonly toggleIconPositionFromTop = input<string | null>(null);
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  readonly onChange = output<string | null>();
  readonly onFocus = output();

  /**
   * Undefined is passed on unparsed, which keeps "no value given" apart from an explicit null. The
   * calendar gets null in its place.
   */
  protected readonly date = computed(() => {
    const value = this.value();
    return value === undefined ? value : parseDate(value);
  });

  protected readonly picker = viewChild.required<MatDatepicker<Date>>(MatDatepicker);
  private readonly day = viewChild.required(DayFieldDirective);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  constructor() {
    // The required view children can't be read before the view exists. `registerInput` returns the
    // selection that the calendar shares with its input, and accepts one input per calendar, so
    // this must run once.
    afterNextRender(() => {
      const days = this.picker().registerInput(this.controlOfCalendar());
      // Refreshed at each opening, so the calendar starts from the current `date`; `this` marks
      // the change as the component's own.
      this.picker().openedStream.subscribe(() => days.updateSelection(this.date() ?? null, this));
      days.selectionChanged.subscribe(({ selection, source }) => {
        // Without this test the update made on opening would come back as a pick.
        if (source !== this) this.day().pick(selection);
      });
    });
  }

  /**
   * Acts as the input Material expects. Limits and disabled state are getters, so each read sees
   * the signals' present values and nothing has to be registered again.
   */
  private controlOfCalendar(): MatDatepickerControl<Date> {
    // Taken out first, because `this` in a getter is the returned object; the arrow functions
    // below keep the component's.
    const { min, max, disabled } = this;
    return {
      get min() {
        return parseDate(min());
      },
      get max() {
        return parseDate(max());
      },
      get disabled() {
        return disabled();
      },
      dateFilter: null,
      stateChanges: NEVER,
      // Decides which month is shown first; null leaves that to the calendar.
      getStartValue: () => this.date() ?? null,
      getThemePalette: () => undefined,
      // The panel is placed at the text field, not at the icon.
      getConnectedOverlayOrigin: () => this.field(),
      getOverlayLabelId: () => null,
    };
  }
}
