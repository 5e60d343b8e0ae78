/*
 * Builds the filters of the auction grids, with their panels and the tags that show what is set. A
 * store calls mainSection with its search mode for the filter panels and takes the ready lane and
 * run dropdowns for its quick filters. The components behind the filters are given by name and
 * learn the mode through componentProps. Types and default values are kept by filter id, and the
 * Record types make the compiler ask for both when an id is added.
 */
import { Injectable } from '@angular/core';
import { DropdownPlacement } from '@app/ui/dialogs/dropdown-config';
import { BaseFilterFactory } from '@app/ui/grid/list/base-filter-factory';
import {
  DynamicFilter,
  DynamicFilterProps,
  FilterPanelProps,
  FilterSection,
  FilterTag,
  FilterTagDisplayType,
} from '@app/ui/grid/model/config';
import type { FilterValue, GenericFilter, GenericFilterType } from '@app/ui/grid/model/search';
import { AuctionGridFilterId as Id, AuctionSearchMode } from '../model/codes';
import { AuctionSimilarVehicleSearchControls } from '../model/similar-vehicles';

/**
 * These ranges serve as default values, as the limits in the tags and as the values for a reset in
 * the sale store. All three must agree, or a reset range would no longer equal the default. The
 * arrays are shared by reference, so change a copy and never the array itself.
 */
export const WIDEST_GRADE_RANGE = [0, 5];
export const WIDEST_ODOMETER_RANGE = [0, 999_999];

const { ABOVE, BELOW } = DropdownPlacement;

/** The filters of the lists of auction vehicles. */
@Injectable({ providedIn: 'root' })
export class AuctionVehiclesFilterFactory extends BaseFilterFactory {
  override typeLookup: Record<Id, GenericFilterType> = {
    [Id.LANE]: 'string',
    [Id.RUN]: 'string[]',
    [Id.GRADE]: 'number[]',
    [Id.ODOMETER]: 'number[]',
    [Id.YEAR]: 'string[]',
    [Id.MAKE]: 'string[]',
    [Id.MODEL]: 'string[]',
    [Id.COMPANY]: 'string[]',
    [Id.LOCATION]: 'string[]',
    [Id.SIMILAR_VEHICLES]: 'string',
    [Id.GUID]: 'string',
  };
  override defaultValues: Record<Id, FilterValue[]> = {
    [Id.LANE]: [],
    [Id.RUN]: [],
    [Id.GRADE]: WIDEST_GRADE_RANGE,
    [Id.ODOMETER]: WIDEST_ODOMETER_RANGE,
    [Id.YEAR]: [],
    [Id.MAKE]: [],
    [Id.MODEL]: [],
    [Id.COMPANY]: [],
    [Id.LOCATION]: [],
    [Id.SIMILAR_VEHICLES]: [],
    [Id.GUID]: [],
  };

  /**
   * The default for the location depends on the user and cannot stand in the fixed table above.
   * The values are therefore replaced here, on a copy of the filter.
   */
  override buildGenericFilterById(id: string): GenericFilter {
    const filter = super.buildGenericFilterById(id);
    return id === Id.LOCATION ? { ...filter, values: this.everywhere } : filter;
  }

  /** Who then chooses a distance means it from his own door. */
  private get everywhere(): FilterValue[] {
    // The position gives each value its meaning, so an unknown postal code leaves null in third
    // place instead of shortening the list. A dealer with postal code P gives [null, 'ALL', P]. It
    // is a getter so that the user is read at each use, not once when the service is created.
    return [null, 'ALL', this.vexaService.user?.profile.dealer?.contact_postal ?? null];
  }

  /**
   * Fields are set up in the order written, and dropdown looks up the filter type right away, so
   * typeLookup has to stay above these. Desktop and mobile differ only in the side on which the
   * dropdown opens.
   */
  readonly laneFilterDesktop = this.dropdown(Id.LANE, BELOW);
  readonly runFilterDesktop = this.dropdown(Id.RUN, BELOW);
  readonly laneFilterMobile = this.dropdown(Id.LANE, ABOVE);
  readonly runFilterMobile = this.dropdown(Id.RUN, ABOVE);
  // The bar stands at the lower edge of the window.
  readonly laneFilterDesktopNavigation = this.dropdown(Id.LANE, ABOVE);
  readonly runFilterDesktopNavigation = this.dropdown(Id.RUN, ABOVE);
  readonly laneFilterMobileNavigation = this.dropdown(Id.LANE, ABOVE);
  readonly runFilterMobileNavigation = this.dropdown(Id.RUN, ABOVE);

  /** The vehicles of one sale all stand at one place, and one company sells them. */
  mainSection(mode: AuctionSearchMode): FilterSection {
    // Includes the widget, not just the global search.
    const isAcrossSales = mode !== AuctionSearchMode.SALE;
    // Null marks a panel that is left out, here location and company for a single sale. Make and
    // model are two panels with the same component, told apart by their filter id.
    return this.createSection({
      id: 'main',
      panels: [
        this.panel(this.similarVehiclesFilter(mode)),
        this.panel(this.yearFilter(mode)),
        this.panel(this.choiceFilter(Id.MAKE, 'AuctionVehiclesMakeModelFilterComponent', mode)),
        this.panel(this.choiceFilter(Id.MODEL, 'AuctionVehiclesMakeModelFilterComponent', mode)),
        this.panel(this.odometerFilter({ componentProps: this.odometerProps(mode) })),
        this.panel(this.gradeFilter(mode)),
        isAcrossSales ? this.panel(this.locationFilter(mode)) : null,
        isAcrossSales
          ? this.panel(
              this.choiceFilter(Id.COMPANY, 'AuctionsVehiclesCompanyFilterComponent', mode),
            )
          : null,
      ],
    });
  }

