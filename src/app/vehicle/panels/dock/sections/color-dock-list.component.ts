/*
 * Builds the color section with up to two lines, exterior before interior, each with its own
 * adjustment; the total comes ready from the colors state.
 */
import { Component, computed, inject } from '@angular/core';
import type { VehicleColor } from '@app/vehicle/record/model/appraisal';
import { ColorsStateService } from '@app/vehicle/record/sections/colors-state.service';
import { colorName } from '../../color-name';
import {
  type DockLine,
  type DockSection,
  SectionDockListBase,
  sectionDockListImports,
} from './section-dock-list.base';

@Component({
  selector: 'color-dock-list',
  imports: sectionDockListImports,
  templateUrl: './section-dock-list.html',
})
export class ColorDockListComponent extends SectionDockListBase {
  private readonly state = inject(ColorsStateService).selectSignal((state) => state);

  protected readonly section = computed<DockSection>(() => {
    const { totalAdjustment, exteriorColor, interiorColor } = this.state();
    // Spreading the array from lineOf lets a color that is not set add no line at all.
    const lines = [
      ...lineOf('exteriorColor', exteriorColor),
      ...lineOf('interiorColor', interiorColor),
    ];
    return { title: 'color', total: totalAdjustment, lines };
  });
}

/**
 * Returns one line or none. A null name becomes undefined, as the value of a DockLine cannot be
 * null.
 */
const lineOf = (title: string, color: VehicleColor | null): DockLine[] =>
  color ? [{ title, value: colorName(color) ?? undefined, amount: color.adj }] : [];
