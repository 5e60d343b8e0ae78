/*
 * Holds the fetch cycle of a short list: rows, a loading flag and a failure flag, all driven by
 * `load`. A subclass calls `load` once with an observable and a row mapper, and `retry` then
 * repeats that same call.
 */
import { Directive, inject, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { NavService } from '@app/core/navigation/nav.service';
import { describeFailure } from '@app/core/session/http/errors';
import { InventoryResetService } from '@app/inventory/workflow/inventory-reset.service';
import { Observable } from 'rxjs';

/** Base of the dashboard's short lists. Each is fetched once for a visit. */
@Directive()
export abstract class BaseShortcutListComponent<Raw, Row> extends BaseComponent {
  protected readonly list = signal<Row[]>([]);
  protected readonly loading = signal(false);
  protected readonly hasFailed = signal(false);

  protected readonly navService = inject(NavService);
  protected readonly inventoryReset = inject(InventoryResetService);

  /** Loads the list once more. */
  protected retry = (): void => undefined;

  protected load(replies$: Observable<Raw[]>, toRow: (raw: Raw) => Row): void {
    // Keeps both arguments in a closure, so a retry subscribes to the same observable again and
    // clears the earlier failure first.
    this.retry = () => this.load(replies$, toRow);
    this.hasFailed.set(false);
    this.loading.set(true);
    this.takeUntilDestroyed(replies$).subscribe({
      next: (records) => {
        this.list.set(records.map(toRow));
        this.loading.set(false);
      },
      error: (error) => {
        console.error('Error fetching a list of the automation dashboard', describeFailure(error));
        // `list` is left as it was, so a failure is told by this flag and not by an empty list.
        this.hasFailed.set(true);
        this.loading.set(false);
      },
    });
  }
}
