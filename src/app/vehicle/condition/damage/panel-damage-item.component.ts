import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { NumbersOnlyDirective } from '@app/ui/inputs/numbers-only.directive';
import type { PanelRecord } from '@app/vehicle/record/model/appraisal';
import type { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { PhotoStripComponent } from '../parts/photo-strip.component';
import { PhotoUploadService } from '../parts/photo-upload.service';
import { PanelPhotosService } from './panel-photos.service';

/** One panel with its repair amount. The record is the appraisal's own and changed in place. */
@Component({
  selector: 'panel-damage-item',
  imports: [BrontIconComponent, NumbersOnlyDirective, PhotoStripComponent, TranslatePipe],
  template: `
    <div class="line">
      <input
        #description
        type="text"
        class="description"
        [value]="panel().desc ?? ''"
        [disabled]="readOnly()"
        [placeholder]="'enterDefectDescription' | translate"
        [attr.aria-label]="'enterDefectDescription' | translate"
        (input)="describe(description.value)"
      />
      <input
        #amount
        type="text"
        class="amount"
        inputmode="numeric"
        maxlength="6"
        data-qa="panel-amount"
        [numbersOnly]="{ positiveNumbersOnly: true }"
        [value]="panel().amount"
        [disabled]="readOnly()"
        [attr.aria-label]="'conditionAmountOf' | translate: { name: panel().desc ?? '' }"
        (focus)="amount.select()"
        (input)="price(amount.value)"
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
      (removed)="panelPhotos.remove(panel())"
    />
  `,
  styleUrl: './panel-damage-item.component.scss',
  providers: [PhotoUploadService],
})
export class PanelDamageItemComponent {
  readonly panel = input.required<PanelRecord>();
  readonly readOnly = input(false, { transform: flag });

  readonly amountChanged = output();
  readonly removed = output();

  private readonly appraisalStore = inject(AppraisalStore);
  protected readonly panelPhotos = inject(PanelPhotosService);
  protected readonly uploads = inject(PhotoUploadService);

  private readonly ofAppraisal = this.appraisalStore.selectSignal(
    ({ appraisal }) => appraisal?.vehicle_images,
  );
  protected readonly photos = computed<Photo[]>(() => {
    // The panel's photo comes and goes together with one of the appraisal.
    this.ofAppraisal();
    const { imageid, thumb_img } = this.panel();
    return thumb_img ? [{ imageid, thum_img: thumb_img }] : [];
  });

  protected describe(text: string): void {
    this.panel().desc = text;
    this.appraisalStore.saveAppraisalDebounced();
  }

  protected price(text: string): void {
    this.panel().amount = text;
    this.amountChanged.emit();
  }

  protected upload(file: FormData): void {
    const panel = this.panel();
    this.uploads.start('panelDamage', file, (photo) => this.panelPhotos.set(panel, photo));
  }
}
