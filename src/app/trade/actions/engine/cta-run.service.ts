import { Injectable, inject } from '@angular/core';
import type { Translatable } from '@app/core/common/translatable';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AvailableActionsService } from './available-actions.service';
import { CtaErrorsService } from './cta-errors.service';
import { CtaLoadingService } from './cta-loading.service';
import { CtaNavService } from './cta-nav.service';
import { CtaStatusService } from './cta-status.service';
import type { CtaType } from './cta-type';
import { CtaView } from './cta-view';

/** How a vehicle on its way to another system is reported, for the appraisal whose id it is given. */
@Injectable({ providedIn: 'root' })
export class CtaRunService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly availableActions = inject(AvailableActionsService);
  private readonly errorsService = inject(CtaErrorsService);
  private readonly loadingService = inject(CtaLoadingService);
  private readonly navService = inject(CtaNavService);
  private readonly notificationService = inject(NotificationService);
  private readonly statusService = inject(CtaStatusService);

  start(type: CtaType): void {
    this.loadingService.patchLoadingByType(type, true);
    this.navService.setViewByValue(CtaView.ActionSyncing());
  }

  succeed(type: CtaType, messageKey: string, id: number): void {
    this.statusService.setStatusForOne(type.value, null);
    this.loadingService.patchLoadingByType(type, false, this.appraisalStore.isOpen(id));
    if (!this.appraisalStore.isOpen(id)) return;
    this.navService.closeActionsAndGoToDefaultViewIfMobileOrTablet();
    this.notificationService.showSuccessMessageOnAppraisal(messageKey);
  }

  /** The response comes first: it takes the marks of earlier runs away. */
  fail(type: CtaType, message: string | Translatable, id: number): void {
    this.loadingService.patchLoadingByType(type, false, false);
    if (!this.appraisalStore.isOpen(id)) {
      this.notificationService.showError(message);
      return;
    }
    this.errorsService.setSingleResponse(message);
    this.statusService.setStatusForOne(type.value, 'error');
    this.availableActions.recalculate();
    this.navService.goToDefaultView();
  }
}
