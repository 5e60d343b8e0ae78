/*
 * Shows one category of the condition checklist as a summary panel, with an icon, a translated
 * title, the category's price and its rows. The category input picks both the heading from a fixed
 * table and the matching slice of the disclosures store, so one class serves several selectors.
 * Keys, adjustments and answers go on to the adjustment list, which decides what counts as found
 * or denied.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import type { ChecklistCategory } from '@app/vehicle/record/pricing/condition/checklist';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AppraisalPanelAdjustmentListComponent } from './appraisal-panel-adjustment-list.component';
import { AppraisalPanelPhotosComponent } from './appraisal-panel-photos.component';
import { AppraisalPanelComponent } from './appraisal-panel.component';
import { SummaryPanelBase } from './summary-panel.base';

/**
 * Typing the table by ChecklistCategory makes a category without a heading a compile error. The
 * title is a translation key and the icon is the name of an SVG file without its extension; lights
 * shares the mechanical drawing.
 */
const FRAMES: Record<ChecklistCategory, { title: string; icon: string }> = {
  aftermarket: { title: 'aftermarketModifications', icon: 'aftermarket' },
  lights: { title: 'warningLights', icon: 'mechanical' },
  mechanical: { title: 'mechanical', icon: 'mechanical' },
  other: { title: 'disclosures', icon: 'other' },
};

/** The items of one category, ticked or not. */
@Component({
  selector:
    'appraisal-aftermarket-panel, appraisal-disclosures-panel, appraisal-lights-panel, appraisal-mechanical-panel',
  imports: [
    AppraisalPanelAdjustmentListComponent,
    AppraisalPanelComponent,
    AppraisalPanelPhotosComponent,
    TranslatePipe,
  ],
  template: `
    <appraisal-panel
      [icon]="'assets/images/condition-items/' + frame().icon + '.svg'"
      [title]="frame().title | translate"
      [price]="state().price"
    >
      <appraisal-panel-adjustment-list
        [keys]="state().keys"
        [adjustments]="state().adjustments"
        [issues]="issues()"
      />
      @if (photos().length) {
        <appraisal-panel-photos [photos]="photos()" />
      }
    </appraisal-panel>
  `,
})
export class AppraisalChecklistPanelComponent extends SummaryPanelBase {
  readonly category = input.required<ChecklistCategory>();

  /**
   * The whole state is selected because the category is a required input, which can't be read yet
   * while fields are initialised. The computed signals below read it later, once it is bound.
   */
  private readonly disclosures = inject(DisclosuresStore).selectSignal((state) => state);
  protected readonly frame = computed(() => FRAMES[this.category()]);
  protected readonly state = computed(() => this.disclosures()[this.category()]);
  /**
   * Unwraps the stored answers into the flat form the adjustment list reads: { a: { value: 1 }, b:
   * { value: 0 } } becomes { a: 1, b: 0 }, so a is found and b denied.
   */
  protected readonly issues = computed(() =>
    Object.fromEntries(
      Object.entries(this.state().disclosures).map(([key, { value }]) => [key, value]),
    ),
  );
  /** Only aftermarket parts have photos of their own here. */
  protected readonly photos = computed(() =>
    this.category() === 'aftermarket' ? this.disclosures().aftermarket.photos : [],
  );
}
