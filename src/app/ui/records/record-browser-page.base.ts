import { Directive } from '@angular/core';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { ContactBrowserViewType } from './contact-browser-view-type';
import type { BrowserRecord, RecordBrowserState } from './record-browser-state';
import type { RecordBrowserStore } from './record-browser.store';

/** A page drawn with `record-browser-frame` from a `RecordBrowserStore`. */
@Directive()
export abstract class RecordBrowserPageBase<
  Item extends BrowserRecord,
  Value extends object,
  State extends RecordBrowserState<Item, Value> = RecordBrowserState<Item, Value>,
> extends BasePageComponent {
  protected abstract readonly store: RecordBrowserStore<Item, Value, State>;

  protected readonly hasBackUrl = this.navService.selectSignal(
    ({ queryParams }) => !!queryParams['backUrl'],
  );

  protected abstract open(id: number): Promise<unknown>;
  protected abstract leaveNew(): void;

  protected navigateBack(): void {
    if (this.hasBackUrl()) void this.navService.navigateToBackUrlInQueryParams();
    else void this.navService.goToMyAccountProductSettings();
  }

  protected async handleRowClick(id: number): Promise<void> {
    await this.open(id);
    this.store.showPanel(ContactBrowserViewType.Detail);
  }

  protected handleBackClick(): void {
    if (this.store.state.isNew) {
      this.leaveNew();
      return;
    }
    this.store.endEditing();
    this.store.showPanel(ContactBrowserViewType.Browser);
  }
}
