/*
 * Gives the guidebook cards what they share: title and logo, the ways to the book's page and its
 * print dialog, and whether the card is read-only. These hang on the book that a subclass
 * supplies, whose name is the key into BOOKS.
 */
import { Directive, computed, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { BookViewBase } from '../controls/book-view.base';
import { BOOKS } from '../model/books';
import type { ValuedVehicle } from '../model/packaged-valuation';

/** The card of a guidebook beside the appraisal. */
@Directive()
export abstract class BookWidgetBase<Info extends ValuedVehicle> extends BookViewBase<Info> {
  /**
   * Also true while there is no valuation to change.
   */
  protected readonly isReadOnly = computed(
    () => !this.valuation() || this.book.isAppraisalReadOnly,
  );

  private readonly navService = inject(NavService);
  private readonly modals = inject(BrontideModalsService);

  /**
   * Read on demand, because a subclass sets its book field only after the fields of this class.
   */
  get title(): string | undefined {
    return BOOKS[this.book.name].title;
  }

  get logo(): string {
    return BOOKS[this.book.name].logo;
  }

  protected openPage(): void {
    void this.navService.goToGuideBook(this.book.name);
  }

  protected openPrint(market: string): void {
    const { name } = this.book;
    this.modals.setOne('printGuidebooks', { data: { name, market }, visible: true });
  }
}
