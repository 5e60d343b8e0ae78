/*
 * Shows the vehicle as a drawing of body, glass or interior and turns a press on it into a panel
 * selection. The category and the layout found for the vehicle's book pick the drawing. Its areas
 * are then joined with the damages, the selected id and the severities of the store into what the
 * template needs. A press goes the other way: the id on the pressed element is looked up in the
 * same drawing and the area is emitted. The component doesn't remember the press; the parent has
 * to pass the id back in as the selected one.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { flag } from '@app/ui/input-transforms';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import { isZero } from '@app/vehicle/record/model/loose';
import type { Severity } from '@app/vehicle/record/pricing/condition/severities';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import type { PanelSelection } from '../damage/damage';
import { BODY_DRAWINGS } from './body-drawings';
import { type Caption, DRAWING_SIZE, type DrawingArea, layoutOf, selectionOf } from './drawing';
import { GLASS_DRAWINGS } from './glass-drawings';
import { INTERIOR_DRAWINGS, THIRD_ROW_SEAT } from './interior-drawings';

/**
 * The keys are both the allowed categories and the names under which severityOf reads the
 * disclosures, so a new drawing needs a state of the same name.
 */
const DRAWINGS = { body: BODY_DRAWINGS, glass: GLASS_DRAWINGS, interior: INTERIOR_DRAWINGS };

/** A drawing of the vehicle: it marks what is damaged and reports the area that was clicked. */
@Component({
  selector: 'damage-graphic, body-damage-graphic, glass-damage-graphic, interior-damage-graphic',
  imports: [TranslatePipe],
  templateUrl: './damage-graphic.html',
  styleUrl: './damage-graphic.scss',
  host: {
    '[class.read-only]': 'readOnly()',
    '(click)': 'press($event)',
    '(keydown.enter)': 'press($event)',
    '(keydown.space)': 'press($event)',
  },
})
export class DamageGraphicComponent {
  readonly category = input.required<keyof typeof DRAWINGS>();
  readonly readOnly = input(false, { transform: flag });
  /** Marked, as is the area that was clicked last. */
  readonly damages = input<readonly DefectRecord[]>([]);
  readonly selectedId = input<string>();

  readonly panelSelected = output<PanelSelection>();

  private readonly texts = inject(TranslationService);
  private readonly state = inject(DisclosuresStore).selectSignal((state) => state);
  private readonly vehicle = inject(AppraisalStore).selectSignal(({ vehicle }) => vehicle);

  protected readonly viewBox = `0 0 ${DRAWING_SIZE} ${DRAWING_SIZE}`;
  /**
   * Flips x and moves the result back into view: x = 72 becomes -72, then 288. The middle line at
   * 180 stays where it is.
   */
  protected readonly mirror = `translate(${DRAWING_SIZE} 0) scale(-1 1)`;
  /**
   * A book without a layout gives null here, which leaves the list of areas empty and lets no
   * press through.
   */
  protected readonly drawing = computed(() => {
    const layout = layoutOf(this.vehicle()?.book);
    return layout && DRAWINGS[this.category()][layout];
  });

  protected readonly areas = computed(() => {
    // Damages are matched by the area's id, not by the part it belongs to.
    const damaged = new Set(this.damages().map(({ defect }) => defect.svgElemId));
    const hasThirdRow = !isZero(this.vehicle()?.hasThirdRowSeat);
    return (this.drawing()?.areas ?? [])
      .filter(({ id }) => id !== THIRD_ROW_SEAT || hasThirdRow)
      .map((area) => {
        const isActive = area.id === this.selectedId();
        return {
          area,
          name: this.texts.translate(`${area.type} ${area.side}`.trim()),
          severity: this.severityOf(area),
          isMarked: isActive || damaged.has(area.id),
          isActive,
        };
      });
  });

  /** One listener for the drawing: its dozens of areas need none of their own. */
  protected press(event: Event): void {
    // The id comes from the data-area attribute of the innermost element hit. Scenery without one
    // gives undefined, and no area is found.
    const id = (event.target as SVGElement).dataset['area'];
    const area = this.drawing()?.areas.find((area) => area.id === id);
    // Leaving before preventDefault keeps the browser's own reaction, such as scrolling with the
    // space bar, where the press has no effect.
    if (!area || this.readOnly()) return;
    event.preventDefault();
    this.panelSelected.emit(selectionOf(area));
  }

  /**
   * A quarter turn to the left about the caption's own middle, so the text stays in its place.
   */
  protected upright({ x, y }: Caption): string {
    return `rotate(-90 ${x} ${y})`;
  }

  /** Glass is judged by part, whatever drawing the damage was recorded on. */
  private severityOf({ id, svgClickedVal }: DrawingArea): Severity {
    // Read while areas is computed, so a change of severities also brings the marks up to date.
    const { severities } = this.state()[this.category()];
    return severities[this.category() === 'glass' ? svgClickedVal : id] ?? null;
  }
}
