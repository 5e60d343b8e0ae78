/*
 * Keeps one in-page notice in step with the offer while a vehicle is being sold. Once start has
 * subscribed, an emission of the vehicle or the offer makes isDue look at the present state, and
 * the notice is then opened, left alone or closed. The handle in toast is the only memory between
 * emissions.
 */
import { DOCUMENT, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { MaOfferStates } from '@app/trade/automated-offers/model/ma-offer';
import {
  NotificationClassName,
  type NotificationHandle,
} from '@app/ui/notifications/notification-types';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { combineLatest } from 'rxjs';
import { InventoryWorkflowStateService } from './inventory-workflow-state.service';

/** An accepted offer may rest on an older appraisal, whose photos somebody has to look through. */
@Injectable()
export class ReusedAppraisalWarning {
  private readonly document = inject(DOCUMENT);
  private readonly navService = inject(NavService);
  private readonly notificationService = inject(NotificationService);
  private readonly offerService = inject(MaOfferService);
  private readonly translation = inject(TranslationService);
  private readonly workflow = inject(InventoryWorkflowStateService);
  /**
   * The emitted values are dropped and serve only as a signal to check again. combineLatest stays
   * silent until both sources have emitted once. takeUntilDestroyed needs an injection context, so
   * it belongs in this initializer and not in start.
   */
  private readonly changes$ = combineLatest([
    inject(InventoryItemService).inventoryItem$,
    this.offerService.offer$,
  ]).pipe(takeUntilDestroyed());

  private toast: NotificationHandle | null = null;

  start(): void {
    this.changes$.subscribe(() => {
      // While a handle is held, further emissions that are due open no second notice.
      if (!this.isDue()) this.close();
      else if (!this.toast) this.show();
    });
  }

  private isDue(): boolean {
    // The stream still holds the offer of the last vehicle.
    const { offer } = this.offerService;
    return (
      !!offer?.appraisal_reused &&
      offer.state === MaOfferStates.ACCEPTED &&
      this.workflow.isSelling()
    );
  }

  private show(): void {
    this.toast = this.notificationService.showActionRequiredErrorRedBg(
      'inventory.photos.activeAppraisal',
      {
        targetElement: this.document.querySelector('inventory'),
        timeoutInMs: 0,
        className: NotificationClassName.InPage,
        linkText: this.translation.translate('photoGallery'),
        // An arrow function keeps `this` bound when the notification calls back.
        linkHandler: () => this.openGallery(),
      },
    );
  }

  private close(): void {
    // Also runs with a null handle, since start closes on emissions that aren't due even if
    // nothing was opened.
    this.notificationService.closeNotification(this.toast);
    this.toast = null;
  }

  private openGallery(): void {
    // Clearing the handle first lets a later emission open the notice again if it is still due.
    this.close();
    void this.navService.goToGallery();
  }
}
