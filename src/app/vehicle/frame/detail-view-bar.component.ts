/*
 * Draws a narrow bar with a control for folding on the left, and the history button and projected
 * tags on the right. It changes nothing itself: clicks go out as events, and the parent answers
 * with new inputs. Whether the history button appears, and with which icon, follows from the count
 * of related records and from whether that count is known.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SectionCollapserComponent } from '@app/ui/choices/section-collapser.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { flag, flagOr } from '@app/ui/input-transforms';

/** Under the details of a record: folds them, and leads to its history and its tags. */
@Component({
  selector: 'detail-view-bar',
  imports: [BrontIconComponent, SectionCollapserComponent, TranslatePipe],
  template: `
    @if (collapserVisible()) {
      <section-collapser
        text="details"
        [collapsed]="isCollapsed()"
        (click)="collapseToggled.emit()"
      />
    }
    <div class="right">
      @if (historyIcon(); as icon) {
        <button
          type="button"
          [attr.aria-label]="'history' | translate"
          (click)="historyClicked.emit()"
        >
          <span>{{ 'history' | translate }}</span>
          <bront-icon [name]="icon" [fontSizePx]="16" />
        </button>
      }
      <ng-content select="[tagsSelectContent]" />
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-height: 24px;
      padding: 0 var(--space-4);
      background: var(--color-lily-white);
    }

    section-collapser {
      align-self: flex-start;
    }

    .right,
    button {
      display: flex;
      gap: var(--space-1);
      align-items: center;
    }

    .right {
      gap: var(--space-3);
      margin-left: auto;
    }

    button {
      height: 24px;
      color: var(--color-blue);
      cursor: pointer;
    }

    /* What fingers reach of its buttons lies over the next part. */
    @media (pointer: coarse) {
      :host {
        position: relative;
        z-index: 1;
        min-height: 32px;
      }

      .right {
        gap: 28px;
      }

      .right ::ng-deep button::before {
        inset: -4px min(0px, 50% - 20px) -12px;
      }

      .right ::ng-deep [role='button']::before {
        inset: -6px -13px -19px;
      }
    }

    @media (max-width: 479px) {
      button span {
        display: none;
      }
    }
  `,
})
export class DetailViewBarComponent {
  readonly isCollapsed = input(false, { transform: flag });
  readonly collapserVisible = input(true, { transform: flagOr(true) });
  /**
   * Null and undefined count as 0, which hides the history button.
   */
  readonly relatedRecordsCount = input<number | null>();
  /** It couldn't be loaded: who opens it asks again. */
  readonly isHistoryUnknown = input(false, { transform: flag });

  /**
   * The bar doesn't turn `isCollapsed` itself. The parent has to, or the control keeps showing the
   * old state.
   */
  readonly collapseToggled = output();
  /**
   * Can also fire while the history is unknown, as the button is then shown with the error icon.
   */
  readonly historyClicked = output();

  /** The icons count to nine. */
  protected readonly historyIcon = computed((): IconName | null => {
    // Comes before the count, because a history that failed to load may have none, and the button
    // would vanish along with the way to ask again.
    if (this.isHistoryUnknown()) return 'error_outline';
    const count = this.relatedRecordsCount() ?? 0;
    if (count <= 0) return null;
    // 3 gives `filter_3`, 9 gives `filter_9`, and 10 or more gives `filter_9_plus`. The cast holds
    // only for whole numbers from 1 to 9: the line above rules out 0 and less, and the comparison
    // here what is over 9.
    return count > 9 ? 'filter_9_plus' : (`filter_${count}` as IconName);
  });
}
