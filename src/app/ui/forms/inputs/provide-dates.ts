/*
 * Supplies the providers that Material's date picker needs: a locale, the native date adapter,
 * display formats and translated labels. Locale and labels are worked out when the injector first
 * creates them, so a later change of language doesn't reach instances that already exist.
 */
import { Provider, inject } from '@angular/core';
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

/**
 * Null leaves the form to the adapter: the native one ignores parse formats and writes dates in
 * the locale's default style, such as 12/31/2025 for en-US.
 */
const formats: MatDateFormats = {
  parse: { dateInput: null, timeInput: null },
  display: {
    dateInput: null,
    monthYearLabel: { year: 'numeric', month: 'short' },
    dateA11yLabel: { year: 'numeric', month: 'long', day: 'numeric' },
    monthYearA11yLabel: { year: 'numeric', month: 'long' },
    timeInput: { hour: 'numeric', minute: 'numeric' },
    timeOptionLabel: { hour: 'numeric', minute: 'numeric' },
  },
};

/** What screen readers say of the calendar. */
function calendarTexts(): MatDatepickerIntl {
  const texts = inject(TranslationService);
  // Assigned onto a real instance, which keeps its `changes` stream, its methods and the labels
  // not listed here.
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
      // Any language other than "fr" gets en-US. The native adapter injects this token, so it
      // decides how dates are written.
      useFactory: () => (inject(LocaleService).currentLanguage === 'fr' ? 'fr-CA' : 'en-US'),
    },
    { provide: DateAdapter, useClass: NativeDateAdapter },
    { provide: MAT_DATE_FORMATS, useValue: formats },
    { provide: MatDatepickerIntl, useFactory: calendarTexts },
  ];
}
