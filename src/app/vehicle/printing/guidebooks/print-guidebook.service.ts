/*
 * Builds the record that the print page shows and stores it in the general cache.
 * generatePrintLayout asks the chosen book's service for its print data, layoutOf merges that with
 * the vehicle, odometer and dealer details of the open appraisal, and the cache key goes back to
 * the caller. The layout has two shapes, one for mmr and one for the other books, told apart by
 * layoutType. An appraisal must be in the store by the time the data arrives, as its fields are
 * read without a check.
 */
import { Injectable, Injector, inject } from '@angular/core';
import { GeneralCacheService } from '@app/core/platform/general-cache.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { isFrench } from '@app/core/utils/page-language';
import { BOOK_SERVICES } from '@app/vehicle/guidebooks/books/book-services';
import type { MmrAdjustments } from '@app/vehicle/guidebooks/books/mmr.service';
import { BOOKS, type BookName } from '@app/vehicle/guidebooks/model/books';
import type { Guidebook } from '@app/vehicle/guidebooks/model/guidebook';
import type { GuidebookPrintData } from '@app/vehicle/guidebooks/model/packaged-valuation';
import type { ValueCell } from '@app/vehicle/guidebooks/model/value-tables';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { AppraisalUtils } from '@app/vehicle/record/model/appraisal-utils';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { pick } from 'lodash-es';
import { Observable, map } from 'rxjs';
import {
  type DealerInfo,
  type GuidebookPrintLayout,
  type GuidebookPrintOptions,
  type MmrHistory,
  PRINTED_CONTACTS,
  type PrintedValues,
  type VehicleToPrint,
} from './guidebook-print-layout';

/** Puts a guidebook's values and the open appraisal together to a page. */
@Injectable({ providedIn: 'root' })
export class PrintGuidebookService {
  private readonly injector = inject(Injector);
  private readonly store = inject(AppraisalStore);
  private readonly odometer = inject(OdometerStateService);
  private readonly vexaService = inject(VexaService);
  private readonly generalCache = inject(GeneralCacheService);
  private readonly translation = inject(TranslationService);

  /**
   * Looked up by name at each call, so this class does not have to inject the service of every
   * book up front.
   */
  serviceOf(book: BookName): Guidebook {
    return this.injector.get<Guidebook>(BOOK_SERVICES[book]);
  }

  bookHasError(book: BookName): boolean {
    return this.serviceOf(book).hasError();
  }

  /** Gives the key under which the page finds its record. */
  generatePrintLayout(options: GuidebookPrintOptions): Observable<string> {
    // The record is written inside map, so nothing is cached before the result is subscribed to,
    // and each emission writes again.
    return this.serviceOf(options.selectedBook)
      .getPrintData(options.selectedCondition ?? undefined)
      .pipe(map((data) => this.generalCache.setCache(this.layoutOf(options, data))));
  }

  private layoutOf(options: GuidebookPrintOptions, data: GuidebookPrintData): GuidebookPrintLayout {
    // A book without a printMark of its own gets its ordinary logo.
    const { logo, printMark = logo, printName } = BOOKS[options.selectedBook];
    const common = {
      headerInfo: { logo: printMark, name: printName },
      vehicleInfo: this.vehicleInfo(data),
      dealerInfo: this.dealerInfo(),
      notes: options.notes,
      language: this.vexaService.user?.profile.language,
      disclaimer: data.disclaimer,
    };
    // The type of the data does not tell the books apart, so this test is what justifies the casts
    // in both branches.
    if (options.selectedBook === 'mmr') {
      const units = this.odometer.getState().abbreviatedUnits;
      return {
        ...common,
        layoutType: 'mmr',
        adjustmentInfo: { ...(data.adjustedValues as MmrAdjustments), units },
        additionalValuesInfo: data.additionalValues as MmrHistory,
      };
    }
    const values = data.adjustedValues as ValueCell;
    // Null, blank or unreadable input counts as 0; a total of 10,000 with an adjustment of 500
    // becomes 10,500.
    const dealer = Number(options.dealerAdjustment) || 0;
    return {
      ...common,
      layoutType: 'standard',
      adjustmentInfo: {
        ...values,
        dealer,
        total: values.total + dealer,
        valuesType: this.captionOf(options),
        selectedArea: data.selectedArea,
      },
      standardEquipment: this.store.getVehicle()?.includes?.split(',') ?? [],
      selectedOptions: {
        show: options.includedValues.optionValues,
        options: data.selectedOptions,
      },
      additionalValuesInfo: printedValues(options, data.additionalValues),
    };
  }

  /** "Tradein-Average" is headed "Tradein Values - Average", in French as in the list of choices. */
  private captionOf({ selectedBook, selectedCondition }: GuidebookPrintOptions): string {
    const pairs = this.serviceOf(selectedBook).marketConditions;
    // The label is used only for French; a condition without a match falls through to the English
    // form.
    const label = pairs.find(({ value }) => value === selectedCondition)?.label;
    if (label && isFrench()) return this.translation.translate(label);
    // Without a hyphen there is no second part: "Wholesale" becomes "Wholesale Values".
    const [market, ...condition] = (selectedCondition ?? '').split('-');
    return [`${market} Values`, ...condition].join(' - ');
  }

  private vehicleInfo({ normalizedYmmt }: GuidebookPrintData): VehicleToPrint {
    // The reading comes from the odometer state and not from the appraisal. Fields set after the
    // spread win over any of the same name in normalizedYmmt.
    const { value, abbreviatedUnits } = this.odometer.getState();
    const appraisal = this.store.getAppraisal();
    return {
      ...normalizedYmmt,
      vin: appraisal.vin,
      odometer: value,
      odometerUnits: abbreviatedUnits,
      coverImageUrl: AppraisalUtils.getCoverImage(appraisal),
    };
  }

  private dealerInfo(): DealerInfo {
    // The lead date takes precedence over the appraisal date, and a missing location becomes an
    // empty object because the dealer section reads its city and state directly.
    const appraisal = this.store.getAppraisal();
    return {
      ...pick(appraisal, PRINTED_CONTACTS),
      appraisalId: appraisal.id,
      date: appraisal.leaddate || appraisal.appraisaldate,
      location: appraisal.location ?? {},
    };
  }
}

/** The switches speak for their own values; others are always printed. */
function printedValues(
  { includedValues }: GuidebookPrintOptions,
  additionalValues: object,
): PrintedValues {
  const values = additionalValues as Record<string, number | undefined>;
  const switches = includedValues as Record<string, boolean>;
  return Object.fromEntries(
    Object.entries(values).map(([key, value]) => {
      // A switched value also needs a non-zero amount: a loanValue of 0 stays hidden even when
      // switched on. A key without a switch is shown even if its value is undefined.
      const show = key in switches ? !!switches[key] && !!value : true;
      return [key, { show, value }];
    }),
  );
}
