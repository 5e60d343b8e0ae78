/*
 * Builds the dock section for tires and wheels from the tires part of the disclosures. Tread lines
 * come first, then wheel defects, and the total is read from the state and not added up here.
 */
import { Component, computed, inject } from '@angular/core';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { TireLocation } from '@app/vehicle/record/model/codes';
import {
  type DockLine,
  type DockSection,
  SectionDockListBase,
  damageLines,
  sectionDockListImports,
} from './section-dock-list.base';

@Component({
  selector: 'tires-dock-list',
  imports: sectionDockListImports,
  templateUrl: './section-dock-list.html',
})
export class TiresDockListComponent extends SectionDockListBase {
  private readonly state = inject(DisclosuresStore).selectSignal(({ tires }) => tires);

  protected readonly section = computed<DockSection>(() => {
    const { totalPrice, wheelDefects } = this.state();
    const lines = [...this.treadLines(), ...damageLines(wheelDefects)];
    return { title: 'tiresAndWheels', total: totalPrice, lines };
  });

  /**
   * Reads the state signal while the computed above runs, so tread changes rebuild the section
   * too. Each location gives one line or none, depending on whether its value strictly equals that
   * of a listed adjustment.
   */
  private treadLines(): DockLine[] {
    const { tireSizeAdjustments, tiresValues } = this.state();
    return Object.values(TireLocation).flatMap((location) => {
      const tread = tireSizeAdjustments.find(({ value }) => value === tiresValues[location]);
      return tread
        ? [{ title: `tire.${location}`, value: tread.size, amount: tread.adjustment }]
        : [];
    });
  }
}
