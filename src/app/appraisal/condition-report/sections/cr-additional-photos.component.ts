/*
 * Shows two groups of tiles: the photos that additionalPhotos() picks from the appraisal, and the
 * pictures of its defects with amount, place and comment. Both lists are computed from one signal
 * on AppraisalStore, so they follow the same appraisal. A group without pictures leaves out its
 * heading too, and with both empty the host has no elements and the styles hide it, page break
 * included.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dollarDisplay } from '@app/core/utils/numbers';
import { CrSectionHeaderComponent } from '@app/vehicle/panels/summary/cr-section-header.component';
import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ReportPhotoComponent } from './report-photo.component';
import { additionalPhotos } from './report-photos';

/** The photos that found no place at the top, and those of the damages with their amounts. */
@Component({
  selector: 'cr-additional-photos',
  imports: [CrSectionHeaderComponent, ReportPhotoComponent, TranslatePipe],
  template: `
    @if (photos().length) {
      <cr-section-header text="additionalPhotos" />
      <div class="tiles">
        @for (photo of photos(); track photo.imageid) {
          <report-photo [photo]="photo" [subject]="'' + ($index + 1)" />
        }
      </div>
    }
    @if (damages().length) {
      <cr-section-header text="damagePhotos" />
      <div class="tiles">
        @for (damage of damages(); track $index) {
          <figure>
            <report-photo [photo]="damage.photo" [subject]="damage.location.trim() | translate" />
            <figcaption>
              <span>
                {{ damage.photo.imageType | translate }}
                <span class="price">
                  - <span class="amount">{{ damage.amount }}</span></span
                >
              </span>
              <span>
                {{ damage.location.trim() | translate }}
                @if (damage.count > 1) {
                  ({{ damage.position }} {{ 'of' | translate }} {{ damage.count }})
                }
              </span>
              <span>{{ damage.comment }}</span>
            </figcaption>
          </figure>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    :host(:empty) {
      display: none;
    }

    /* Without photos a new page would hold next to nothing. */
    :host(:not(:empty)) {
      break-before: page;
    }

    .tiles {
      display: grid;
      grid-template-columns: repeat(4, minmax(0, 1fr));
      gap: var(--space-3);
    }

    figure {
      break-inside: avoid;
    }

    figcaption {
      display: grid;
      padding: var(--space-1) 0;
      font-size: 12px;
      line-height: 16px;
      overflow-wrap: anywhere;
    }

    .amount {
      color: var(--color-red);
    }

    :host-context(.hide-pricing) .price {
      display: none;
    }

    @media screen and (max-width: 767px) {
      .tiles {
        grid-template-columns: repeat(2, minmax(0, 1fr));
      }
    }
  `,
})
export class CrAdditionalPhotosComponent {
  private readonly store = inject(AppraisalStore);
  /**
   * The selector ignores the state it is handed and asks the store for the complete appraisal
   * instead.
   */
  private readonly appraisal = this.store.selectSignal(() => this.store.getCompleteAppraisal());
  protected readonly photos = computed(() => additionalPhotos(this.appraisal()));
  /**
   * Makes one tile per picture and not per defect: defects with 2, 0 and 1 pictures give 3 tiles.
   * A missing list gives none.
   */
  protected readonly damages = computed(() =>
    (this.appraisal().defect_list ?? []).flatMap(photosOfDefect),
  );
}

/**
 * Repeats the defect's data for each of its pictures. An amt of 250 with 3 pictures gives three
 * entries, each with the full amount as minus 250 and positions 1 to 3 of 3, so the amounts of the
 * tiles must not be added up.
 */
function photosOfDefect({ defect, amt, location, comment }: DefectRecord) {
  const pics = defect.pics ?? [];
  // The photo record is what a picture holds under key; the index starts at 0, hence the 1 added
  // for the position that readers see.
  return pics.map(({ key: photo }, index) => ({
    photo,
    amount: dollarDisplay(-(amt ?? 0)),
    location,
    comment,
    position: index + 1,
    count: pics.length,
  }));
}
