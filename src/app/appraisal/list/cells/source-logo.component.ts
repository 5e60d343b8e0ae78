/*
 * Shows the source of an appraisal as a picture, or else as a tag. The record goes through the
 * display service, and the template takes the first that exists: picture, tag with tooltip, plain
 * tag. With none of them the cell stays empty. Tag texts pass through the translate pipe, since
 * they can be keys or plain names.
 */
import { Component, computed, inject, input } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { flag } from '@app/ui/input-transforms';
import { AppraisalSourceDisplayService, SourcedRecord } from './appraisal-source-display.service';

/** The logo or the name of the source that an appraisal came from. */
@Component({
  selector: 'source-logo',
  imports: [MatTooltip, TranslatePipe],
  template: `
    @if (display(); as source) {
      @if (source.imageUrl) {
        <img
          alt=""
          loading="lazy"
          [class]="imageClass()"
          [src]="source.imageUrl"
          [style.max-height]="maxHeight()"
        />
      } @else if (source.tagDisplay.tooltip) {
        <span [class]="source.tagDisplay.class" [matTooltip]="source.tagDisplay.tooltip">{{
          source.tagDisplay.display | translate
        }}</span>
      } @else if (source.tagDisplay.display) {
        <span [class]="source.tagDisplay.class">{{ source.tagDisplay.display | translate }}</span>
      }
    }
  `,
  styleUrl: './source-logo.component.scss',
  host: { '[class.align-right]': 'alignRight()' },
})
export class SourceLogoComponent extends BaseGridCellComponent<SourcedRecord> {
  /**
   * Limits the picture through an inline style; tags are not affected.
   */
  readonly maxHeight = input<string | null>();
  /**
   * Can be written as a bare attribute, which arrives as an empty string; the transform turns it
   * into the boolean for the host class.
   */
  readonly alignRight = input(false, { transform: flag });

  private readonly sources = inject(AppraisalSourceDisplayService);

  /**
   * The check is needed because the service throws without a record.
   */
  protected readonly display = computed(() => {
    const record = this.record();
    return record ? this.sources.getSourceDisplay(record) : null;
  });
  /** Sources hold blanks, so they go in as a text of classes. */
  protected readonly imageClass = computed(() =>
    ['source-image', this.record()?.attribution_source, this.display()?.imageClass]
      .filter(Boolean)
      .join(' '),
  );
}
