/*
 * Shows the categories in a row, writes the chosen one to the store and brings its editor into
 * view. The entries and the choice are both computed from the store, so a click shows up here by
 * way of the state. The page is local and tells which half of the row is in view; the arrows set
 * it directly, and scrolling by hand sets it after a short pause.
 */
import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { DisclosuresPanel } from '@app/vehicle/record/pricing/condition/disclosures-state';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { Subject, debounceTime } from 'rxjs';
import { describeCategories } from './condition-categories';
import { ConditionDisclosuresMenuItemComponent } from './condition-disclosures-menu-item.component';

/**
 * Milliseconds without a scroll event before the position is read.
 */
const SCROLL_PAUSE = 25;
/** The row counts as turned from here on. */
const TURNED_FROM = 128;
/**
 * The browser cuts a position beyond the end down to the last one, so this needn't match the width
 * of the row.
 */
const FAR_RIGHT = 500;

/** The eight categories. On phones they scroll sideways, in two halves. */
@Component({
  selector: 'condition-disclosures-menu',
  imports: [BrontIconComponent, ConditionDisclosuresMenuItemComponent, TranslatePipe],
  templateUrl: './condition-disclosures-menu.component.html',
  styleUrl: './condition-disclosures-menu.component.scss',
})
export class ConditionDisclosuresMenuComponent {
  private readonly injector = inject(Injector);
  private readonly disclosuresStore = inject(DisclosuresStore);
  private readonly state = this.disclosuresStore.selectSignal((state) => state);
  private readonly row = viewChild.required<ElementRef<HTMLElement>>('row');
  /**
   * Carries no position: that is read from the row once the pause is over.
   */
  protected readonly scrolled = new Subject<void>();

  protected readonly page = signal<1 | 2>(1);
  protected readonly selectedPanel = computed(() => this.state().selectedPanel);
  protected readonly categories = computed(() => describeCategories(this.state()));

  constructor() {
    // takeUntilDestroyed without an argument needs the injection context, so this has to stay in
    // the constructor.
    this.scrolled
      .pipe(debounceTime(SCROLL_PAUSE), takeUntilDestroyed())
      .subscribe(() => this.followScroll());
  }

  selectCondition(key: DisclosuresPanel): void {
    this.disclosuresStore.setSelectedPanel(key);
    // The new editor isn't in the page until the next render, and measuring earlier would give the
    // old height. The injector is passed along because a click runs outside the injection context.
    afterNextRender(() => this.showEditor(), { injector: this.injector });
  }

  next(): void {
    this.turnTo(2, FAR_RIGHT);
  }

  previous(): void {
    this.turnTo(1, 0);
  }

  /** It may have opened below the screen. */
  private showEditor(): void {
    const panel = this.row().nativeElement.closest('condition-disclosures-panel');
    // Nothing moves if the lower edge of the panel is already on the screen.
    if (!panel || panel.getBoundingClientRect().bottom <= window.innerHeight) return;
    panel.scrollIntoView({ block: 'start', behavior: 'smooth' });
  }

  private turnTo(page: 1 | 2, position: number): void {
    // Set at once, so the arrows needn't wait for the scroll event.
    this.page.set(page);
    this.row().nativeElement.scrollLeft = position;
  }

  private followScroll(): void {
    const position = this.row().nativeElement.scrollLeft;
    // From 1 to 128 the page stays as it was: 0 gives the first, 60 changes nothing, 129 gives the
    // second.
    if (position <= 0) this.page.set(1);
    else if (position > TURNED_FROM) this.page.set(2);
  }
}
