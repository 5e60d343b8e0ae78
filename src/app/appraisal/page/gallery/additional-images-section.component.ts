/*
 * Shows the images of one source as tiles that can be viewed and ticked for import. The choice
 * isn't held here: clicks go to `AdditionalImagesStateService`, and `state` reads back which urls
 * are ticked and which one is shown. Only `loadedImages` is the section's own, fed by the load
 * events of the pictures. Importing the whole set is left to the parent, which is told through
 * `importSectionSet`.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { ProgressLineComponent } from '@app/ui/display/progress-line.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';
import { AdditionalImagesStateService } from '@app/vehicle/photos/sources/additional-images-state.service';
import { isPlaceholder, placeholderUrl } from './placeholder';

/** The images of one source. */
@Component({
  selector: 'additional-images-section',
  imports: [
    BrontIconComponent,
    GridCheckboxComponent,
    LabelPipe,
    ProgressLineComponent,
    TranslatePipe,
  ],
  template: `
    <header>
      <bront-icon name="photo_library" [fontSizePx]="20" />
      <h3>{{ title() | translate }}</h3>
      @if (canImportAll()) {
        <button
          type="button"
          class="import"
          [attr.aria-label]="'addThisSetToAppraisal' | label: (title() | translate)"
          (click)="importSectionSet.emit()"
        >
          {{ 'addThisSetToAppraisal' | translate }}
        </button>
      }
    </header>
    @if (importInProcess()) {
      <progress-line />
    }
    <div class="tiles">
      @for (url of urls(); track $index) {
        <div
          class="tile"
          [class.selected]="url === state().shownUrl"
          [class.read-only]="readOnly()"
        >
          <button
            type="button"
            [class.loading]="!isPlaceholder(url) && !loadedImages().has(url)"
            [attr.aria-label]="('photo' | translate) + ' ' + ($index + 1)"
            (click)="images.setSelectedAdditionalImageUrl(url)"
          >
            <img
              alt=""
              loading="lazy"
              [src]="url"
              (load)="showLoaded(url)"
              (error)="replace(url)"
            />
          </button>
          @if (allowImport() && !readOnly() && loadedImages().has(url)) {
            <grid-checkbox
              [aria-label]="'photoCarousel.check' | label: '' + ($index + 1)"
              [isChecked]="state().checkedUrls.includes(url)"
              [disabled]="importInProcess()"
              (onChange)="images.toggleImage(url)"
            />
          }
        </div>
      }
    </div>
  `,
  styleUrl: './additional-images-section.component.scss',
  host: { '[attr.title]': 'null' },
})
export class AdditionalImagesSectionComponent {
  readonly title = input<UiText>();
  /**
   * Tiles are tracked by position, so the same url may occur twice. Both tiles then share one tick
   * and one loaded mark, as these go by url.
   */
  readonly urls = input([], { transform: or<readonly string[]>([]) });
  readonly allowImport = input(false, { transform: flag });
  readonly importInProcess = input(false, { transform: flag });
  /**
   * Takes away the checkboxes and the import button; a click on a tile still selects its image for
   * viewing.
   */
  readonly readOnly = input(false, { transform: flag });

  readonly importSectionSet = output();

  protected readonly images = inject(AdditionalImagesStateService);
  protected readonly state = this.images.selectSignal((state) => ({
    checkedUrls: [...state.selectedImagesUrls],
    shownUrl: state.selectedAdditionalImageUrl,
  }));
  /**
   * Decides when a tile stops looking as if it were loading and, where import is allowed, gets its
   * checkbox. A picture that hasn't arrived can't be ticked.
   */
  protected readonly loadedImages = signal<ReadonlySet<string>>(new Set());
  /**
   * The whole set is offered only while nothing is ticked. `checkedUrls` isn't narrowed to this
   * section's `urls`, so a ticked url from elsewhere in the shared state hides the button here
   * too.
   */
  protected readonly canImportAll = computed(
    () =>
      this.allowImport() &&
      !this.readOnly() &&
      !this.importInProcess() &&
      this.state().checkedUrls.length === 0,
  );
  protected readonly isPlaceholder = isPlaceholder;

  protected showLoaded(url: string): void {
    // A placeholder fires a load event as well; leaving it out keeps it from getting a checkbox
    // and being imported. The set is copied because a signal compares by identity and wouldn't
    // notice an `add` to the one it holds.
    if (!isPlaceholder(url)) this.loadedImages.update((urls) => new Set(urls).add(url));
  }

  protected replace(url: string): void {
    // A placeholder that fails is left alone, or it would be replaced by a placeholder again, and
    // so on with each failure.
    if (!isPlaceholder(url)) this.images.urlFailedToLoad(url, placeholderUrl());
  }
}
