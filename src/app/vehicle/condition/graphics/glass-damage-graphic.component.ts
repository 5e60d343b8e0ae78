/*
 * Gives the shared base of the graphics its glass drawings and the severities from the glass
 * state. The severities are a signal derived from the store, and the lookup for an area reads them
 * on each call, so it follows later changes.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import type { Severity } from '@app/vehicle/record/pricing/condition/severities';
import { DamageGraphicBase } from './damage-graphic.base';
import type { DrawingArea } from './drawing';
import { GLASS_DRAWINGS } from './glass-drawings';

@Component({
  selector: 'glass-damage-graphic',
  imports: [TranslatePipe],
  templateUrl: './damage-graphic.html',
  styleUrl: './damage-graphic.scss',
})
export class GlassDamageGraphicComponent extends DamageGraphicBase {
  protected readonly drawings = GLASS_DRAWINGS;

  private readonly state = inject(DisclosuresStore).selectSignal(({ glass }) => glass);
  protected readonly severities = computed(() => this.state().severities);

  /** Glass is judged by part, whatever drawing the damage was recorded on. */
  protected override severityOf({ svgClickedVal }: DrawingArea): Severity {
    // The area 'glass_left-front' is looked up as 'left front glass'. A part without an entry
    // gives null.
    return this.severities()[svgClickedVal] ?? null;
  }
}
