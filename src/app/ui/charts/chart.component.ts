/*
 * Loads the charting library after the first render, creates one chart in the box and redraws it
 * by an effect. Signals connect the steps: chart stays null until the library has arrived, and
 * setting it triggers the first drawing. Later drawings follow changes of the options, of zoomable
 * and, for options given as a function, of the width. The observer, the chart and its listeners
 * live until the component is destroyed.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TextButtonComponent } from '../buttons/text-button.component';
import { flag } from '../input-transforms';
import type { Chart } from './chart-library';
import type { ChartOptions, ChartOptionsByWidth, ChartPoint } from './chart-options';

/** Dragging along the time axis belongs to the library's tool box, whose icons stay out of sight. */
const DRAG_TO_ZOOM: ChartOptions = {
  toolbox: { top: -100, showTitle: false, feature: { dataZoom: { yAxisIndex: 'none' } } },
};

/**
 * Draws a chart as large as the element: give it a height. The charting library comes with the
 * first chart on the screen.
 */
@Component({
  selector: 'bront-chart',
  imports: [TextButtonComponent],
  template: `
    <div #box class="box" role="img" [attr.aria-label]="label()"></div>
    @if (zoomed()) {
      <text-button class="reset" label="ui.resetZoom" (onClick)="resetZoom()" />
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      min-width: 0;
    }

    .box {
      position: absolute;
      inset: 0;
      overflow: hidden;
    }

    .reset {
      position: absolute;
      top: 0;
      right: 0;
    }
  `,
})
export class ChartComponent {
  readonly options = input.required<ChartOptions | ChartOptionsByWidth>();
  /** What the chart shows, for those who cannot see it. */
  readonly label = input.required<string>();
  /** The user zooms by dragging along the horizontal axis. */
  readonly zoomable = input(false, { transform: flag });
  readonly pointClick = output<ChartPoint>();

  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');
  private readonly chart = signal<Chart | null>(null);
  private readonly width = signal(0);
  private readonly drawn = computed(() => {
    const options = this.options();
    // The width is read just for a function. Fixed options do not depend on it, so a resize then
    // rescales the chart without setting its options again.
    return typeof options === 'function' ? options(this.width()) : options;
  });
  protected readonly zoomed = signal(false);

  constructor() {
    const destroyRef = inject(DestroyRef);
    // Waits until the box exists in the page; the callback does not run during server rendering.
    afterNextRender(async () => {
      const { createChart } = await import('./chart-library');
      // The component may have gone while the library was loading, and a chart created now would
      // have no one to dispose of it.
      if (destroyRef.destroyed) return;
      const element = this.box().nativeElement;
      const chart = createChart(element);
      const sizes = new ResizeObserver(() => {
        chart.resize();
        this.width.set(element.clientWidth);
      });
      sizes.observe(element);
      destroyRef.onDestroy(() => {
        sizes.disconnect();
        chart.dispose();
      });
      chart.on('click', ({ seriesIndex, dataIndex, name, value }) =>
        this.pointClick.emit({ seriesIndex: seriesIndex ?? 0, dataIndex, name, value }),
      );
      // Fires for a drag as well as for resetZoom, so the button's visibility follows the chart
      // itself.
      chart.on('datazoom', (range) => this.zoomed.set(!isWhole(range as ZoomRange)));
      // Set before the effect can draw, so a function of the width gets the measured value and not
      // the initial 0.
      this.width.set(element.clientWidth);
      this.chart.set(chart);
    });
    effect(() => this.draw());
  }

  protected resetZoom(): void {
    // The full range comes back as a datazoom event, which sets zoomed to false and hides the
    // button.
    this.chart()?.dispatchAction({ type: 'dataZoom', ...WHOLE });
  }

  private draw(): void {
    const chart = this.chart();
    // Until the library is loaded the effect depends on the chart signal alone, and setting that
    // runs it again.
    if (!chart) return;
    const options = this.drawn();
    // The true replaces the earlier options instead of merging, so series that are no longer given
    // disappear. A toolbox in the caller's options replaces the one for dragging as a whole.
    chart.setOption(this.zoomable() ? { ...DRAG_TO_ZOOM, ...options } : options, true);
    // Replacing the options drops the zoom, so the reset button has to go as well.
    this.zoomed.set(false);
    if (!this.zoomable()) return;
    // Switches dragging on without a click on the hidden icon. It follows setOption because the
    // tool box has to exist first.
    chart.dispatchAction({
      type: 'takeGlobalCursor',
      key: 'dataZoomSelect',
      dataZoomSelectActive: true,
    });
  }
}

interface ZoomRange {
  readonly start?: number;
  readonly end?: number;
}

/**
 * Percentages of the axis. A range of 0 to 100 is whole; 0 to 40, or one without start and end,
 * counts as zoomed.
 */
const WHOLE = { start: 0, end: 100 };

/** A dragged range comes as dates. */
const isWhole = ({ start, end }: ZoomRange) => start === WHOLE.start && end === WHOLE.end;
