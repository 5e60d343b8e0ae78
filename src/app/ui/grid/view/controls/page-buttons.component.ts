/*
 * Works out from the number of records, the page and its size which pages can be reached, and
 * emits the page the user asks for. It doesn't move by itself: the parent has to answer an event
 * by setting pageIndex and pageSize anew. Both the buttons and the size field emit the same kind
 * of event.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';

export interface PageEvent {
  /**
   * Counted from 0.
   */
  pageIndex: number;
  pageSize: number;
}

/** Buttons that lead to other pages, and the choice of how long a page is. */
@Component({
  selector: 'page-buttons',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    @if (hasPageSizes()) {
      <select
        [attr.aria-label]="'grid.pageSize' | translate"
        [disabled]="disabled()"
        (change)="choosePageSize($event)"
      >
        @for (size of pageSizeOptions(); track size) {
          <option [value]="size" [selected]="size === pageSize()">{{ size }}</option>
        }
      </select>
    }
    @for (button of buttons(); track button.label) {
      <button
        type="button"
        [disabled]="disabled() || !button.isPossible"
        [attr.aria-label]="button.label | translate"
        [attr.data-qa]="'paging-' + button.label"
        (click)="onPage.emit({ pageIndex: button.pageIndex, pageSize: pageSize() })"
      >
        <bront-icon [name]="button.icon" [fontSizePx]="24" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
    }

    button {
      display: grid;
      place-content: center;
      width: 40px;
      height: 40px;
      border-radius: 50%;
      cursor: pointer;

      &:hover:enabled {
        background: var(--color-athens-gray);
      }

      &:disabled {
        color: var(--color-gray-chateau);
        cursor: default;
      }
    }

    select {
      height: 28px;
      margin-right: var(--space-2);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      background: var(--color-white);
    }
  `,
})
export class PageButtonsComponent {
  /**
   * Counts records, not pages.
   */
  readonly length = input(0);
  readonly pageIndex = input(0);
  /**
   * Has to be above 0, since the number of records is divided by it.
   */
  readonly pageSize = input(50);
  readonly pageSizeOptions = input<readonly number[]>([]);
  readonly hasPageSizes = input(false);
  readonly hasFirstAndLast = input(false);
  readonly disabled = input(false);

  readonly onPage = output<PageEvent>();

  protected readonly buttons = computed(() => {
    const index = this.pageIndex();
    // With 120 records and 50 to a page, 2.4 is rounded up to 3 pages, so the last index is 2.
    // Without records the result would be -1; the lower bound makes it 0, and no button is
    // possible.
    const last = Math.max(Math.ceil(this.length() / this.pageSize()) - 1, 0);
    const [back, on] = [index > 0, index < last];
    const edges = this.hasFirstAndLast();
    // On the first page the previous button aims at -1 and on the last the next one aims past the
    // end, but both are disabled then.
    return [
      ...(edges ? [buttonTo('firstPage', 'first_page', 0, back)] : []),
      buttonTo('previousPage', 'chevron_left', index - 1, back),
      buttonTo('nextPage', 'chevron_right', index + 1, on),
      ...(edges ? [buttonTo('lastPage', 'last_page', last, on)] : []),
    ];
  });

  /** The first record of the page stays in sight. */
  protected choosePageSize({ target }: Event): void {
    const pageSize = Number((target as HTMLSelectElement).value);
    // Page 3 with 50 records begins at record 150. With 100 to a page, 1.5 is rounded down to page
    // 1, which holds records 100 to 199 and so still shows it.
    const firstRecord = this.pageIndex() * this.pageSize();
    this.onPage.emit({ pageIndex: Math.floor(firstRecord / pageSize), pageSize });
  }
}

/**
 * The label serves as translation key, as tracking key and as part of data-qa, so renaming one
 * changes all three.
 */
function buttonTo(label: string, icon: IconName, pageIndex: number, isPossible: boolean) {
  return { label, icon, pageIndex, isPossible };
}
