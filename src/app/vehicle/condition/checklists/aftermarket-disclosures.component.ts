/*
 * Shows the aftermarket checklist above one strip of photos that belongs to the whole category.
 * Ticks, amounts and comments go to the handlers inherited from `ChecklistEditorBase`, which
 * change the category's service and ask for a save. Photos bypass those handlers and go straight
 * to the service, and the new state comes back through the `state` signal.
 */
import { Component, inject } from '@angular/core';
import { AftermarketDisclosuresStateService } from '@app/vehicle/record/condition/aftermarket-disclosures-state.service';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import type { Photo } from '@app/vehicle/record/model/photo';
import { PhotoStripComponent } from '../parts/photo-strip.component';
import { PhotoUploadService } from '../parts/photo-upload.service';
import { ChecklistEditorBase } from './checklist-editor.base';
import { ConditionChecklistComponent } from './condition-checklist.component';

/** Parts that didn't come with the vehicle. They share their photos. */
@Component({
  selector: 'aftermarket-disclosures',
  imports: [ConditionChecklistComponent, PhotoStripComponent],
  template: `
    <condition-checklist
      [state]="state()"
      [hasPhotos]="false"
      [readOnly]="readOnly()"
      (toggled)="toggleAdjustment($event)"
      (valueChanged)="valueChanged($event)"
      (described)="describe($event)"
    />
    <photo-strip
      canAdd
      [photos]="state().photos"
      [readOnly]="readOnly()"
      [isUploading]="uploads.isRunning()"
      (added)="upload($event)"
      (removed)="removePhoto($event)"
    />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }
  `,
  providers: [PhotoUploadService],
})
export class AftermarketDisclosuresComponent extends ChecklistEditorBase {
  /**
   * Fills the abstract field of the base class, whose handlers set amounts and comments through
   * it.
   */
  protected readonly category = inject(AftermarketDisclosuresStateService);
  /**
   * Comes from this component's own `providers`, so the instance lives and ends with the
   * component.
   */
  protected readonly uploads = inject(PhotoUploadService);

  protected readonly state = inject(DisclosuresStore).selectSignal(
    ({ aftermarket }) => aftermarket,
  );

  /**
   * Called by the inherited `toggleAdjustment`, which asks for the save afterwards; saving here as
   * well would double it.
   */
  protected override toggle(key: string): void {
    this.category.toggleKey(key);
  }

  protected upload(file: FormData): void {
    // The photo joins the category in the callback, once the upload service hands over a finished
    // `Photo`, not when the file is chosen.
    this.uploads.start('aftermarket', file, (photo) => this.category.addPhoto(photo));
  }

  protected removePhoto(photo: Photo): void {
    this.category.deletePhoto(photo);
  }
}
