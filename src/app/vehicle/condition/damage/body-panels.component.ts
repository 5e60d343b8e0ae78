/*
 * Turns the open appraisal into two groups of panels, those to repair and those repaired before,
 * for the template to draw. The groups are derived from the store, so they follow a change of the
 * appraisal without any call.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { repairedTableOf } from '@app/vehicle/record/pricing/condition/damage';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { PanelDamageListComponent } from './panel-damage-list.component';
import { PanelListService, type ShownPanelGroup } from './panel-list.service';

/** How many panels need repair and had one before. Who knows more lists them one by one. */
@Component({
  selector: 'body-panels',
  imports: [BrontIconComponent, PanelDamageListComponent, TextButtonComponent, TranslatePipe],
  templateUrl: './body-panels.component.html',
  styleUrl: './body-panels.component.scss',
})
export class BodyPanelsComponent {
  readonly readOnly = input(false, { transform: flag });

  protected readonly panelList = inject(PanelListService);
  /**
   * Both groups exist even without an appraisal, then with no panels and a count of 0. `count`
   * names the same appraisal field that `chosen` is read from, so change the two together. The
   * first group has a fixed `amounts` table, while `repairedTableOf` picks the second one's by
   * appraisal.
   */
  protected readonly groups = inject(AppraisalStore).selectSignal(
    ({ appraisal }): ShownPanelGroup[] => [
      {
        title: 'conditionPanelsToRepair',
        count: 'damagedPanelSliderValue',
        amounts: 'panelsToRepair',
        panels: appraisal?.damagePanels ?? [],
        chosen: appraisal?.damagedPanelSliderValue ?? 0,
      },
      {
        title: 'conditionPanelsRepaired',
        count: 'repairedPanelSliderValue',
        amounts: repairedTableOf(appraisal),
        panels: appraisal?.repairedPanels ?? [],
        chosen: appraisal?.repairedPanelSliderValue ?? 0,
      },
    ],
  );
}
