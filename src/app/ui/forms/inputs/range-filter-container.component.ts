/*
 * Lays out two projected inputs with an arrow between them, and below them the errors that concern
 * both. The attribute selectors decide the places, so the minimum stands first whatever order the
 * parent writes them in. Content with neither attribute isn't shown.
 */
import { Component, input } from '@angular/core';
import type { Translatable } from '@app/core/common/translatable';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { or } from '@app/ui/input-transforms';
import { ErrorsListFlavorKey } from '@app/ui/inputs/errors-list-flavors';
import { ErrorsListComponent } from '@app/ui/inputs/errors-list.component';

/** The two inputs of a range, marked `minInput` and `maxInput`, and what is wrong with the pair. */
@Component({
  selector: 'range-filter-container',
  imports: [BrontIconComponent, ErrorsListComponent],
  template: `
    <div class="range">
      <ng-content select="[minInput]" />
      <bront-icon name="arrow_forward" [fontSizePx]="16" />
      <ng-content select="[maxInput]" />
    </div>
    @if (errors().length) {
      <errors-list [errors]="errors()" [flavorKey]="ErrorsListFlavorKey.pinkBgRedNoBullet" />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .range {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto minmax(0, 1fr);
      align-items: center;
      gap: 2px;

      /* Two lists share a narrow column, and the longest choice shall fit. */
      --select-padding: 0 16px 0 5px;
      --select-arrow-inset: 1px;
      --text-normal: var(--text-small);
    }
  `,
})
export class RangeFilterContainerComponent {
  /**
   * An empty list draws no error box at all, so the range takes no extra height.
   */
  readonly errors = input([], { transform: or<readonly Translatable[]>([]) });

  /**
   * Templates reach only members of their class, so the imported constant is exposed here.
   */
  protected readonly ErrorsListFlavorKey = ErrorsListFlavorKey;
}
