/*
 * Edits any of four disclosure categories, with the `category` input deciding which part of the
 * store is shown, which service takes the changes and which price table applies. The checklist
 * below reports what the dealer did; the handlers pass it to the service and then ask the
 * appraisal store to save. The changed state returns through the `disclosures` signal and redraws
 * the list. Photos are a special case: the aftermarket category has one shared strip, the others
 * have them per item.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AftermarketDisclosuresStateService } from '@app/vehicle/record/condition/aftermarket-disclosures-state.service';
import type { ManualAdjustment } from '@app/vehicle/record/condition/checklist-state-service';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { LightsDisclosuresStateService } from '@app/vehicle/record/condition/lights-disclosures-state.service';
import { MechanicalDisclosuresStateService } from '@app/vehicle/record/condition/mechanical-disclosures-state.service';
import { OtherDisclosuresStateService } from '@app/vehicle/record/condition/other-disclosures-state.service';
import { LIGHTS_KEYS } from '@app/vehicle/record/model/disclosure-keys';
import {
  CHECKLISTS,
  type ChecklistCategory,
} from '@app/vehicle/record/pricing/condition/checklist';
import type { ItemComment } from '../parts/condition-disclosure-details.component';
import { ConditionCategoryBase } from '../parts/condition-category.base';
import { ConditionDisclosuresService } from '../parts/condition-disclosures.service';
import { PhotoStripComponent } from '../parts/photo-strip.component';
import { PhotoUploadService } from '../parts/photo-upload.service';
import { ConditionChecklistComponent } from './condition-checklist.component';

/** The warning lights, drawn as they look on a dashboard. */
const LIGHTS = Object.fromEntries(
  LIGHTS_KEYS.map(({ key }) => [key, `assets/images/warning-lights/${key}.svg`]),
);

/** An editor of ticked items: each change is priced by the category's service and saved from here. */
@Component({
  selector:
    'lights-disclosures, mechanical-disclosures, other-disclosures, aftermarket-disclosures',
  imports: [BrontIconComponent, ConditionChecklistComponent, PhotoStripComponent, TranslatePipe],
  template: `
    @if (consumerNote(); as note) {
      <div class="consumer-note">
        <bront-icon name="error" [fontSizePx]="18" />
        <span>"{{ note }}" - {{ 'reportedByConsumer' | translate }}</span>
      </div>
    }
    <condition-checklist
      [state]="state()"
      [scanSection]="scanSection()"
      [icons]="category() === 'lights' ? LIGHTS : {}"
      [hasPhotos]="!sharesPhotos()"
      [readOnly]="readOnly()"
      (toggled)="toggleAdjustment($event)"
      (valueChanged)="valueChanged($event)"
      (described)="describe($event)"
    />
    @if (sharesPhotos()) {
      <photo-strip
        canAdd
        [photos]="photos()"
        [readOnly]="readOnly()"
        [isUploading]="uploads.isRunning()"
        (added)="upload($event)"
        (removed)="services.aftermarket.deletePhoto($event)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }

    .consumer-note {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      color: var(--color-red);
      overflow-wrap: anywhere;
    }
  `,
  providers: [PhotoUploadService],
})
export class ChecklistDisclosuresComponent extends ConditionCategoryBase {
  /**
   * The tag name doesn't set this, so it must be bound beside whichever selector is used. Reading
   * a required input before it is bound throws, which is why the fields below read it inside
   * `computed`.
   */
  readonly category = input.required<ChecklistCategory>();

  private readonly questions = inject(ConditionDisclosuresService);
  private readonly disclosures = inject(DisclosuresStore).selectSignal((state) => state);
  protected readonly uploads = inject(PhotoUploadService);
  /**
   * All four are injected up front, because `inject` works only while the component is being
   * created and the category isn't known by then. The names must match the values of
   * `ChecklistCategory`, which index this object.
   */
  protected readonly services = {
    lights: inject(LightsDisclosuresStateService),
    mechanical: inject(MechanicalDisclosuresStateService),
    other: inject(OtherDisclosuresStateService),
    aftermarket: inject(AftermarketDisclosuresStateService),
  };

  /**
   * Makes the constant of the module visible to the template.
   */
  protected readonly LIGHTS = LIGHTS;
  /**
   * Depends on both the store and the input, so a change of either gives the checklist its new
   * state.
   */
  protected readonly state = computed(() => this.disclosures()[this.category()]);
  /**
   * Taken from the aftermarket part whatever the category is; the template reads it only where
   * `sharesPhotos` is true.
   */
  protected readonly photos = computed(() => this.disclosures().aftermarket.photos);
  /** Parts that didn't come with the vehicle have theirs together. */
  protected readonly sharesPhotos = computed(() => this.category() === 'aftermarket');
  /**
   * Lights and mechanical have scan findings to show. For the other two this is null, which makes
   * the checklist treat its items as not found by a scan.
   */
  protected readonly scanSection = computed(() => {
    const category = this.category();
    return category === 'lights' || category === 'mechanical' ? category : null;
  });
  /** The one entry whose value is a text. */
  protected readonly consumerNote = computed(() => {
    const value: unknown = this.state().disclosures['mechanicalOtherNote']?.value;
    return typeof value === 'string' ? value : '';
  });

  toggleAdjustment(key: string): void {
    const service = this.services[this.category()];
    // The services name their toggle differently, and the `in` test both picks the method and
    // narrows the type. One that has `toggleSelected` is called through it, even if it has
    // `toggleKey` as well.
    if ('toggleSelected' in service) service.toggleSelected(key);
    else service.toggleKey(key);
    this.appraisalStore.saveAppraisalDebounced();
  }

  valueChanged({ key, value }: ManualAdjustment): void {
    // Looked up at each change, so the comparison uses the vehicle that the store holds at that
    // moment.
    const table = CHECKLISTS[this.category()].table(this.appraisalStore.getVehicle());
    // An amount equal to the table's isn't the dealer's own and is stored as null. With -150 in
    // the table for `tpms`, entering -500 stores -500, and entering -150 stores null. A key that
    // the table lacks gives undefined here, so a number entered for it is stored as it is.
    const isTable = value === table[key]?.adjustment;
    // The change and its save sit together in the callback, so neither happens unless
    // `overridePrice` runs it.
    this.questions.overridePrice(() => {
      this.services[this.category()].setManualAdjustment({ key, value: isTable ? null : value });
      this.appraisalStore.saveAppraisalDebounced();
    });
  }

  describe({ key, comment }: ItemComment): void {
    this.services[this.category()].setComment(key, comment);
    this.appraisalStore.saveAppraisalDebounced();
  }

  protected upload(file: FormData): void {
    // The category is fixed, since the strip that calls this is drawn for aftermarket parts alone.
    this.uploads.start('aftermarket', file, (photo) => this.services.aftermarket.addPhoto(photo));
  }
}
