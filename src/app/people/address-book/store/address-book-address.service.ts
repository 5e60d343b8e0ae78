import { Injectable, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { NavService } from '@app/core/navigation/nav.service';
import { WindowService } from '@app/core/state/window.service';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import { AddressBookRouteParam, type AddressBookViewType } from '../model/codes';
import { AddressBookStore, findRecord } from './address-book.store';

interface Named {
  id: number;
}

/**
 * Keeps the address of the page and the record shown in line. Where list and record don't fit side
 * by side, an address without a record stands for the list, so that "Back" leads there.
 */
@Injectable({ providedIn: 'root' })
export class AddressBookAddress {
  private readonly store = inject(AddressBookStore);
  private readonly navService = inject(NavService);
  private readonly window = inject(WindowService);

  /** The record that the address named last. A click on another one holds until the address changes. */
  private followed: string | null = null;

  get view(): AddressBookViewType {
    return this.navService.routeParams[AddressBookRouteParam.viewType] as AddressBookViewType;
  }

  get recordId(): string {
    return this.navService.routeParams[AddressBookRouteParam.recordId] ?? '';
  }

  isShown(view: AddressBookViewType): boolean {
    const page = this.navService.componentName();
    return page === ComponentName.AddressBookPageComponent && this.view === view;
  }

  /** On phones, when what it shows is gone: the next record is none that the user has chosen. */
  leaveDetail(view: AddressBookViewType): void {
    if (this.isShown(view)) this.store.setMobileViewType(ContactBrowserViewType.Browser);
  }

  /** What it names counts again. */
  reset(): void {
    this.followed = null;
  }

  /** The record that it newly names. */
  findNamed<T extends Named>(view: AddressBookViewType, list: readonly T[]): T | undefined {
    const id = Number(this.recordId);
    const named = `${view}/${id}`;
    if (this.view !== view || named === this.followed) return undefined;
    const record = findRecord(list, id);
    if (record) this.followed = named;
    return record;
  }

  /** Names the record shown, without a further step back. */
  follow(view: AddressBookViewType, selected: Named | null): void {
    const id = this.showsListOnly() ? null : selected?.id;
    if (!this.mayChange(view, id)) return;
    this.followed = `${view}/${id}`;
    void this.navService.goToAddressBookContact(id);
  }

  /** For a record that the user has chosen. */
  open(view: AddressBookViewType, record: Named): void {
    if (this.window.getState().isDesktop) this.follow(view, record);
    else if (this.mayChange(view, record.id)) {
      this.followed = `${view}/${record.id}`;
      void this.navService.goToAddressBookView(view, record.id);
    }
  }

  /** For a view that the user has chosen. */
  openView(view: AddressBookViewType): void {
    const { selectedContact, selectedGroup } = this.store.getState();
    const selected = { contacts: selectedContact, groups: selectedGroup, requests: null }[view];
    const id = this.window.getState().isDesktop ? selected?.id : null;
    void this.navService.goToAddressBookView(view, id);
  }

  private showsListOnly(): boolean {
    const isList = this.store.getState().currentMobileView === ContactBrowserViewType.Browser;
    return isList && !this.window.getState().isDesktop;
  }

  /** Pending work would make each change of the address ask whether to leave. */
  private mayChange(view: AddressBookViewType, id: number | null | undefined): boolean {
    return this.isShown(view) && this.recordId !== String(id ?? '') && !this.store.hasPendingWork();
  }
}
