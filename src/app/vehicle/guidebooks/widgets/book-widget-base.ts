import { Directive, OnInit, computed, inject, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { NavService } from '@app/core/navigation/nav.service';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { BOOKS } from '../model/books';
import type { Guidebook } from '../model/guidebook';
import type { BookInfo, PackagedValuation, ValuedVehicle } from '../model/packaged-valuation';

/** The card of a guidebook beside the appraisal. */
@Directive()
export abstract class BookWidgetBase<Info extends ValuedVehicle>
  extends BaseComponent
  implements OnInit
{
  protected abstract readonly book: Guidebook<Info>;
  protected readonly valuation = signal<PackagedValuation<Info> | null>(null);
  protected readonly bookInfo = signal<BookInfo | null>(null);
  protected readonly info = signal<Info | null>(null);

  get title(): string | undefined {
    return BOOKS[this.book.name].title;
  }

  get logo(): string {
    return BOOKS[this.book.name].logo;
  }

  protected readonly isLoading = computed(() => !this.valuation());
  protected readonly isError = computed(() => {
    const valuation = this.valuation();
    return !!valuation && !valuation.vehicleInfo;
  });
  protected readonly isReadOnly = computed(
    () => !this.valuation() || this.book.isAppraisalReadOnly,
  );

  private readonly navService = inject(NavService);
  private readonly modals = inject(BrontideModalsService);

  ngOnInit(): void {
    this.takeUntilDestroyed(this.book.packagedValuation).subscribe((valuation) => {
      if (!this.book.displayableStatii.includes(valuation.status)) return;
      this.valuation.set(valuation);
      if (valuation.bookInfo) this.bookInfo.set(valuation.bookInfo);
      if (valuation.vehicleInfo) this.info.set(valuation.vehicleInfo);
    });
    this.book.requestValues();
  }

  protected openPage(): void {
    void this.navService.goToGuideBook(this.book.name);
  }

  protected openPrint(market: string): void {
    const { name } = this.book;
    this.modals.setOne('printGuidebooks', { data: { name, market }, visible: true });
  }
}
