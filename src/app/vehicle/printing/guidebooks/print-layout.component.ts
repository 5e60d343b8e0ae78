/*
 * Renders a cached guidebook layout as a page for printing. The route's key parameter picks the
 * record, which PrintGuidebookService stored beforehand, so the page asks no book for values
 * itself. The record also carries the language of the user who asked for it, and an effect
 * switches the page to that language.
 */
import { Component, computed, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { GeneralCacheService } from '@app/core/platform/general-cache.service';
import { LocaleService } from '@app/core/translation/locale.service';
import type { GuidebookPrintLayout } from './guidebook-print-layout';
import { GuidebookPrintDealerInfoComponent } from './sections/guidebook-print-dealer-info.component';
import { GuidebookPrintDisclaimerComponent } from './sections/guidebook-print-disclaimer.component';
import { GuidebookPrintHeaderComponent } from './sections/guidebook-print-header.component';
import { GuidebookPrintMmrHistoricAndProjectedComponent } from './sections/guidebook-print-mmr-historic-and-projected.component';
import { GuidebookPrintMmrValuesComponent } from './sections/guidebook-print-mmr-values.component';
import { GuidebookPrintNotesComponent } from './sections/guidebook-print-notes.component';
import { GuidebookPrintOptionalValuesComponent } from './sections/guidebook-print-optional-values.component';
import { GuidebookPrintSelectedAggregatesComponent } from './sections/guidebook-print-selected-aggregates.component';
import { GuidebookPrintSelectedOptionsComponent } from './sections/guidebook-print-selected-options.component';
import { GuidebookPrintStandardEquipmentComponent } from './sections/guidebook-print-standard-equipment.component';
import { GuidebookPrintVehicleInfoComponent } from './sections/guidebook-print-vehicle-info.component';

/** The printed page of a guidebook. */
@Component({
  selector: 'print-layout',
  imports: [
    GuidebookPrintDealerInfoComponent,
    GuidebookPrintDisclaimerComponent,
    GuidebookPrintHeaderComponent,
    GuidebookPrintMmrHistoricAndProjectedComponent,
    GuidebookPrintMmrValuesComponent,
    GuidebookPrintNotesComponent,
    GuidebookPrintOptionalValuesComponent,
    GuidebookPrintSelectedAggregatesComponent,
    GuidebookPrintSelectedOptionsComponent,
    GuidebookPrintStandardEquipmentComponent,
    GuidebookPrintVehicleInfoComponent,
  ],
  templateUrl: './print-layout.component.html',
  styles: `
    :host {
      display: block;
      padding: var(--space-4);
      background: var(--color-white);
    }
  `,
})
export class PrintLayoutComponent {
  private readonly generalCache = inject(GeneralCacheService);
  /**
   * Typed as undefined until the route delivers its parameters, hence the optional access further
   * down.
   */
  private readonly params = toSignal(inject(ActivatedRoute).params);

  private readonly locale = inject(LocaleService);

  /**
   * Runs again when the key changes, so the page can move to another record without being rebuilt.
   * Readers treat the record as possibly absent.
   */
  protected readonly data = computed(() =>
    this.generalCache.getCache<GuidebookPrintLayout>(String(this.params()?.['key'])),
  );

  constructor() {
    // Only undefined leaves the locale as it is; a language of 0 would still be applied. As an
    // effect, this follows the record and runs again when its language changes.
    effect(() => {
      const language = this.data()?.language;
      if (language !== undefined) this.locale.setLanguageByIdIfNotMatching(language);
    });
  }
}
