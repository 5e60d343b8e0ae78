import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { isZero } from '@app/vehicle/record/model/loose';
import type { Severity } from '@app/vehicle/record/pricing/condition/severities';
import { BODY_DRAWINGS } from './body-drawings';
import { DamageGraphicBase } from './damage-graphic.base';
import type { DrawingArea } from './drawing';
import { GLASS_DRAWINGS } from './glass-drawings';
import { INTERIOR_DRAWINGS, THIRD_ROW_SEAT } from './interior-drawings';

const DRAWINGS = { body: BODY_DRAWINGS, glass: GLASS_DRAWINGS, interior: INTERIOR_DRAWINGS };

@Component({
  selector: 'damage-graphic, body-damage-graphic, glass-damage-graphic, interior-damage-graphic',
  imports: [TranslatePipe],
  templateUrl: './damage-graphic.html',
  styleUrl: './damage-graphic.scss',
})
export class DamageGraphicComponent extends DamageGraphicBase {
  readonly category = input.required<keyof typeof DRAWINGS>();

  private readonly state = inject(DisclosuresStore).selectSignal((state) => state);
  protected readonly drawings = computed(() => DRAWINGS[this.category()]);

  protected isShown({ id }: DrawingArea): boolean {
    return id !== THIRD_ROW_SEAT || !isZero(this.vehicle()?.hasThirdRowSeat);
  }

  /** Glass is judged by part, whatever drawing the damage was recorded on. */
  protected severityOf({ id, svgClickedVal }: DrawingArea): Severity {
    const { severities } = this.state()[this.category()];
    return severities[this.category() === 'glass' ? svgClickedVal : id] ?? null;
  }
}
