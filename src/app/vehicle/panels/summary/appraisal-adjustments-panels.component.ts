/*
 * Lays the read-only summary panels of an appraisal out in columns and supplies the template with
 * the user's settings and the current disclosures mode. The number of columns grows with the
 * width, from one below 768px to five from 1920px. The print rule comes last and therefore wins
 * over the width rules of equal weight: a page 1600px wide prints in three columns, not four.
 */
import { Component, inject, input } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { flagOr } from '@app/ui/input-transforms';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AppraisalDamagePanelComponent } from './appraisal-damage-panel.component';
import { AppraisalObdPanelComponent } from './appraisal-obd-panel.component';
import { AppraisalTiresPanelComponent } from './appraisal-tires-panel.component';
import { SectionPanelComponent } from './section-panel.component';

/** All that the appraisal says of the vehicle, to be read only. */
@Component({
  selector: 'appraisal-adjustments-panels',
  imports: [
    AppraisalDamagePanelComponent,
    AppraisalObdPanelComponent,
    AppraisalTiresPanelComponent,
    SectionPanelComponent,
  ],
  templateUrl: './appraisal-adjustments-panels.component.html',
  styles: `
    :host {
      display: block;
      margin-top: 10px;
      column-gap: 25px;
      column-count: 1;
    }

    @media (min-width: 768px) {
      :host {
        column-count: 2;
      }
    }

    @media (min-width: 1024px) {
      :host {
        column-count: 3;
      }
    }

    @media (min-width: 1600px) {
      :host {
        column-count: 4;
      }
    }

    @media (min-width: 1920px) {
      :host {
        column-count: 5;
      }
    }

    @media print {
      :host {
        column-count: 3;
      }
    }
  `,
})
export class AppraisalAdjustmentsPanelsComponent {
  /**
   * True unless the parent binds something else.
   */
  readonly showObdPanel = input(true, { transform: flagOr(true) });

  /**
   * Read once on creation, unlike the mode below, which follows the store.
   */
  protected readonly userSettings = inject(VexaService).getUserSettings();
  protected readonly mode = inject(DisclosuresStore).selectSignal(({ mode }) => mode);
}
