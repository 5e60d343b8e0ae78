/*
 * Sets up `DamageSelectionBase` for body damage and adds no logic of its own. The base class does
 * the selecting and recording, and takes from these fields how to list, total and label the
 * damages.
 */
import { Component } from '@angular/core';
import {
  calculateBodyDamageTotal,
  getBodyDamages,
} from '@app/vehicle/record/pricing/condition/defects';
import { DefectType } from '@app/vehicle/record/model/codes';
import { DamageType } from './damage';
import { damageSelectionParts } from './damage-selection-parts';
import { DamageSelectionBase } from './damage-selection.base';

/** Damage of single parts, and the panels that need repair or had one. */
@Component({
  selector: 'body-disclosures',
  imports: [damageSelectionParts],
  templateUrl: './damage-selection.html',
  styleUrl: './damage-selection.scss',
})
export class BodyDisclosuresComponent extends DamageSelectionBase {
  /**
   * For a type other than `DefectType.Int` the base class reads the faults from the body damage
   * table.
   */
  protected readonly defect_type = DefectType.Ext;
  protected readonly damage_type: DamageType = DamageType.Body;
  protected readonly imageType = 'exteriorDamage';
  protected readonly getDamagesFn = getBodyDamages;
  protected readonly calculateDamagesFn = calculateBodyDamageTotal;
}
