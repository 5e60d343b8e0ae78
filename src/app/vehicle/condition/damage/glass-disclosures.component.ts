/*
 * Sets up the shared damage selection for glass: it supplies the codes, the image type and the
 * functions that pick and total the damages, while the behaviour is inherited and the template is
 * the common one.
 */
import { Component } from '@angular/core';
import {
  calculateGlassDamageTotal,
  getGlassDamages,
} from '@app/vehicle/record/pricing/condition/defects';
import { DefectType } from '@app/vehicle/record/model/codes';
import { DamageType } from './damage';
import { damageSelectionParts } from './damage-selection-parts';
import { DamageSelectionBase } from './damage-selection.base';

@Component({
  selector: 'glass-disclosures',
  imports: [damageSelectionParts],
  templateUrl: './damage-selection.html',
  styleUrl: './damage-selection.scss',
})
export class GlassDisclosuresComponent extends DamageSelectionBase {
  /**
   * Glass is filed under the exterior type, so damage_type is what tells it apart.
   */
  protected readonly defect_type = DefectType.Ext;
  protected readonly damage_type: DamageType = DamageType.Glass;
  protected readonly imageType = 'glassDamage';
  protected readonly getDamagesFn = getGlassDamages;
  protected readonly calculateDamagesFn = calculateGlassDamageTotal;
}
