/*
 * Draws records as markers over a canvas that carries the trend lines, with axis labels and a
 * popup. The measured width sets the size signal; from it and the inputs the layout is computed,
 * and points, labels and lines all derive from that layout. Until there is a size the whole
 * element is hidden. Pointer and click handlers find their point through an index on the marker,
 * which the popup and the click output then use.
 */
import {
  Component,
  ElementRef,
  OnInit,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { type DistanceUnit, inThousands } from '@app/core/utils/numbers';
import { isFrench } from '@app/core/utils/page-language';
import { or } from '@app/ui/input-transforms';
import { Subject, debounceTime } from 'rxjs';
import {
  APPRAISED_VEHICLE_ID,
  MARKER_SIZE,
  type ScatterplotPoint,
  type ScatterplotRecord,
  layOutScatterplot,
} from './scatterplot-layout';
import { ScatterplotPopupComponent } from './scatterplot-popup.component';

/**
 * Milliseconds without a further change of size before the plot is measured.
 */
const DRAWING_PAUSE = 250;
/** What the labels of the upward axis take. */
const LABELS_WIDTH = 29;
const TILE_GAP = 4;
/**
 * Height of a tile as a share of its width.
 */
const TILE_FORM = 2 / 3;
const SELECTION_OFFSET = 3;

interface PlotSize {
  width: number;
  height: number;
}

/** Records as points on a plane, with their trend. Hovering one tells about it. */
@Component({
  selector: 'scatterplot',
  imports: [ScatterplotPopupComponent, TranslatePipe],
  templateUrl: './scatterplot.component.html',
  styleUrl: './scatterplot.component.scss',
  host: { '[style.visibility]': "size() ? null : 'hidden'" },
})
export class ScatterplotComponent extends BaseComponent implements OnInit {
  readonly pointData = input.required<readonly ScatterplotRecord[]>();
  readonly xProperty = input.required<string>();
  readonly yProperty = input.required<string>();
  readonly xPrefix = input('', { transform: or('') });
  readonly yPrefix = input('', { transform: or('') });
  /** Of the records' distances, for the popup. */
  readonly unit = input<DistanceUnit>('mi');
  readonly popupPhotoWidth = input<string | null>();
  readonly popupPhotoHeight = input<string | null>();

  readonly onPointClick = output<{ pointData: ScatterplotPoint }>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private readonly popup = viewChild.required(ScatterplotPopupComponent);

  /** Unknown until the element has a width that stays. */
  protected readonly size = signal<PlotSize | null>(null);
  /**
   * Null without a size, and also when the layout finds too few points to plot; the readers below
   * then fall back to empty lists.
   */
  protected readonly layout = computed(() => {
    const size = this.size();
    return (
      size &&
      layOutScatterplot({
        ...size,
        records: this.pointData(),
        xProperty: this.xProperty(),
        yProperty: this.yProperty(),
      })
    );
  });
  protected readonly points = computed(() => this.layout()?.points ?? []);
  protected readonly xLabels = computed(() => this.labels(this.layout()?.xTicks, this.xPrefix()));
  protected readonly yLabels = computed(() => this.labels(this.layout()?.yTicks, this.yPrefix()));
  /**
   * Kept by id and not by index, so the selection survives a new layout in which the points stand
   * elsewhere.
   */
  protected readonly selectedId = signal<ScatterplotRecord['id'] | null>(null);
  protected readonly APPRAISED_VEHICLE_ID = APPRAISED_VEHICLE_ID;
  /**
   * Top row first, each from left to right. The words are fixed and fit a plot with miles across
   * and price upwards.
   */
  protected readonly tiles = [
    ['highPrice', 'lowMiles'],
    ['highPrice', 'highMiles'],
    ['lowPrice', 'lowMiles'],
    ['lowPrice', 'highMiles'],
  ];

  constructor() {
    super();
    // Runs again whenever the size or the layout changes, as drawLines reads both signals.
    effect(() => this.drawLines());
  }

  /** The window, the sidebar or the filters beside the plot may change its width. */
  ngOnInit(): void {
    const changes$ = new Subject<void>();
    // Also reports once right after observe(), which leads to the first measurement.
    const observer = new ResizeObserver(() => changes$.next());
    observer.observe(this.host);
    // The observer isn't an RxJS subscription, so takeUntilDestroyed wouldn't stop it.
    this.destroyed$.subscribe(() => observer.disconnect());
    this.takeUntilDestroyed(changes$.pipe(debounceTime(DRAWING_PAUSE))).subscribe(() =>
      this.measure(),
    );
    // Not bound in the template: a thousand points would be checked at each move of the mouse.
    this.host.addEventListener('pointerover', ({ target }) => this.showPopup(target));
    // Unlike pointerover this doesn't bubble: it comes when the pointer leaves the whole plot, not
    // on the way from one marker to another.
    this.host.addEventListener('pointerleave', () => this.popup().close());
  }

  private measure(): void {
    const width = this.host.clientWidth - LABELS_WIDTH;
    // A host that isn't displayed has a width of 0; the last size is then kept. An unchanged width
    // ends here too, so the change of height that a new size causes doesn't lead to another
    // drawing.
    if (width <= 0 || width === this.size()?.width) return;
    const tileWidth = width / 2 - TILE_GAP / 2;
    // Two rows of tiles and the gap between them. A host of 429 pixels leaves a width of 400,
    // tiles of 198 by 132 and a height of 268.
    this.size.set({ width, height: 2 * Math.round(tileWidth * TILE_FORM) + TILE_GAP });
  }

  private drawLines(): void {
    const size = this.size();
    const context = this.canvas().nativeElement.getContext('2d');
    // The size was read above, so the effect still depends on it after returning here and runs
    // again once it is known.
    if (!size || !context) return;
    const density = window.devicePixelRatio || 1;
    // Setting the width or height clears a canvas and resets its transform. That removes the old
    // lines, also when there is no layout, and is why scale() has to follow each time. At a
    // density of 2, a plot of 400 by 268 gets 800 by 536 canvas pixels, while the lines are still
    // given in CSS pixels.
    context.canvas.width = size.width * density;
    context.canvas.height = size.height * density;
    context.scale(density, density);
    for (const { color, from, to } of this.layout()?.lines ?? []) {
      context.beginPath();
      context.strokeStyle = color;
      context.moveTo(0, from);
      context.lineTo(size.width, to);
      context.stroke();
    }
  }

  private labels(ticks: readonly number[] | undefined, prefix: string): string[] {
    return (ticks ?? []).map((tick) => {
      // Ticks at or below zero read "0", without the thousands form; the prefix is added to them
      // as well.
      const text = tick > 0 ? inThousands(tick) : '0';
      // "20 k$"
      return isFrench() ? text + prefix : prefix + text;
    });
  }

  /** A selected point steps aside, so that one below it can be seen. */
  protected offsetOf({ record }: ScatterplotPoint): number {
    return record.id === this.selectedId() ? SELECTION_OFFSET : 0;
  }

  protected select(event: Event): void {
    const point = this.pointOf(event.target);
    // A click beside the points leaves the selection as it was.
    if (!point) return;
    this.selectedId.set(point.record.id);
    this.onPointClick.emit({ pointData: point });
  }

  private showPopup(target: EventTarget | null): void {
    const point = this.pointOf(target);
    const size = this.size();
    // Moving onto something that isn't a point closes the popup, as pointerover reaches the host
    // from everything inside it.
    if (!point || !size) return this.popup().close();
    const offset = this.offsetOf(point);
    // Points count y from the bottom, the popup from the top. In a height of 268 a marker at y =
    // 100 has its top at 268 - 100 - 6 = 162; when selected it stands 3 lower and 3 further left.
    const top = size.height - (point.y - offset) - MARKER_SIZE;
    this.popup().open(point.x - offset, top, point.record);
  }

  private pointOf(target: EventTarget | null): ScatterplotPoint | undefined {
    // Only the element that carries the attribute counts, not one nested in it. The value is a
    // position in points(), so the markers have to be rendered in that order.
    const index = target instanceof HTMLElement ? target.dataset['point'] : undefined;
    return index === undefined ? undefined : this.points()[Number(index)];
  }
}
