/*
 * Shows one panel as a row with description, deduction and at most one photo. The row does not
 * write the panel's text or amount itself: it emits the changed fields or the removal, and the
 * parent applies them. Photos take another way, through the upload and condition photo services.
 * Amounts are positive in the record and negative in the deduction field, so the sign turns once
 * on the way in and once on the way out.
 */
import { Component, ElementRef, computed, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import type { PanelRecord } from '@app/vehicle/record/model/appraisal';
import type { Photo } from '@app/vehicle/record/model/photo';
import { ConditionPhotosService } from '../parts/condition-photos.service';
import { DeductionFieldComponent } from '../parts/deduction-field.component';
import { PhotoStripComponent } from '../parts/photo-strip.component';
import { PhotoUploadService } from '../parts/photo-upload.service';

/** One panel with what its repair costs. */
@Component({
  selector: 'panel-damage-item',
  imports: [
    BrontIconComponent,
    DeductionFieldComponent,
    FieldTextDirective,
    PhotoStripComponent,
    TranslatePipe,
  ],
  template: `
    <div class="line">
      <input
        #description
        type="text"
        class="description"
        [fieldText]="panel().desc ?? ''"
        [disabled]="readOnly()"
        [placeholder]="'enterDefectDescription' | translate"
        [attr.aria-label]="'enterDefectDescription' | translate"
        (settled)="changed.emit({ desc: $event })"
      />
      <deduction-field
        [value]="cost()"
        [name]="panel().desc"
        [readOnly]="readOnly()"
        (changed)="changed.emit({ amount: 0 - ($event ?? 0) })"
      />
      @if (!readOnly()) {
        <button
          type="button"
          class="remove"
          [attr.aria-label]="'conditionRemove' | translate: { name: panel().desc ?? '' }"
          (click)="removed.emit()"
        >
          <bront-icon name="close" [fontSizePx]="18" />
        </button>
      }
    </div>
    <photo-strip
      removeIcon="close"
      [photos]="photos()"
      [canAdd]="!photos().length"
      [readOnly]="readOnly()"
      [isUploading]="uploads.isRunning()"
      (added)="upload($event)"
      (removed)="conditionPhotos.remove($event)"
    />
  `,
  styleUrl: './panel-damage-item.component.scss',
  providers: [PhotoUploadService],
})
export class PanelDamageItemComponent {
  readonly panel = input.required<PanelRecord>();
  /** Typed or not, a positive number. */
  readonly amount = input.required<number | string>();
  readonly readOnly = input(false, { transform: flag });

  /**
   * Carries only the fields that changed. A deduction of -90 leaves as amount 90, and an emptied
   * field as 0.
   */
  readonly changed = output<Partial<PanelRecord>>();
  readonly removed = output();

  protected readonly conditionPhotos = inject(ConditionPhotosService);
  /**
   * Provided by this component, so a running upload shows in its own row and not in the others.
   */
  protected readonly uploads = inject(PhotoUploadService);
  private readonly description = viewChild.required<ElementRef<HTMLInputElement>>('description');

  /**
   * 90 or '90' gives -90; text that is no number gives 0. Subtracting from 0 instead of negating
   * keeps a zero from becoming -0.
   */
  protected readonly cost = computed(() => 0 - (Number(this.amount()) || 0));
  /**
   * The thumbnail decides, not the imageid: without thumb_img the strip is empty and offers to add
   * a photo.
   */
  protected readonly photos = computed<Photo[]>(() => {
    const { imageid, thumb_img } = this.panel();
    return thumb_img ? [{ imageid, thum_img: thumb_img }] : [];
  });

  /**
   * Works only once the row has been rendered, since a required view query throws before that.
   */
  focus(): void {
    this.description().nativeElement.focus();
  }

  protected upload(file: FormData): void {
    // Called with the finished photo, which is then added through the condition photos. The panel
    // goes along as it is when the upload starts.
    const keep = (photo: Photo) => this.conditionPhotos.add(photo);
    this.uploads.start('panelDamage', file, keep, this.panel());
  }
}
