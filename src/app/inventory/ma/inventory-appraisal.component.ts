/*
 * Embeds the linked appraisal of a selling offer, with a header that leads to the appraisal's own
 * page. The appraisal is hidden with an attribute instead of being left out of the template, so it
 * is created and given its id even when nothing of it is seen. On the report tab it is shown in
 * forced view mode. The header link works only after the appraisal store reports a finished load.
 */
import { Component, computed, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { LinkedAppraisalComponent } from '../details/linked-appraisal.component';
import { injectSellingView } from './inject-selling-view';

/** The appraisal of a selling offer. It loads in every state, for the prices and actions. */
@Component({
  selector: 'inventory-appraisal',
  imports: [BrontIconComponent, LinkedAppraisalComponent, TranslatePipe],
  template: `
    @if (isVisible()) {
      <header>
        <bront-icon name="assignment" [fontSizePx]="16" />
        {{ 'appraisal' | translate }} <span>/</span> {{ 'id' | translate }}
        <button type="button" [class.loaded]="hasLoaded()" (click)="openAppraisal()">
          {{ view.offer()?.appraisal }}
        </button>
      </header>
    }
    <appraisal [hidden]="!isVisible()" [id]="appraisalId()" [forceViewMode]="view.isReport()" />
  `,
  styles: `
    header {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      padding: var(--space-2) var(--space-4);
    }

    span {
      color: var(--color-gray-chateau);
    }

    .loaded {
      color: var(--color-blue);
      cursor: pointer;
    }

    [hidden] {
      display: none;
    }
  `,
})
export class InventoryAppraisalComponent {
  private readonly navService = inject(NavService);
  /**
   * Taken once, when the component is created. The offer is a signal, so the id below follows
   * changes of the offer.
   */
  private readonly item = inject(InventoryItemService).getInventoryItem();
  protected readonly view = injectSellingView();
  protected readonly hasLoaded = inject(AppraisalStore).selectSignal((state) => state.hasLoaded);

  /**
   * The offer's own appraisal wins; the item's is used only when the offer is missing or has none.
   */
  protected readonly appraisalId = computed(
    () => this.view.offer()?.appraisal ?? this.item?.appraisal_id,
  );
  /**
   * Either reason is enough: the offer's state asks for the appraisal, or the user has chosen the
   * condition report.
   */
  protected readonly isVisible = computed(() => this.view.showAppraisal() || this.view.isReport());

  protected openAppraisal(): void {
    const id = this.appraisalId();
    // The button is not disabled while loading, it only lacks its link colour, so early clicks
    // have to be dropped here.
    if (!id || !this.hasLoaded()) return;
    void this.navService.goToAppraisalDetailWithCurrentUrlSetToBackUrl(id);
  }
}