  /**
   * The overrides replace whole properties: a caller that passes its own tagDisplay loses the
   * range defaults and the unit label set here. Without overrides the filter carries no
   * componentProps, and thus no mode.
   */
  odometerFilter(overrides: Partial<DynamicFilterProps> = {}): DynamicFilter {
    const [min = 0, max = 0] = WIDEST_ODOMETER_RANGE;
    return this.createFilter({
      id: Id.ODOMETER,
      type: this.lookupType(Id.ODOMETER),
      componentName: 'AuctionVehiclesOdometerFilterComponent',
      tagDisplay: {
        type: FilterTagDisplayType.LabelledCommaSeparatedValueRange,
        rangeDefaultValues: [min, max],
        rangeDefaultDisplays: { min: String(min), max: String(max) },
        customProps: { unitLabel: this.translationService.translate('odometer') },
      },
      ...overrides,
    });
  }

  /**
   * Besides the mode, this filter also gets the dealer's country, which the other filters here do
   * without.
   */
  private odometerProps(mode: AuctionSearchMode) {
    return { mode, country: this.vexaService.userDealerCountry };
  }

  /**
   * The limits in rangeDefaultDisplays are written out as text, so they have to be changed by hand
   * along with WIDEST_GRADE_RANGE.
   */
  private gradeFilter(mode: AuctionSearchMode): DynamicFilter {
    return this.createFilter({
      id: Id.GRADE,
      type: this.lookupType(Id.GRADE),
      componentName: 'GradeFilterComponent',
      componentProps: { mode },
      tagDisplay: {
        type: FilterTagDisplayType.LabelledValueRange,
        rangeDefaultValues: WIDEST_GRADE_RANGE,
        rangeDefaultDisplays: { min: '0', max: '5' },
        customProps: {
          unitLabel: this.translationService.translate('auctions.vehicleFilters.grade.panelTitle'),
        },
      },
    });
  }

  private yearFilter(mode: AuctionSearchMode): DynamicFilter {
    return withMode(this.createYearFilter('AuctionVehiclesYearFilterComponent'), mode);
  }

  private locationFilter(mode: AuctionSearchMode): DynamicFilter {
    const component = 'AuctionsVehiclesLocationFilterComponent';
    const filter = this.createLocationFilter(Id.LOCATION, component);
    // Takes the same values that buildGenericFilterById gives the location, so that an untouched
    // location equals the default of its tag. The other tag settings of the inherited filter are
    // kept.
    const tagDisplay = { ...filter.tagDisplay, rangeDefaultValues: this.everywhere };
    return withMode({ ...filter, tagDisplay }, mode);
  }

  private similarVehiclesFilter(mode: AuctionSearchMode): DynamicFilter {
    return this.createFilter({
      id: Id.SIMILAR_VEHICLES,
      type: this.lookupType(Id.SIMILAR_VEHICLES),
      componentName: 'AuctionVehiclesSimilarVehiclesFilterComponent',
      componentProps: { mode },
      tagDisplay: {
        type: FilterTagDisplayType.Custom,
        getCustomDisplays: (_filter, values) => this.similarVehiclesTags(values),
      },
    });
  }

  /** A term alone limits nothing: only ticked vehicles do. */
  private similarVehiclesTags(values: FilterValue[]): FilterTag[] {
    const { parseFromString, selectedGuids } = AuctionSimilarVehicleSearchControls;
    // A value with a VIN but no selected guids gives no tag. With one vehicle ticked or with five
    // there is a single tag, which carries the whole value.
    if (!selectedGuids(parseFromString(String(values[0] ?? ''))).length) return [];
    const label = 'auctions.vehicleFilters.similarVehicles.panelTitle';
    return [{ id: Id.SIMILAR_VEHICLES, label: this.translationService.translate(label), values }];
  }

  /**
   * Serves make, model and company, which differ only in id and component.
   */
  private choiceFilter(id: Id, componentName: string, mode: AuctionSearchMode): DynamicFilter {
    return this.createFilter({
      id,
      type: this.lookupType(id),
      componentName,
      componentProps: { mode },
      tagDisplay: { type: FilterTagDisplayType.MultiSelectSplitValueOnly },
    });
  }

  /**
   * The id type admits lane and run alone, so whatever is not the lane can be treated as the run.
   */
  private dropdown(id: 'lane' | 'run', dropdownPlacement: DropdownPlacement): DynamicFilter {
    return this.createFilter({
      id,
      type: this.lookupType(id),
      componentName: id === Id.LANE ? 'LaneFilterComponent' : 'RunFilterComponent',
      componentProps: { dropdownPlacement, showValuePrefix: true },
    });
  }

  /**
   * Each panel holds one filter and shares its id. The title is a translation key made from that
   * id, so a filter with a new id needs a text under auctions.vehicleFilters with that name.
   */
  private panel(filter: DynamicFilter): FilterPanelProps {
    const title = `auctions.vehicleFilters.${filter.id}.panelTitle`;
    return { id: filter.id, title, filters: [filter] };
  }
}

/**
 * Adds the mode to filters that inherited methods build without it. It returns a copy, keeps the
 * other component props and replaces a mode that is already there; missing componentProps are no
 * problem, as spreading undefined adds nothing.
 */
function withMode(filter: DynamicFilter, mode: AuctionSearchMode): DynamicFilter {
  return { ...filter, componentProps: { ...filter.componentProps, mode } };
}
