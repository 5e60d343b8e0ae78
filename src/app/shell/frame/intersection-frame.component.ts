/*
 * Lets a column of projected items be scrolled one item at a time and works out which arrows are
 * active. Whenever the set of items changes, they are watched anew by the intersection service,
 * whose reports trigger a fresh look at the first and the last item. Arrows and scrolling share
 * one source, the class that the service writes on the items, and keep no position of their own.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  booleanAttribute,
  contentChildren,
  effect,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { Subscription, merge } from 'rxjs';
import { ClickAndHoldDirective } from './click-and-hold.directive';
import { IntersectionItemDirective } from './intersection-item.directive';
import { IntersectionMarker, IntersectionService } from './intersection.service';

/** New items are laid out first. */
const LAYOUT_TIME = 300;
/** Heights are fractions of pixels: without it an item that just fits counts as cut off. */
const ROOT_MARGIN = '1px';

/** A column that scrolls item by item and shows arrows instead of a scroll bar. */
@Component({
  selector: 'intersection-frame',
  imports: [BrontIconComponent, ClickAndHoldDirective],
  templateUrl: './intersection-frame.component.html',
  styleUrl: './intersection-frame.component.scss',
})
export class IntersectionFrameComponent {
  readonly useScrollArrows = input(false, { transform: booleanAttribute });
  /**
   * Handed to the service as `mark`: only then do items get the class that `isInView` reads.
   */
  readonly hideItemsNotIntersecting = input(false, { transform: booleanAttribute });

  protected readonly isUpActive = signal(false);
  protected readonly isDownActive = signal(false);

  private readonly intersectionService = inject(IntersectionService);
  private readonly intersectors = contentChildren(IntersectionItemDirective, { descendants: true });
  private readonly scrollArea = viewChild.required<ElementRef<HTMLElement>>('scrollArea');
  private watches?: Subscription;

  constructor() {
    // Runs again when the items change. The cleanup drops a timer still waiting, so of several
    // quick changes only the last list is watched. What `watch` reads inside the timer isn't
    // tracked by the effect.
    effect((onCleanup) => {
      const items = this.elements();
      const timer = setTimeout(() => this.watch(items), LAYOUT_TIME);
      onCleanup(() => clearTimeout(timer));
    });
    inject(DestroyRef).onDestroy(() => this.watches?.unsubscribe());
  }

  scrollToTop(): void {
    this.scrollArea().nativeElement.scrollTo({ top: 0 });
  }

  /** Answers false when the first item is in view already. */
  readonly scrollUp = (): boolean => {
    // With items 2 to 4 in view, item 1 is brought to the top edge. With item 0 in view the index
    // is -1, which finds nothing.
    const items = this.elements();
    return scrollTo(items[items.findIndex(isInView) - 1], 'start');
  };

  /** Answers false when the last item is in view already. */
  readonly scrollDown = (): boolean => {
    const items = this.elements();
    // With none in view this is -1, and -1 + 1 would wrongly pick the first item.
    const last = items.findLastIndex(isInView);
    return scrollTo(last < 0 ? undefined : items[last + 1], 'end');
  };

  private elements(): HTMLElement[] {
    return this.intersectors().map(({ element }) => element);
  }

  private watch(items: HTMLElement[]): void {
    this.watches?.unsubscribe();
    const root = this.scrollArea().nativeElement;
    const mark = this.hideItemsNotIntersecting();
    this.watches = merge(
      ...items.map((item, index) =>
        this.intersectionService.init(item, index, root, ROOT_MARGIN, null, mark),
      ),
    ).subscribe(() => this.evaluateArrows(items));
  }

  /**
   * Reads the classes rather than the report, as one item's change says nothing of the other end.
   * An empty list turns both arrows off.
   */
  private evaluateArrows(items: HTMLElement[]): void {
    const [first] = items;
    const last = items.at(-1);
    this.isUpActive.set(this.useScrollArrows() && !!first && !isInView(first));
    this.isDownActive.set(this.useScrollArrows() && !!last && !isInView(last));
  }
}

/**
 * An item that hasn't been marked yet counts as in view.
 */
function isInView(item: HTMLElement): boolean {
  return !item.classList.contains(IntersectionMarker.NOT_INTERSECTING);
}

function scrollTo(item: HTMLElement | undefined, block: ScrollLogicalPosition): boolean {
  item?.scrollIntoView({ behavior: 'smooth', block, inline: 'nearest' });
  return !!item;
}
