/*
 * Turns a vehicle and a set of damaged parts into the areas a template can draw, and a click or
 * key press into a selection for the parent. The vehicle's book picks the layout, the layout gives
 * the drawing, and the areas are computed from it together with the flags and the active id. Parts
 * are marked from outside by element id, or here by pressing them. Subclasses decide which areas
 * show and how severe each one is.
 */
import { Directive, Signal, computed, inject, input, output, signal } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { flag } from '@app/ui/input-transforms';
import type { Severity } from '@app/vehicle/record/pricing/condition/severities';
import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import type { VehicleValuation } from '@app/vehicle/record/model/vehicle';
import type { PanelSelection } from '../damage/damage';
import {
  type Caption,
  DRAWING_SIZE,
  type Drawing,
  type DrawingArea,
  type DrawingLayout,
  layoutOf,
  selectionOf,
} from './drawing';

/** A record that lies on an area, or only the area's element. */
export type MarkedPart = Pick<DefectRecord, 'defect'> | { defect: { svgElemId?: string } };

/** A drawing of the vehicle: it marks what is damaged and reports the area that was clicked. */
@Directive({
  host: {
    '[class.read-only]': 'readOnly()',
    '(click)': 'press($event)',
    '(keydown.enter)': 'press($event)',
    '(keydown.space)': 'press($event)',
  },
})
export abstract class DamageGraphicBase {
  readonly vehicle = input<VehicleValuation | null>();
  readonly readOnly = input(false, { transform: flag });

  readonly panelSelected = output<PanelSelection>();

  private readonly texts = inject(TranslationService);

  protected abstract readonly drawings: Signal<Record<DrawingLayout, Drawing>>;

  protected readonly viewBox = `0 0 ${DRAWING_SIZE} ${DRAWING_SIZE}`;
  /**
   * Maps x to DRAWING_SIZE - x, which flips a left outline over to the right.
   */
  protected readonly mirror = `translate(${DRAWING_SIZE} 0) scale(-1 1)`;
  /**
   * Without a layout for the book there is no drawing, and the areas are then an empty list.
   */
  protected readonly drawing = computed(() => {
    const layout = layoutOf(this.vehicle()?.book);
    return layout && this.drawings()[layout];
  });

  /** The flags that are set, by name. */
  private readonly flags = signal<ReadonlySet<string>>(new Set());
  /**
   * One area at most: the one pressed last. Flags, in contrast, add up.
   */
  private readonly activeId = signal<string | null>(null);

  protected readonly areas = computed(() =>
    (this.drawing()?.areas ?? [])
      .filter((area) => this.isShown(area))
      .map((area) => ({
        area,
        name: this.texts.translate(`${area.type} ${area.side}`.trim()),
        severity: this.severityOf(area),
        isMarked: this.flags().has(area.variable),
        isActive: this.activeId() === area.id,
      })),
  );

  /** Marks these parts and no others. */
  setSelectedParts(parts: readonly MarkedPart[]): void {
    const ids = new Set(parts.map(({ defect }) => defect.svgElemId));
    const marked = (this.drawing()?.areas ?? []).filter(({ id }) => ids.has(id));
    this.flags.set(new Set(marked.map(({ variable }) => variable)));
  }

  reset(): void {
    this.flags.set(new Set());
  }

  /** One listener for the drawing: its dozens of areas need none of their own. */
  protected press(event: Event): void {
    const id = (event.target as SVGElement).dataset['area'];
    const area = this.drawing()?.areas.find((area) => area.id === id);
    if (!area || this.readOnly()) return;
    event.preventDefault();
    this.flags.update((flags) => new Set([...flags, area.variable]));
    this.activeId.set(area.id);
    this.panelSelected.emit(selectionOf(area));
  }

  protected upright({ x, y }: Caption): string {
    return `rotate(-90 ${x} ${y})`;
  }

  protected abstract isShown(area: DrawingArea): boolean;
  protected abstract severityOf(area: DrawingArea): Severity;
}
