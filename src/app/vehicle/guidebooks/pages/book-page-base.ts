/*
 * Makes its book the current one when the page opens, follows that book's valuations, then asks it
 * for values. Each displayable valuation replaces the last one and ends the reload that a change
 * of trim or area began. On closing, the page gives up its place as the current book.
 */
import { Directive, OnDestroy, OnInit, computed, inject, input, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { flag } from '@app/ui/input-transforms';
import { GuidebookService } from '../books/guidebook.service';
import { FetchStatus } from '../model/fetch-status';
import type { Guidebook } from '../model/guidebook';
import type { PackagedValuation, ValuedVehicle } from '../model/packaged-valuation';

/** The frame of a book's full page: it waits, shows the values, or tells that there are none. */
@Directive()
export abstract class BookPageBase<Info extends ValuedVehicle>
  extends BaseComponent
  implements OnInit, OnDestroy
{
  readonly readOnly = input(false, { transform: flag });

  /**
   * A field of the subclass, set only after this class's constructor has run: read it from
   * `ngOnInit` on or inside a computed, not in a field initializer here.
   */
  protected abstract readonly book: Guidebook<Info>;
  protected readonly packagedValues = signal<PackagedValuation<Info> | null>(null);
  protected readonly isReloadingValues = signal(false);
  /** Keeps what was shown while an error passes. */
  protected readonly info = signal<Info | null>(null);

  protected readonly isLoading = computed(() => !this.packagedValues());
  protected readonly isError = computed(() => this.packagedValues()?.status === FetchStatus.ERROR);
  protected readonly bookInfo = computed(() => this.packagedValues()?.bookInfo);

  private readonly guidebookService = inject(GuidebookService);

  ngOnInit(): void {
    this.guidebookService.currentGuidebook = this.book.name;
    this.takeUntilDestroyed(this.book.packagedValuation).subscribe((valuation) => {
      // Any other status leaves the last valuation on screen and a running reload marked as
      // running.
      if (!this.book.displayableStatii.includes(valuation.status)) return;
      this.packagedValues.set(valuation);
      this.isReloadingValues.set(false);
      if (valuation.vehicleInfo) this.info.set(valuation.vehicleInfo);
    });
    this.book.requestValues();
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    // Another page may have named its own book before this one is destroyed; clearing without the
    // check would wipe that name.
    if (this.guidebookService.currentGuidebook === this.book.name) {
      this.guidebookService.currentGuidebook = null;
    }
  }

  protected changeTrim(trim: string): void {
    this.isReloadingValues.set(true);
    this.book.updatePackagedViewSelectedVehicle(trim);
  }

  protected changeArea(area: string): void {
    this.isReloadingValues.set(true);
    this.book.updatePackagedViewAreaChange(area);
  }
}
