/*
 * Shows which records the current page covers and the buttons that turn it. The caller's pager
 * seeds a local copy, and the range, the length and the disabled state are all derived from that
 * copy. Turning a page replaces the copy first and then emits it, so the display moves before the
 * caller has answered; a new pager from the caller replaces the copy again.
 */
import {
  Component,
  ElementRef,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import { Pager } from '../../model/pager';
import { ChatCornerService } from '@app/core/state/chat-corner.service';
import { PageButtonsComponent, PageEvent } from './page-buttons.component';
import { PagingResultsDisplayComponent } from './paging-results-display.component';

/** Turns the pages of any list that has a `Pager`. */
@Component({
  selector: 'paging-controls',
  imports: [PageButtonsComponent, PagingResultsDisplayComponent],
  template: `
    <div class="paging" [class.beside-chat]="includeChatPadding()">
      <paging-results-display [pager]="isUnknown() ? null : current()" />
      @if (current(); as pager) {
        <page-buttons
          [length]="length()"
          [pageIndex]="pager.pageIndex"
          [pageSize]="pager.pageSize"
          [pageSizeOptions]="pageSizeOptions()"
          [hasPageSizes]="pageSizeSelectionEnabled()"
          [hasFirstAndLast]="firstLastButtonsEnabled()"
          [disabled]="isDisabled()"
          (onPage)="turnPage($event)"
        />
      }
    </div>
  `,
  styleUrl: './paging-controls.component.scss',
})
export class PagingControlsComponent {
  readonly pager = input<Pager | null>();
  readonly pageSizeOptions = input([5, 10, 25, 100], {
    transform: or<readonly number[]>([5, 10, 25, 100]),
  });
  readonly firstLastButtonsEnabled = input(false, { transform: flag });
  readonly pageSizeSelectionEnabled = input(true, { transform: flagOr(true) });
  readonly isLoading = input(false, { transform: flag });
  /** How many records the caller holds. */
  readonly recordCount = input<number | null>();
  /** Callers bind it; nothing shown depends on it. */
  readonly searchTerm = input<string | null>(null);
  /** Keeps the page buttons clear of the chat icon, also before it is there: they stay in place. */
  readonly includeChatPadding = input(true, { transform: flagOr(true) });

  readonly onChange = output<Pager>();

  /** Shows the page asked for at once, until the caller says otherwise. */
  protected readonly current = linkedSignal(() => this.pager() ?? null);

  /**
   * Holds on the first page when fewer records are held than fit on it: with a page size of 25, 7
   * records give true and 25 give false, since more may follow. A missing count is taken as 0.
   */
  private readonly isOnlyPage = computed(() => {
    const pager = this.current();
    return !!pager && pager.pageIndex === 0 && (this.recordCount() ?? 0) < pager.pageSize;
  });
  /**
   * While this holds the range display gets null instead of the pager; the page buttons stay.
   */
  protected readonly isUnknown = computed(() =>
    Pager._isUnknown(this.current(), this.isLoading(), this.recordCount() ?? 0),
  );
  protected readonly isDisabled = computed(() => this.isLoading() || this.isOnlyPage());
  /**
   * On an only page the records held count, whatever total the pager carries.
   */
  protected readonly length = computed(() =>
    this.isOnlyPage() ? (this.recordCount() ?? 0) : (this.current()?.total ?? 0),
  );

  constructor() {
    const bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const chatCorner = inject(ChatCornerService);
    // The cleanup runs before each new run and when the component is destroyed, so the bar's claim
    // on the corner ends with it.
    effect((onCleanup) => {
      if (this.includeChatPadding()) onCleanup(chatCorner.keepClear(bar, { hasRoom: true }));
    });
  }

  protected turnPage({ pageIndex, pageSize }: PageEvent): void {
    // A new object, because setting the same reference would not notify the signal's readers.
    const pager = { ...Pager.create(this.current()), pageIndex, pageSize };
    // The range display reads recordIndex, not pageIndex, so both must move together: page index 2
    // with 25 per page gives 50.
    pager.recordIndex = pageIndex * pageSize;
    this.current.set(pager);
    this.onChange.emit(pager);
  }
}
