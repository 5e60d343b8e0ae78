/*
 * Ties a record store to the address, to the form on the page and to the question about unsaved
 * work. At the start it passes the beginning of each save on to the form and may reopen an edit.
 * Later it turns clicks on a row or on the back button into a change of address, of panel, or
 * both.
 */
import { Directive, OnInit, inject, viewChild } from '@angular/core';
import type { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { LeavingService } from '@app/ui/dialogs/leaving.service';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { GridActionId } from '@app/ui/forms/base/actions';
import { isFormUnsent } from '@app/ui/forms/base/unsent-fields';
import { filter, take } from 'rxjs';
import { ContactBrowserViewType } from './contact-browser-view-type';
import type { BrowserRecord, RecordBrowserState } from './record-browser-state';
import type { RecordBrowserStore } from './record-browser.store';

/** A page drawn with `record-browser-frame` from a `RecordBrowserStore`. */
@Directive()
export abstract class RecordBrowserPageBase<
  Item extends BrowserRecord,
  Value extends object,
  State extends RecordBrowserState<Item, Value> = RecordBrowserState<Item, Value>,
>
  extends BasePageComponent
  implements OnInit
{
  protected abstract readonly store: RecordBrowserStore<Item, Value, State>;
  /**
   * Undefined as long as the template draws no form, hence the `?.` where it is used.
   */
  private readonly form = viewChild<{ noteSent(): void }>('form');

  private readonly leaving = inject(LeavingService);
  private readonly unsaved = inject(UnsavedWork);

  protected readonly hasBackUrl = this.navService.selectSignal(
    ({ queryParams }) => !!queryParams['backUrl'],
  );

  private readonly isUnsent: boolean;

  // eslint-disable-next-line @angular-eslint/prefer-inject -- names of the page and its form, no services
  constructor(name: ComponentName, form: string) {
    super(name);
    this.isUnsent = isFormUnsent(form);
    asksWhileUnsaved(this.unsaved);
  }

  /**
   * The subscriptions wait until here because `store` is a field of the subclass, which is
   * assigned only after this constructor has run.
   */
  ngOnInit(): void {
    this.takeUntilDestroyed(this.store.saveStarted$).subscribe(() => this.form()?.noteSent());
    if (!this.isUnsent) return;
    const found$ = this.store.select$(({ selectedRecord }) => selectedRecord);
    // The record may come after the page, so the first one that is found is awaited. `take(1)`
    // keeps records chosen later from opening in edit mode too.
    this.takeUntilDestroyed(found$.pipe(filter(Boolean), take(1))).subscribe(() =>
      this.store.handleAction(GridActionId.Edit),
    );
  }

  protected abstract open(id: number): Promise<unknown>;
  protected abstract leaveNew(): void;

  protected navigateBack(): void {
    if (this.hasBackUrl()) void this.navService.navigateToBackUrlInQueryParams();
    else void this.navService.goToMyAccountProductSettings();
  }

  /**
   * The store's `select` leaves the panel alone for an existing record, so it is switched here,
   * once the address has been dealt with.
   */
  protected async handleRowClick(id: number): Promise<void> {
    await this.open(id);
    this.store.showPanel(ContactBrowserViewType.Detail);
  }

  protected async handleBackClick(): Promise<void> {
    // The address changes, and its guard asks.
    if (this.store.state.isNew) return this.leaveNew();
    // A refusal leaves form and panel as they are. After a yes the edit is dropped, but the
    // address still names the record; only the panel changes.
    if (!(await this.leaving.mayLeave(this.unsaved))) return;
    this.store.endEditing();
    this.store.showPanel(ContactBrowserViewType.Browser);
  }
}
