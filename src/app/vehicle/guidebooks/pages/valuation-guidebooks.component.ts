/*
 * Lets the user move between the available guidebooks, with the address as the only record of
 * which one is open. A click on a book changes the `guidebook` query parameter, the router emits
 * the new parameters, and `selectedGuidebook` follows from them. No separate signal is set, so a
 * reload or the browser's back button leads to the right book as well.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { NotificationOutletComponent } from '@app/ui/notifications/notification-outlet.component';
import { AppraisalSubpageNavComponent } from '@app/vehicle/frame/subpage-nav.component';
import { VehicleHeaderSimpleComponent } from '@app/vehicle/frame/vehicle-header-simple.component';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { GuidebookService } from '../books/guidebook.service';
import { BOOKS, BOOK_NAMES, type BookName } from '../model/books';
import { PriceBarComponent } from '../price-bar/price-bar.component';
import { GuidebookTileComponent } from './guidebook-tile.component';
import { ManheimGuidebookComponent } from './manheim-guidebook.component';
import { TablePageComponent } from './table-page.component';

/** The guidebooks of the open vehicle, one in full at a time. */
@Component({
  selector: 'valuation-guidebooks',
  imports: [
    AppraisalSubpageNavComponent,
    BrontIconComponent,
    GuidebookTileComponent,
    ManheimGuidebookComponent,
    NotificationOutletComponent,
    PriceBarComponent,
    TablePageComponent,
    TranslatePipe,
    VehicleHeaderSimpleComponent,
  ],
  templateUrl: './valuation-guidebooks.component.html',
  styleUrl: './valuation-guidebooks.component.scss',
})
export class ValuationGuidebooksComponent extends BasePageComponent {
  private readonly guidebookService = inject(GuidebookService);
  private readonly modals = inject(BrontideModalsService);
  private readonly user = inject(VexaService).currentUser;
  private readonly access = inject(AppraisalReadOnlyService).selectSignal((state) => state);
  /**
   * The signal's type allows undefined, as no initial value is given, hence the `?.` where it is
   * read.
   */
  private readonly queryParams = toSignal(this.route.queryParams);

  /**
   * Built once with the component and in the order of `BOOK_NAMES`; a change of availability shows
   * only when the page is created again.
   */
  protected readonly books = BOOK_NAMES.filter((name) =>
    this.guidebookService.bookIsAvailable(name),
  ).map((name) => ({ name, src: BOOKS[name].tileLogo }));
  /**
   * The parameter wins over the first available book. With neither, this is undefined, which the
   * print dialog is then given as its name.
   */
  protected readonly selectedGuidebook = computed(
    () => (this.queryParams()?.['guidebook'] as string | undefined) ?? this.books[0]?.name,
  );
  protected readonly readOnly = computed(() => this.access().isReadOnly);
  protected readonly hasPriceBar = computed(() => !!this.user()?.profile.show_pricebar);

  constructor() {
    super(ComponentName.ValuationGuidebooksComponent);
  }

  protected goToGuidebook(guidebook: BookName): void {
    // The empty command list stays on this route, and `merge` keeps the other query parameters,
    // which would otherwise be dropped with each change of book.
    void this.router.navigate([], {
      relativeTo: this.route,
      queryParams: { guidebook },
      queryParamsHandling: 'merge',
    });
  }

  protected openPrintGuidebooks(): void {
    this.modals.setOne('printGuidebooks', {
      data: { name: this.selectedGuidebook() },
      visible: true,
    });
  }
}
