import { LocalSession } from '@app/core/platform/local-session';
import { parseJson } from '@app/core/utils/records';
import type { ColumnsByScreen, GridConfig, GridDisplayType } from '../model/config';
import type { SearchControls } from '../model/search';

/** The columns that a user chose for a list, and their order. */
export interface StoredColumns {
  columns?: Partial<ColumnsByScreen>;
  columnOrdinals?: Record<string, number>;
}

/**
 * What a user finds again at the next visit to a list. Unreadable texts count as absent. What he looked
 * for is kept for each dealership: another one has other tags, units, prices and a place of its own.
 */
export class GridStorage {
  readonly controlsKey: string;
  private readonly displayTypeKey: string;
  private readonly filterWindowKey: string;
  private readonly resetCountKey: string;
  /** All lists of a user share one record. */
  private readonly columnsKey: string;
  private readonly columnsMember: string;

  constructor({ id, options }: GridConfig, userId: number, dealerId: number | undefined) {
    const { controlsPersistenceKeySuffix: ofControls, columnsPersistenceKeySuffix: ofColumns } =
      options.controls;
    const ofDealer = `|${dealerId}`;
    this.controlsKey = `${id}Controls${userId}${ofControls ?? ''}${ofDealer}`;
    this.displayTypeKey = `${id}DisplayType${userId}`;
    this.filterWindowKey = `${id}FilterWindowOpenState${userId}`;
    this.resetCountKey = `${id}FiltersResetCount${userId}${ofDealer}`;
    this.columnsKey = `gridColumnPreferences${userId}`;
    this.columnsMember = `${id}${ofColumns ?? ''}`;
  }

  /** Drops controls that were stored before the list raised its counter. */
  discardOutdatedControls(counter: string): void {
    if (LocalSession.getItem(this.resetCountKey) === counter) return;
    LocalSession.setItem(this.resetCountKey, counter);
    LocalSession.removeItem(this.controlsKey);
    console.log(`CLEARING LOCAL STORAGE VALUE FOR ${this.controlsKey}`);
  }

  /** A window goes on with its own, whatever others were set to since. New ones begin with the latest. */
  get controls(): SearchControls | null {
    const latest = LocalSession.getItem(this.controlsKey);
    const own = latest && sessionStorage.getItem(this.controlsKey);
    const stored = parseJson<SearchControls>(own || latest);
    return stored?.filters && stored.pagination ? stored : null;
  }

  set controls(controls: SearchControls) {
    const text = JSON.stringify(controls);
    LocalSession.setItem(this.controlsKey, text);
    sessionStorage.removeItem(this.controlsKey);
    try {
      sessionStorage.setItem(this.controlsKey, text);
    } catch {
      // Full: the latest of all windows will do.
    }
  }

  get displayType(): GridDisplayType | null {
    return read<GridDisplayType>(this.displayTypeKey);
  }

  set displayType(type: GridDisplayType) {
    LocalSession.setItem(this.displayTypeKey, JSON.stringify(type));
  }

  /** Whether the user has ever opened or closed it. */
  get isFilterWindowKnown(): boolean {
    return read(this.filterWindowKey) !== null;
  }

  get isFilterWindowOpen(): boolean {
    return read(this.filterWindowKey) === true;
  }

  set isFilterWindowOpen(isOpen: boolean) {
    LocalSession.setItem(this.filterWindowKey, JSON.stringify(isOpen));
  }

  get columns(): StoredColumns {
    return this.columnsOfAllLists[this.columnsMember] ?? {};
  }

  set columns(columns: StoredColumns) {
    const all = { ...this.columnsOfAllLists, [this.columnsMember]: columns };
    LocalSession.setItem(this.columnsKey, JSON.stringify(all, null, 2));
  }

  private get columnsOfAllLists(): Record<string, StoredColumns> {
    return read(this.columnsKey) ?? {};
  }
}

function read<T>(key: string): T | null {
  return parseJson<T>(LocalSession.getItem(key));
}
