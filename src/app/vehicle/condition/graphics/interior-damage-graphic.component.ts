/*
 * Gives the shared base of the graphics its cabin drawings and the severities from the interior
 * state. It also decides whether an area is shown at all, which matters for the third row alone.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { isZero } from '@app/vehicle/record/model/loose';
import { DamageGraphicBase } from './damage-graphic.base';
import type { DrawingArea } from './drawing';
import { INTERIOR_DRAWINGS, THIRD_ROW_SEAT } from './interior-drawings';

@Component({
  selector: 'interior-damage-graphic',
  imports: [TranslatePipe],
  templateUrl: './damage-graphic.html',
  styleUrl: './damage-graphic.scss',
})
export class InteriorDamageGraphicComponent extends DamageGraphicBase {
  protected readonly drawings = INTERIOR_DRAWINGS;

  private readonly state = inject(DisclosuresStore).selectSignal(({ interior }) => interior);
  protected readonly severities = computed(() => this.state().severities);

  protected override isShown({ id }: DrawingArea): boolean {
    // Other areas pass on the first test. The third row is dropped when the vehicle's flag for it
    // counts as zero.
    return id !== THIRD_ROW_SEAT || !isZero(this.vehicle()?.hasThirdRowSeat);
  }
}
