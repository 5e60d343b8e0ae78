/*
 * Lays out photos as a cover with columns of two, scrolls them column by column and keeps track of
 * the one that is selected. The inputs are turned into one ordered list, from which both the
 * columns and the stepping are derived. The arrows depend on measured sizes, so they are updated
 * after the view exists, on each scroll and after each change of size.
 */
import {
  AfterViewInit,
  Component,
  ElementRef,
  OnInit,
  computed,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { BrontideColor } from '@app/core/common/colors';
import { cssUrl } from '@app/core/platform/image-url';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SectionCollapserComponent } from '@app/ui/choices/section-collapser.component';
import { DialogFrameDirective } from '@app/ui/dialogs/dialog-frame.directive';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flagOr, or } from '@app/ui/input-transforms';
import { Observable, debounceTime, fromEvent } from 'rxjs';
import { PhotoEditorComponent } from '../gallery/photo-editor.component';
import { columnEdges, distanceToEdge } from './columns';
import { scrollSideways } from './scroll-sideways';

const COLLAPSED = 'photo-scroller-collapsed';
const SCROLL_DURATION = 200;
const RESIZE_PAUSE = 100;

/** A vehicle's photos in a row: the cover large, the others in two lines beside it. */
@Component({
  selector: 'photo-gallery-scroller',
  imports: [
    DialogFrameDirective,
    BrontIconComponent,
    PhotoEditorComponent,
    SectionCollapserComponent,
    TranslatePipe,
  ],
  templateUrl: './photo-gallery-scroller.component.html',
  styleUrl: './photo-gallery-scroller.component.scss',
})
export class PhotoGalleryScrollerComponent extends BaseComponent implements OnInit, AfterViewInit {
  readonly all_photo_urls = input([], { transform: or<readonly string[]>([]) });
  readonly cover_photo_url = input<string | null>();
  readonly showCollapser = input(true, { transform: flagOr(true) });
  readonly backgroundColor = input(BrontideColor.Aquahaze, {
    transform: or<string>(BrontideColor.Aquahaze),
  });

  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');
  private readonly row = viewChild.required<ElementRef<HTMLElement>>('row');

  protected readonly collapsed = signal(false);
  protected readonly leftNavEnabled = signal(false);
  protected readonly rightNavEnabled = signal(false);
  protected readonly navButtonsVisible = signal(false);
  protected readonly selectedPhoto = signal<string | null>(null);

  /** The cover comes first, wherever it stands in the list. */
  private readonly photos = computed(() => {
    const cover = this.cover_photo_url();
    const all = this.all_photo_urls();
    // Only the first match is taken out. A cover that isn't in the list gives -1, which removes
    // nothing, and it still goes first.
    const place = all.findIndex((url) => url === cover);
    const others = all.filter((_, index) => index !== place);
    return cover ? [cover, ...others] : others;
  });
  protected readonly columns = computed(() => {
    const others = this.photos().slice(this.cover_photo_url() ? 1 : 0);
    // The first half fills the upper line and the rest the lower one: b, c, d, e, f become [b, e],
    // [c, f], [d, null]. Rounding up leaves any gap at the lower right.
    const half = Math.ceil(others.length / 2);
    return others.slice(0, half).map((above, index) => [above, others[half + index] ?? null]);
  });
  protected readonly cssUrl = cssUrl;

  ngOnInit(): void {
    // A strip without a collapser ignores the stored choice, since its user couldn't open it
    // again.
    this.collapsed.set(this.showCollapser() && localStorage.getItem(COLLAPSED) === 'true');
  }

  ngAfterViewInit(): void {
    const container = this.container().nativeElement;
    // The container changes with the room on the page, the row with its photos. A ResizeObserver
    // also reports once when it starts, which sets the arrows for the first time.
    const sizes$ = sizeChanges([container, this.row().nativeElement]);
    this.takeUntilDestroyed(sizes$.pipe(debounceTime(RESIZE_PAUSE))).subscribe(() =>
      this.updateArrows(),
    );
    this.takeUntilDestroyed(fromEvent(container, 'scroll')).subscribe(() => this.updateArrows());
  }

  protected toggleCollapsed(): void {
    this.collapsed.update((isCollapsed) => !isCollapsed);
    // One key for all strips, so the choice made here holds for the next one that is opened.
    localStorage.setItem(COLLAPSED, String(this.collapsed()));
  }

  protected scroll(direction: 1 | -1): void {
    const container = this.container().nativeElement;
    // Relies on the row's first two children being the cover and one column. They are measured on
    // each click, as their sizes may have changed; a missing one counts as 0 wide.
    const [cover, tile] = this.row().nativeElement.children;
    const edges = columnEdges(widthOf(cover), widthOf(tile), this.columns().length);
    // With a cover of 200 and columns of 100, going right from 250 gives 50. At the last edge it
    // is 0 and the strip stays put.
    const distance = distanceToEdge(edges, container.scrollLeft, direction);
    scrollSideways(container, distance, SCROLL_DURATION);
  }

  protected open(url: string | null | undefined): void {
    // A URL that isn't among the photos clears the selection, just as null does.
    this.selectedPhoto.set(url && this.photos().includes(url) ? url : null);
  }

  /** Goes round at both ends. */
  protected step(by: 1 | -1): void {
    const photos = this.photos();
    const index = photos.indexOf(this.selectedPhoto() ?? '');
    // With nothing selected the index is -1: forward then gives 0, the first photo, while backward
    // needs the last one named outright.
    const next = index < 0 && by < 0 ? photos.length - 1 : index + by;
    // Of three photos, 3 % 3 is 0, the first, and -1 % 3 stays -1, which at() reads as the last.
    // An empty list ends in null.
    this.selectedPhoto.set(photos.at(next % photos.length) ?? null);
  }

  private updateArrows(): void {
    const { scrollLeft, clientWidth, scrollWidth } = this.container().nativeElement;
    this.leftNavEnabled.set(scrollLeft > 0);
    // Zoomed pages scroll by fractions of a pixel.
    this.rightNavEnabled.set(scrollWidth - scrollLeft - clientWidth > 1);
    this.navButtonsVisible.set(scrollWidth > clientWidth);
  }
}

const widthOf = (element?: Element): number => element?.getBoundingClientRect().width ?? 0;

/** Also when the page gives the element more or less room without the window changing. */
function sizeChanges(elements: readonly Element[]): Observable<void> {
  return new Observable((subscriber) => {
    const observer = new ResizeObserver(() => subscriber.next());
    for (const element of elements) observer.observe(element);
    // Runs on unsubscribing, so the observer doesn't outlive the component.
    return () => observer.disconnect();
  });
}
