import { Component, computed, input, output } from '@angular/core';
import {
  MatDatepicker,
  MatDatepickerInput,
  MatDatepickerInputEvent,
} from '@angular/material/datepicker';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DateInput, parseDate } from '@app/core/utils/dates';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import { errorBorderStyle } from '@app/ui/inputs/error-border-style';
import type { StyleRecord, UiText } from '@app/ui/ui-text';
import { provideDates } from './provide-dates';

/** A day, typed or picked from a calendar. Reports its first moment as a text in UTC. */
@Component({
  selector: 'date-input',
  imports: [BrontIconComponent, LabelPipe, MatDatepicker, MatDatepickerInput, TranslatePipe],
  template: `
    @let name = ariaLabel() || placeholder() | translate;
    <input
      type="text"
      autocomplete="off"
      [class.error]="hasError()"
      [style]="fieldStyle()"
      [style.font-size]="inputFontSize()"
      [disabled]="disabled()"
      [readonly]="readonly()"
      [placeholder]="placeholder() | translate"
      [attr.aria-label]="name || null"
      [attr.aria-invalid]="hasError() || null"
      [matDatepicker]="picker"
      [value]="date()"
      [min]="earliest()"
      [max]="latest()"
      (dateChange)="emitChange($event)"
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
      (onClick)="picker.open()"
    />
    <mat-datepicker #picker />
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
  readonly value = input<DateInput>(null);
  readonly placeholder = input<UiText>(null);
  readonly readonly = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });
  readonly min = input<DateInput>(null);
  readonly max = input<DateInput>(null);
  readonly hasError = input(false, { transform: flag });
  readonly inputStyle = input({}, { transform: or<StyleRecord>({}) });
  readonly inputFontSize = input<string | null>(null);
  readonly toggleIconPositionFromTop = input<string | null>(null);
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  readonly onChange = output<string | null>();
  readonly onFocus = output();

  protected readonly date = computed(() => parseDate(this.value()));
  protected readonly earliest = computed(() => parseDate(this.min()));
  protected readonly latest = computed(() => parseDate(this.max()));
  protected readonly fieldStyle = computed(() =>
    errorBorderStyle(this.inputStyle(), this.hasError()),
  );

  protected emitChange({ value }: MatDatepickerInputEvent<Date>): void {
    this.onChange.emit(value?.toISOString() ?? null);
  }
}
