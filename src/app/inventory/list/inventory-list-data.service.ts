/*
 * Loads pages of the dealership's vehicles and decides which page a clicked row opens. The search
 * controls drive both halves of a request: the analytics filters select the endpoint's status, and
 * buildParamsFromControls turns the rest into query parameters. The answer goes back as records
 * with an updated pager. A click leads to the inventory detail, an existing appraisal or a new
 * one, depending on the dealer's flag and the record. Distances are in miles towards the back end
 * and in the user's unit towards the pages.
 */
import { Injectable, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { definedParams, withQuery } from '@app/core/session/http/base-api.service';
import type { QueryParams } from '@app/core/session/http/request';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { convertReading } from '@app/core/utils/numbers';
import { InventoryResetService } from '@app/inventory/workflow/inventory-reset.service';
import { BaseListDataService } from '@app/ui/grid/list/base-list-data-service';
import type { OfRecord } from '@app/ui/grid/model/record';
import {
  FilterValue,
  FiltersMap,
  GenericFilter,
  SearchControls,
  SearchResponse,
  SortingDirection,
} from '@app/ui/grid/model/search';
import { InventoryItemApi } from '@app/vehicle/inventory-item/inventory-item.api';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';
import { Observable, concat, map } from 'rxjs';
import { InventoryAnalyticsSubtype, InventoryAnalyticsType } from './inventory-analytics';
import { InventoryListFilterId as Id, PendingTransactionsChoice } from './inventory-list-ids';
import type { InventoryListRecord } from './inventory-list-record';

/**
 * Taken off GenericFilter and called bare, so they can't rely on 'this'.
 */
const { _booleanValue, _joinedValues, _numberRange, _stringRange, _stringValue, _values } =
  GenericFilter;

/** Fetches the dealership's vehicles and opens them. */
@Injectable({ providedIn: 'root' })
export class InventoryListDataService extends BaseListDataService {
  /**
   * Stands in when a sort instruction has no property. With no instruction at all the parameters
   * say 'created' instead.
   */
  override readonly defaultSortKey = 'dist';

  private readonly brontideService = inject(BrontideService);
  private readonly itemApi = inject(InventoryItemApi);
  private readonly inventoryReset = inject(InventoryResetService);
  private readonly navService = inject(NavService);
  private readonly newAppraisals = inject(NewAppraisalStateService);
  private readonly vexaService = inject(VexaService);

  /**
   * concat subscribes to the page only once allSaved() has completed; if that fails, no page
   * follows. Both streams pass through the same map, so anything allSaved() emitted would be taken
   * for a page.
   */
  protected override fetchRecords(controls: SearchControls): Observable<SearchResponse> {
    const page$ = this.brontideService.paginatedGet<InventoryListRecord>({
      endpoint: BrontideEndpoints.InventoryList(statusOf(controls.filters)),
      queryParams: this.buildParamsFromControls(controls),
    });
    // Whoever comes straight from a vehicle sees what he has changed there.
    return concat(this.itemApi.allSaved(), page$).pipe(
      map(({ count, results }) => ({
        records: results,
        pager: this.updatePagination(controls.pagination, count),
      })),
    );
  }

  /**
   * Pages count from 0: index 2 with 25 to a page gives offset 50. Ranges are split into a minimum
   * and a maximum, and of these only the odometer is converted.
   */
  buildParamsFromControls(controls: SearchControls): QueryParams {
    const { pagination, searchTerm, sorting } = controls;
    // A vehicle is found by its stock number whatever filter stands.
    const filters = searchTerm ? {} : controls.filters;
    const odometer = _numberRange(Id.MILEAGE, filters);
    const price = _numberRange(Id.RETAIL_PRICE, filters);
    const photos = _numberRange(Id.PHOTOS_COUNT, filters);
    const year = _stringRange(Id.YEAR, filters);
    // The chosen type is itself the name of a parameter: 'mds' with the values 15 and 30 adds mds:
    // '15,30'. An empty type spreads nothing.
    const analyticsType = _stringValue(Id.INVENTORY_ANALYTICS_TYPE, filters);
    return {
      offset: pagination.pageIndex * pagination.pageSize,
      sort_col: sorting.length ? this.getSortCol(sorting) : 'created',
      sort_dir: this.getSortingDirection(sorting) === SortingDirection.Descending ? 1 : 0,
      search: searchTerm || null,
      make: _joinedValues(Id.MAKE, filters),
      model: _joinedValues(Id.MODEL, filters),
      certified: _booleanValue(Id.CERTIFIED, filters) || null,
      odometer_min: this.toMiles(odometer.min),
      odometer_max: this.toMiles(odometer.max),
      retail_price_min: price.min,
      retail_price_max: price.max,
      year_min: year.min,
      year_max: year.max,
      tags: _values(Id.TAGS, filters).join(),
      image_count_min: photos.min,
      image_count_max: photos.max,
      image_status: _joinedValues(Id.PHOTOS_STATUS, filters),
      has_transaction: hasTransaction(_stringValue(Id.PENDING_TRANSACTIONS, filters)),
      ...(analyticsType && {
        [analyticsType]: _values(Id.INVENTORY_ANALYTICS_VALUES, filters).join(),
      }),
    };
  }

  /**
   * An arrow function in a field, so 'this' holds when the grid calls it as a plain callback. The
   * order of the checks counts: the dealer's flag comes before the record's appraisal.
   */
  override handleRowClick: OfRecord<[], Promise<void>> = async (record: InventoryListRecord) => {
    if (this.vexaService.user?.profile.dealer.is_updated_inventory_enabled) {
      this.inventoryReset.reset();
      // Of the vehicle itself the back end doesn't say that it is sold.
      const status = this.controls && statusOf(this.controls.filters);
      // Before any controls are set the status is undefined, and the vehicle counts as not sold.
      const isSold = status === InventoryAnalyticsSubtype.SOLD;
      await this.navService.goToInventoryDetail(record.vin, isSold ? { sold: true } : {});
      return;
    }
    // Has to come before the navigation, while the address is still that of the list.
    this.navService.setListUrl(this.navService.url);
    if (record.appraisal_id) {
      await this.navService.goToAppraisalDetailWithCurrentUrlSetToBackUrl(record.appraisal_id);
      return;
    }
    await this.startAppraisal(record);
  };

  /**
   * The state is set before the navigation, so the new page finds it on arrival. The odometer is
   * turned from miles into the user's unit for the address. definedParams drops a null guid but
   * keeps resetListRoute, although it is false.
   */
  private async startAppraisal({ vin, odometer, guid }: InventoryListRecord): Promise<void> {
    this.newAppraisals.setFromStock();
    const mileage = convertReading(odometer, 'mi', this.vexaService.odometerUnits);
    const query = { vin, mileage, gid: guid, resetListRoute: false };
    await this.navService.navigateByUrl(withQuery('/appraisal/new', definedParams(query)));
  }

  /** The filter speaks the user's unit, the vehicles are kept in miles. */
  private toMiles(reading: number | null): number | null {
    // For a user in kilometres 100,000 becomes 62,137; for one in miles the reading stays the
    // same.
    return convertReading(reading, this.vexaService.odometerUnits, 'mi');
  }
}

/** Only by their days on the market can sold vehicles be looked at. */
function statusOf(filters: FiltersMap): string {
  const type = _stringValue(Id.INVENTORY_ANALYTICS_TYPE, filters);
  const isByDays = type === InventoryAnalyticsType.DAYS_ON_MARKET;
  // With another type, or none, this is false and the status falls back to current, whatever
  // subtype is still set. An empty subtype ends there, too.
  const subtype = isByDays && _stringValue(Id.INVENTORY_ANALYTICS_SUBTYPE, filters);
  return subtype || InventoryAnalyticsSubtype.CURRENT;
}

/**
 * Three answers: null doesn't restrict the list, true asks for vehicles with a transaction, false
 * for those without. 'excludePending' gets its false by not being 'pendingOnly'.
 */
function hasTransaction(choice: FilterValue): boolean | null {
  if (!choice || choice === PendingTransactionsChoice.ANY) return null;
  return choice === PendingTransactionsChoice.PENDING_ONLY;
}
