/*
 * Draws the competitors as SVG paths and finds the one nearest to the pointer. A resize observer
 * keeps the host's size in a signal, with which `placeOf` turns percentages into pixels. Both the
 * paths and the search for the nearest point use it, so what is seen and what can be hit agree.
 * The result goes out through the `selected` model.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  computed,
  inject,
  input,
  model,
  signal,
} from '@angular/core';
import { VehiclePricingPlotPointType } from '../market/vehicle-pricing-state';
import type { ExtendedPoint } from './pricing-plot.service';

/** How near a pointer has to come, in pixels. */
const REACH = 7;
const REACH_OF_FINGERS = 20;

/** The competitors on the plot. One path draws all of a kind: there may be thousands. */
@Component({
  selector: 'vehicle-pricing-points',
  template: `
    <svg aria-hidden="true">
      @for (layer of layers(); track layer.type) {
        <marker markerUnits="userSpaceOnUse" [id]="layer.type + '-point'">
          <circle r="5" [class]="layer.type" />
        </marker>
        <path [attr.d]="layer.path" [style.marker]="'url(#' + layer.type + '-point)'" />
      }
      @if (selected(); as point) {
        <circle
          r="5"
          class="selected"
          [class]="point._ext.type"
          [attr.cx]="point._ext.x + '%'"
          [attr.cy]="point._ext.y + '%'"
        />
      }
    </svg>
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
    }

    svg {
      display: block;
      width: 100%;
      height: 100%;
    }

    /* The outermost points reach over the edge. */
    svg,
    marker {
      overflow: visible;
    }

    path {
      fill: none;
    }

    circle {
      stroke: var(--color-white);
    }

    .retail {
      fill: var(--color-green);
    }

    .wholesale {
      fill: var(--color-blue);
    }

    .selected {
      stroke: var(--color-black);
    }
  `,
  host: { '(pointermove)': 'pointAt($event)', '(pointerdown)': 'pointAt($event)' },
})
export class VehiclePricingPointsComponent {
  readonly points = input.required<readonly ExtendedPoint[]>();
  readonly selected = model<ExtendedPoint | null>(null);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** Paths know no percentages. */
  private readonly size = signal({ width: 0, height: 0 });

  /** The later ones lie over the earlier ones. */
  protected readonly layers = computed(() =>
    Object.values(VehiclePricingPlotPointType).map((type) => {
      // Before the observer has reported a width, every point would fall on the same spot, so none
      // is drawn.
      const points = this.points().filter(({ _ext }) => this.size().width && _ext.type === type);
      // Relies on `placeOf` naming x before y, since the values are joined in that order.
      const places = points.map((point) => Object.values(this.placeOf(point)).join(' '));
      // Places 10 20 and 30 40 give `M10 20L30 40`. The line itself has neither stroke nor fill;
      // only the markers at its corners show.
      return { type, path: places.length ? `M${places.join('L')}` : null };
    }),
  );

  constructor() {
    const sizes = new ResizeObserver(([entry]) => {
      // A host without width, as when it is hidden, keeps its last size.
      if (entry?.contentRect.width) this.size.set(entry.contentRect);
    });
    sizes.observe(this.host);
    inject(DestroyRef).onDestroy(() => sizes.disconnect());
  }

  /** Leaving a point keeps it: only another one takes its place. */
  protected pointAt({ clientX, clientY, pointerType }: PointerEvent): void {
    const { left, top } = this.host.getBoundingClientRect();
    let reach = pointerType === 'touch' ? REACH_OF_FINGERS : REACH;
    let nearest = this.selected();
    for (const point of this.points()) {
      const { x, y } = this.placeOf(point);
      const distance = Math.hypot(left + x - clientX, top + y - clientY);
      // Each hit shortens the reach: of distances 5, 6 and 3 the first and the last are taken. At
      // equal distance the later point wins.
      if (distance > reach) continue;
      reach = distance;
      nearest = point;
    }
    this.selected.set(nearest);
  }

  private placeOf({ _ext: { x, y } }: ExtendedPoint): { x: number; y: number } {
    const { width, height } = this.size();
    // Rounds to hundredths of a pixel, which keeps the paths short: 33.333% of 640 becomes 213.33.
    return { x: Math.round(x * width) / 100, y: Math.round(y * height) / 100 };
  }
}
