import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  type PanelAmountField,
  type PanelCountField,
  PanelDamageListComponent,
} from './panel-damage-list.component';
import { NO_PHOTO } from './panel-photos.service';

type PanelsField = keyof Pick<Appraisal, 'damagePanels' | 'repairedPanels'>;

interface PanelGroup {
  title: string;
  field: PanelsField;
  count: PanelCountField;
  amounts: PanelAmountField;
}

const MOST_PANELS = 20;

/** How many panels need repair and had one before. Who knows more lists them one by one. */
@Component({
  selector: 'body-panels',
  imports: [BrontIconComponent, PanelDamageListComponent, TextButtonComponent, TranslatePipe],
  templateUrl: './body-panels.component.html',
  styleUrl: './body-panels.component.scss',
})
export class BodyPanelsComponent {
  readonly readOnly = input(false, { transform: flag });

  readonly changed = output();

  private readonly appraisalStore = inject(AppraisalStore);

  protected readonly groups = this.appraisalStore.selectSignal(({ appraisal }) =>
    groupsOf(appraisal).map((group) => ({
      ...group,
      panels: appraisal?.[group.field],
      chosen: appraisal?.[group.count] ?? 0,
    })),
  );

  protected setCount({ count }: PanelGroup, chosen: number): void {
    const within = Math.min(Math.max(chosen, 0), MOST_PANELS);
    this.appraisalStore.setPartialAppraisal({ [count]: within });
    this.changed.emit();
  }

  protected addPanel({ field }: PanelGroup): void {
    const panels = this.appraisalStore.getAppraisal()[field] ?? [];
    panels.push({ desc: '', amount: 0, imageid: NO_PHOTO });
    this.appraisalStore.setPartialAppraisal({ [field]: panels });
    this.changed.emit();
  }
}

const groupsOf = (appraisal: Appraisal | null): PanelGroup[] => [
  {
    title: 'conditionPanelsToRepair',
    field: 'damagePanels',
    count: 'damagedPanelSliderValue',
    amounts: 'panelsToRepair',
  },
  {
    title: 'conditionPanelsRepaired',
    field: 'repairedPanels',
    count: 'repairedPanelSliderValue',
    amounts: appraisal?.hasBadVhr ? 'panelsRepairedWithBadCarfax' : 'panelsRepairedWithGoodCarfax',
  },
];
