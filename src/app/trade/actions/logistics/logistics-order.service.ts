import { Injectable, inject } from '@angular/core';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { LogisticsLinks } from '@app/vehicle/record/api/replies';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { CtaRunService } from '../engine/cta-run.service';
import { CtaType } from '../engine/cta-type';
import { DeliveryService } from '../engine/delivery.service';
import type { LogisticsOrder } from './logistics-order';

const TYPE = CtaType.SendToLogistics;

/** Orders the transport of the open vehicle. */
@Injectable({ providedIn: 'root' })
export class LogisticsOrderService {
  private readonly api = inject(AppraisalApi);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly delivery = inject(DeliveryService);
  private readonly run = inject(CtaRunService);

  send(order: LogisticsOrder): Promise<void> {
    return this.run.once(TYPE, async (id) => {
      this.run.start(TYPE);
      const refusal = await this.place(order, id);
      if (refusal !== null) {
        this.run.fail(TYPE, refusal || 'sendToLogisticsFail', id);
        return;
      }
      this.run.succeed(TYPE, 'ctaSendToLogisticsSuccessDescription', id);
    });
  }

  /** Without the links to the order, none has been placed. */
  private async place(order: LogisticsOrder, id: number): Promise<string | null> {
    const keep = (links: Partial<LogisticsLinks> | Appraisal | undefined): boolean => {
      const { logistics_order_url, logistics_widget_url } = links ?? {};
      if (!logistics_order_url || !logistics_widget_url) return false;
      if (this.appraisalStore.isOpen(id)) {
        this.appraisalStore.setPartialAppraisal({ logistics_order_url, logistics_widget_url });
      }
      return true;
    };
    await this.appraisalStore.flushPendingSave();
    return this.delivery.send(TYPE.value, id, {
      call: () => this.api.sendToLogistics(order),
      refusalOf: ({ data }) => (keep(data) ? null : ''),
      hasArrived: async () => keep(await this.api.fetchLatest(id)),
    });
  }
}
