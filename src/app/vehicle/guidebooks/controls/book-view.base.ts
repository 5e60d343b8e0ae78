/*
 * Connects a view to one guidebook: it subscribes to the book's valuations, keeps the latest one
 * that can be displayed, and derives the loading, error and detail signals from it.
 */
import { Directive, OnInit, computed, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { FetchStatus } from '../model/fetch-status';
import type { Guidebook } from '../model/guidebook';
import type { PackagedValuation, ValuedVehicle } from '../model/packaged-valuation';

/** What shows one guidebook: it waits, shows the values, or tells that there are none. */
@Directive()
export abstract class BookViewBase<Info extends ValuedVehicle>
  extends BaseComponent
  implements OnInit
{
  protected abstract readonly book: Guidebook<Info>;
  /**
   * Null until the first displayable valuation arrives, which is what isLoading reports.
   */
  protected readonly valuation = signal<PackagedValuation<Info> | null>(null);
  /** What is shown is about to be replaced. */
  protected readonly isReloading = signal(false);

  protected readonly isLoading = computed(() => !this.valuation());
  protected readonly isError = computed(() => this.valuation()?.status === FetchStatus.ERROR);
  protected readonly bookInfo = computed(() => this.valuation()?.bookInfo);
  protected readonly info = computed(() => this.valuation()?.vehicleInfo);

  /**
   * Subscribes before requesting, so no status change is missed. A status that is not displayable
   * leaves the previous valuation in place.
   */
  ngOnInit(): void {
    this.takeUntilDestroyed(this.book.packagedValuation).subscribe((valuation) => {
      this.isReloading.set(valuation.status === FetchStatus.FETCHING);
      if (this.book.displayableStatii.includes(valuation.status)) this.valuation.set(valuation);
    });
    this.book.requestValues();
  }
}
