import { Component } from '@angular/core';
import { Country } from '@app/core/common/country';
import { range } from '@app/core/utils/lists';
import { AuctionVehiclesMakeModelFilterComponent } from '@app/trade/auctions/filters/auction-vehicles-make-model-filter.component';
import { AuctionVehiclesOdometerFilterComponent } from '@app/trade/auctions/filters/auction-vehicles-odometer-filter.component';
import { AuctionVehiclesYearFilterComponent } from '@app/trade/auctions/filters/auction-vehicles-year-filter.component';
import { GradeFilterComponent } from '@app/trade/auctions/filters/grade-filter.component';
import { LaneSelectComponent } from '@app/trade/auctions/filters/lane-select.component';
import { RunSelectComponent } from '@app/trade/auctions/filters/run-select.component';
import { AuctionGridFilterId } from '@app/trade/auctions/model/codes';
import { AuctionRunGroup } from '@app/trade/auctions/model/run-group';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';
import { sampleAuctionFilters } from './auction-filters-samples';
import { AuctionSalesSearchControlsComponent } from './auction-sales-search-controls.component';

const upTo = (last: number): string[] => range(1, last).map(String);

@Component({
  selector: 'auctions-search-demo',
  imports: [
    AuctionSalesSearchControlsComponent,
    AuctionVehiclesMakeModelFilterComponent,
    AuctionVehiclesOdometerFilterComponent,
    AuctionVehiclesYearFilterComponent,
    DemoCaseComponent,
    DemoGroupComponent,
    GradeFilterComponent,
    LaneSelectComponent,
    RunSelectComponent,
  ],
  template: `
    <demo-group name="SEARCH CONTROLS">
      <auction-sales-search-controls />
    </demo-group>

    <demo-group name="LANE SELECT">
      <demo-case of="BELOW and with value prefix" width="220px">
        <lane-select value="1" [options]="lanes" />
      </demo-case>
      <demo-case of="ABOVE and no value prefix" width="220px">
        <lane-select
          value="1"
          dropdownPlacement="ABOVE"
          [showValuePrefix]="false"
          [options]="lanes"
        />
      </demo-case>
      <demo-case of="Multi Page" width="220px">
        <lane-select value="1" [showValuePrefix]="false" [options]="manyLanes" />
      </demo-case>
    </demo-group>

    <demo-group name="RUN SELECT">
      <demo-case of="BELOW and with value prefix" width="220px">
        <run-select [runGroups]="runGroups" />
      </demo-case>
      <demo-case of="ABOVE and no value prefix" width="220px">
        <run-select dropdownPlacement="ABOVE" [showValuePrefix]="false" [runGroups]="runGroups" />
      </demo-case>
      <demo-case of="Multipage" width="220px">
        <run-select [runGroups]="smallRunGroups" />
      </demo-case>
    </demo-group>

    <demo-group name="VEHICLE FILTERS">
      <demo-case of="grade-filter" width="260px">
        <grade-filter mode="GLOBAL" filterType="string[]" [filterId]="Id.GRADE" />
      </demo-case>
      <demo-case of="auction-vehicles-odometer-filter" width="260px">
        <auction-vehicles-odometer-filter
          mode="GLOBAL"
          filterType="string[]"
          [filterId]="Id.ODOMETER"
          [country]="Country.USA"
        />
      </demo-case>
      <demo-case of="auction-vehicles-year-filter" width="260px">
        <auction-vehicles-year-filter mode="GLOBAL" filterType="string[]" [filterId]="Id.YEAR" />
      </demo-case>
      @for (filterId of [Id.MAKE, Id.MODEL]; track filterId) {
        <demo-case of="auction-vehicles-make-model-filter" width="260px">
          <auction-vehicles-make-model-filter
            mode="GLOBAL"
            filterType="string[]"
            [filterId]="filterId"
          />
        </demo-case>
      }
    </demo-group>
  `,
  providers: sampleAuctionFilters,
})
export default class AuctionsSearchDemoComponent {
  protected readonly Id = AuctionGridFilterId;
  protected readonly Country = Country;
  protected readonly lanes = upTo(17);
  protected readonly manyLanes = upTo(45);
  protected readonly runGroups = AuctionRunGroup.toRunGroups(upTo(217), 50);
  protected readonly smallRunGroups = AuctionRunGroup.toRunGroups(upTo(217), 30);
}
