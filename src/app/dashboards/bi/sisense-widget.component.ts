/*
 * Takes a widget's record from the catalogue, has the service find the matching host widget and
 * lets that draw into the `area` element. Drawing starts after the first render, because the
 * element doesn't exist earlier. From then on a size observer redraws the same host widget, while
 * a class marks the area during changes of size that are known beforehand. Once destroyed, the
 * component must neither attach a widget nor emit.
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
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { safeUrl } from '@app/core/platform/safe-url';
import { logError } from '@app/core/session/http/errors';
import { CircularSpinnerComponent } from '@app/ui/display/circular-spinner.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { flag } from '@app/ui/input-transforms';
import type { BiWidget } from './bi-host';
import type { WidgetConfig, WidgetRecord } from './dashboard-records';
import { SisenseService } from './sisense.service';

export const FULLSCREEN_ANIMATION_LENGTH = 750;
/**
 * How long the size has to stay the same before the widget is redrawn.
 */
const RESIZE_PAUSE = 100;

/** Draws one widget of the BI host, or a picture, and again when its tile has another size. */
@Component({
  selector: 'sisense-widget',
  imports: [CircularSpinnerComponent, ListStateComponent],
  template: `
    @if (widget(); as shown) {
      <h3>{{ shown.title }}</h3>
      @if (!shown.sisense_id && picture(shown); as src) {
        <img [src]="src" [alt]="shown.title || shown.name" />
      }
    }
    @if (hasFailed()) {
      <list-state hasFailed failedText="dashboards.widgetFailed" (retried)="draw()" />
    }
    <div #area class="area" [class.resizing]="animationInProgress()"></div>
    @if (isLoading()) {
      <circular-spinner [diameter]="30" />
    }
  `,
  styleUrl: './sisense-widget.component.scss',
  host: { '[class.fullscreen]': 'fullscreen()' },
})
export class SisenseWidgetComponent {
  readonly id = input<number | null>(null);
  readonly config = input<WidgetConfig | null>(null);
  readonly fullscreen = input(false, { transform: flag });
  readonly animating = input(false, { transform: flag });

  /** Whether the BI host drew it; a picture says false. */
  readonly widgetLoaded = output<boolean>();

  private readonly sisense = inject(SisenseService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly area = viewChild.required<ElementRef<HTMLElement>>('area');

  protected readonly widget = signal<WidgetRecord | null>(null);
  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);
  protected readonly animationInProgress = signal(false);

  private sisenseWidget?: BiWidget;
  private hiding?: ReturnType<typeof setTimeout>;

  constructor() {
    afterNextRender(() => {
      void this.draw();
      this.followSize();
    });
    const lastEdit = toSignal(this.sisense.lastWidgetEdited$);
    // Compares with the id of the place on the dashboard. The first check is needed because the
    // last edit begins empty and `config` may be null: two undefined ids would otherwise count as
    // a match.
    const isEdited = computed(() => !!lastEdit()?.id && lastEdit()?.id === this.config()?.id);
    let wasFullscreen = false;
    // A signal tells only its present value, so the former one is remembered here: true, then
    // false gives true once. The second read of `fullscreen` also matters for tracking: while
    // `wasFullscreen` is false, the first is skipped, and the effect would not run again.
    const hasLeftFullscreen = () => {
      const hasLeft = wasFullscreen && !this.fullscreen();
      wasFullscreen = this.fullscreen();
      return hasLeft;
    };
    for (const changesSize of [this.animating, isEdited, hasLeftFullscreen]) {
      // One effect for each cause, so that one staying true doesn't hide another. Untracked, so
      // that only the cause itself can trigger it.
      effect(() => changesSize() && untracked(() => this.hideWhileAnimating()));
    }
    this.destroyRef.onDestroy(() => {
      clearTimeout(this.hiding);
      this.sisenseWidget?.destroy();
    });
  }

  protected picture(widget: WidgetRecord): string | null {
    return safeUrl(widget.src);
  }

  protected async draw(): Promise<void> {
    const id = this.id();
    if (!id) return;
    this.hasFailed.set(false);
    this.isLoading.set(true);
    try {
      const record = await this.sisense.getWidget(id);
      // Set before the host is asked: title and picture show while the widget is loading, and stay
      // if the host then fails.
      this.widget.set(record);
      const widget = await this.sisense.setUpWidget(record);
      // The tile may have gone during the waiting. Emitting from a destroyed component throws, and
      // the widget would be drawn into an element that is no longer on the page.
      if (this.destroyRef.destroyed) return;
      if (widget) this.show(widget);
      this.widgetLoaded.emit(!!widget);
    } catch (error) {
      if (this.destroyRef.destroyed) return;
      logError(error);
      this.hasFailed.set(true);
    } finally {
      // Runs after the early returns as well.
      this.isLoading.set(false);
    }
  }

  private show(widget: BiWidget): void {
    // Strictly false: a widget that doesn't carry the mark isn't initialized here. The container
    // has to be set before the refresh, which draws into it.
    if (widget.initialize && widget.$$initialized === false) widget.initialize();
    widget.container = this.area().nativeElement;
    widget.refresh();
    // Kept for later redraws and for the clean-up; until it is set, a change of size does nothing.
    this.sisenseWidget = widget;
  }

  /** The window and the panel beside the page change the tiles, too. */
  private followSize(): void {
    let pause: ReturnType<typeof setTimeout> | undefined;
    // Each change restarts the pause, so a tile that grows over 750 ms is redrawn once, 100 ms
    // after it stops, and not at every step.
    const sizes = new ResizeObserver(() => {
      clearTimeout(pause);
      pause = setTimeout(() => this.sisenseWidget?.redraw(), RESIZE_PAUSE);
    });
    sizes.observe(this.area().nativeElement);
    this.destroyRef.onDestroy(() => {
      sizes.disconnect();
      clearTimeout(pause);
    });
  }

  /** Until it has been drawn at its new size. */
  private hideWhileAnimating(): void {
    // Lasts 750 + 2 * 100 = 950 ms: the animation, the pause before the redraw and as much again
    // for the drawing. A second call begins the time anew.
    this.animationInProgress.set(true);
    clearTimeout(this.hiding);
    this.hiding = setTimeout(
      () => this.animationInProgress.set(false),
      FULLSCREEN_ANIMATION_LENGTH + 2 * RESIZE_PAUSE,
    );
  }
}
