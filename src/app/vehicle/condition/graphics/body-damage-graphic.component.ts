/*
 * Gives the shared damage graphic the drawings of the body and reads the severities from the body
 * part of the disclosures state, as signals that follow the store. Marking and clicks come from
 * the base class.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { BODY_DRAWINGS } from './body-drawings';
import { DamageGraphicBase } from './damage-graphic.base';

@Component({
  selector: 'body-damage-graphic',
  imports: [TranslatePipe],
  templateUrl: './damage-graphic.html',
  styleUrl: './damage-graphic.scss',
})
export class BodyDamageGraphicComponent extends DamageGraphicBase {
  protected readonly drawings = BODY_DRAWINGS;

  private readonly state = inject(DisclosuresStore).selectSignal(({ body }) => body);
  protected readonly severities = computed(() => this.state().severities);
}
