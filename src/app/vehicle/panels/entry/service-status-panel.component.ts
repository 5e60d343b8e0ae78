/*
 * Lists the service and warranty states of the open appraisal as items to toggle, each with its
 * amount. The rows come from the key lists in the service's state: toItem() joins a key with its
 * value and amount, and the list is computed again when that state changes. A toggled item goes to
 * toggleKeyByType(), which hands its key to the service, except that the under-warranty key has to
 * pass a question first. A yes there also sets the selected lights and mechanical disclosures to
 * zero before the appraisal is saved.
 */
import { Component, computed, inject, input } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { flag } from '@app/ui/input-transforms';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import { AdjustmentItemComponent } from '@app/vehicle/condition/parts/adjustment-item.component';
import { PanelHeaderComponent } from '@app/vehicle/frame/panel-header.component';
import { LightsDisclosuresStateService } from '@app/vehicle/record/condition/lights-disclosures-state.service';
import { MechanicalDisclosuresStateService } from '@app/vehicle/record/condition/mechanical-disclosures-state.service';
import { ServiceStatusKey, WarrantyKey } from '@app/vehicle/record/model/codes';
import { ServiceStatusStateService } from '@app/vehicle/record/sections/service-status-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { PhotoSetComponent } from './photo-set.component';

/**
 * The same name serves as a value and as a type: the object holds the constants, the type is their
 * union.
 */
export const ServiceStatusItemType = { MUTEX: 'MUTEX', WARRANTY: 'WARRANTY' } as const;
type ServiceStatusItemType = (typeof ServiceStatusItemType)[keyof typeof ServiceStatusItemType];

interface AdjustmentItem {
  key: ServiceStatusKey | WarrantyKey;
  label: string;
  value: number | null | undefined;
  disabled: boolean;
  isChecked: boolean;
  type: ServiceStatusItemType;
}

/** What the workshop and the maker say about the vehicle. */
@Component({
  selector: 'service-status-panel',
  imports: [
    AdjustmentItemComponent,
    FieldTextDirective,
    PanelHeaderComponent,
    PhotoSetComponent,
    TranslatePipe,
  ],
  templateUrl: './service-status-panel.component.html',
  styleUrl: './panel.scss',
})
export class ServiceStatusPanelComponent {
  readonly readOnly = input(false, { transform: flag });

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly confirmService = inject(ConfirmService);
  private readonly lights = inject(LightsDisclosuresStateService);
  private readonly mechanical = inject(MechanicalDisclosuresStateService);
  protected readonly service = inject(ServiceStatusStateService);

  protected readonly state = this.service.selectSignal((state) => state);
  protected readonly appraisal = this.appraisalStore.selectSignal(({ appraisal }) => appraisal);
  /**
   * Chosen once, when the panel is created, so the label doesn't follow a later change of user.
   */
  protected readonly reasonLabel = inject(VexaService).isCanadaUser
    ? 'reasonAsIs'
    : 'reasonFlunkedShop';

  /**
   * Mutex items come first, then warranty items, each in the order of its list in the state. The
   * type is attached here because the two kinds are toggled by different methods of the service.
   */
  protected readonly adjustmentItems = computed<AdjustmentItem[]>(() => {
    const { mutexKeys, warrantyKeys } = this.state();
    return [
      ...mutexKeys.map(({ key, translationKey }) =>
        this.toItem(key as ServiceStatusKey, translationKey, ServiceStatusItemType.MUTEX),
      ),
      ...warrantyKeys.map(({ key, translationKey }) =>
        this.toItem(key as WarrantyKey, translationKey, ServiceStatusItemType.WARRANTY),
      ),
    ];
  });

  /**
   * Under warranty is the one key that waits for a yes, since it overwrites amounts in other
   * sections too.
   */
  protected toggleKeyByType({ key, type }: AdjustmentItem): void {
    if (type === ServiceStatusItemType.MUTEX) this.service.toggleMutexKey(key as ServiceStatusKey);
    else if (key === WarrantyKey.UNDER_WARRANTY) this.confirmWarranty();
    else this.service.toggleWarrantyKey(key as WarrantyKey);
  }

  protected save(): void {
    this.appraisalStore.saveAppraisalDebounced();
  }

  protected setReason(reason: string): void {
    this.service.setFlunkedShopReason(reason);
    this.save();
  }

  protected logStates(): void {
    this.appraisalStore.logState('AppraisalState');
    this.service.logState('ServiceStatusState');
  }

  private toItem(
    key: ServiceStatusKey | WarrantyKey,
    label: string,
    type: ServiceStatusItemType,
  ): AdjustmentItem {
    const { adjustments, values } = this.state();
    // Anything but 1 counts as unchecked: 0, null and a key without a value alike.
    const isChecked = values[key] === 1;
    const amount = adjustments?.[key]?.adjustment;
    // Without an amount a warranty item shows 0, while a mutex item keeps its null or undefined.
    // An amount of 150 passes through unchanged for both.
    return {
      key,
      label,
      type,
      isChecked,
      value: type === ServiceStatusItemType.WARRANTY ? (amount ?? 0) : amount,
      // There is no way back: the amounts that it sets to zero are gone.
      disabled: key === WarrantyKey.UNDER_WARRANTY && isChecked,
    };
  }

  /** The maker pays for what the lights and the mechanics say, so it costs nothing. */
  private confirmWarranty(): void {
    // The id is taken before the question is put, because another appraisal may be open by the
    // time the answer comes.
    const { id } = this.appraisalStore.getAppraisal();
    this.confirmService
      .doBasicYesNoConfirm({ description: 'serviceStatus.underWarranty.prompt.description' })
      .subscribe((isConfirmed) => {
        // A no changes nothing, and neither does a yes for an appraisal that is no longer open.
        if (!isConfirmed || !this.appraisalStore.isOpen(id)) return;
        this.service.toggleWarrantyKey(WarrantyKey.UNDER_WARRANTY, false);
        // A category without selected keys is left untouched. Both are dealt with before the
        // single save that follows.
        for (const category of [this.lights, this.mechanical]) {
          if (category.getState().selectedKeys.length) {
            category.setAllSelectedKeysToZeroAdjustmentValue();
          }
        }
        this.save();
      });
  }
}
