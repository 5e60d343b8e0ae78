import { Directive } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';

/** Base of the panels that sum up one section of the appraisal. */
@Directive()
export abstract class SummaryPanelBase extends BaseComponent {
  protected getListItemValueClass(value: number | null | undefined): Record<string, boolean> {
    const isKnown = value != null;
    return {
      negative: isKnown && value < 0,
      positive: isKnown && value > 0,
      zero: isKnown && value === 0,
    };
  }
}
