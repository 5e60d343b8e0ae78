import { Injectable, Provider, inject } from '@angular/core';
import {
  DateAdapter,
  MAT_DATE_FORMATS,
  MAT_DATE_LOCALE,
  MatDateFormats,
  NativeDateAdapter,
} from '@angular/material/core';
import { MatDatepickerIntl } from '@angular/material/datepicker';
import { LocaleService } from '@app/core/translation/locale.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { dateDisplay, parseDate } from '@app/core/utils/dates';

const FIELD_FORMAT = 'MM/DD/YYYY';

const formats: MatDateFormats = {
  parse: { dateInput: null, timeInput: null },
  display: {
    dateInput: FIELD_FORMAT,
    monthYearLabel: { year: 'numeric', month: 'short' },
    dateA11yLabel: { year: 'numeric', month: 'long', day: 'numeric' },
    monthYearA11yLabel: { year: 'numeric', month: 'long' },
    timeInput: { hour: 'numeric', minute: 'numeric' },
    timeOptionLabel: { hour: 'numeric', minute: 'numeric' },
  },
};

/** Days are written as everywhere else in the application, in each language. */
@Injectable()
class DayAdapter extends NativeDateAdapter {
  override format(date: Date, displayFormat: object | string): string {
    return displayFormat === FIELD_FORMAT
      ? dateDisplay(date, '')
      : super.format(date, displayFormat as object);
  }

  /** Month, day and year, the year with two or four digits, or the year first. */
  override parse(value: unknown): Date | null {
    const text = String(value ?? '').trim();
    if (!text) return null;
    const parts = /^(\d{1,2})[/.-](\d{1,2})[/.-](\d{4}|\d{2})$/.exec(text);
    if (!parts) return (/^\d{4}-\d{2}-\d{2}$/.test(text) && parseDate(text)) || this.invalid();
    const [month = 0, day = 0, year = 0] = parts.slice(1).map(Number);
    const date = new Date(year < 100 ? 2000 + year : year, month - 1, day);
    return date.getMonth() === month - 1 && date.getDate() === day ? date : this.invalid();
  }
}

/** What screen readers say of the calendar. */
function calendarTexts(): MatDatepickerIntl {
  const texts = inject(TranslationService);
  return Object.assign(new MatDatepickerIntl(), {
    closeCalendarLabel: texts.translate('calendar.close'),
    prevMonthLabel: texts.translate('calendar.previousMonth'),
    nextMonthLabel: texts.translate('calendar.nextMonth'),
    prevYearLabel: texts.translate('calendar.previousYear'),
    nextYearLabel: texts.translate('calendar.nextYear'),
    prevMultiYearLabel: texts.translate('calendar.previousYears'),
    nextMultiYearLabel: texts.translate('calendar.nextYears'),
    switchToMonthViewLabel: texts.translate('calendar.chooseDate'),
    switchToMultiYearViewLabel: texts.translate('calendar.choose'),
  });
}

/** For a component that places the kit's date picker. */
export function provideDates(): Provider[] {
  return [
    {
      provide: MAT_DATE_LOCALE,
      useFactory: () => (inject(LocaleService).currentLanguage === 'fr' ? 'fr-CA' : 'en-US'),
    },
    { provide: DateAdapter, useClass: DayAdapter },
    { provide: MAT_DATE_FORMATS, useValue: formats },
    { provide: MatDatepickerIntl, useFactory: calendarTexts },
  ];
}
