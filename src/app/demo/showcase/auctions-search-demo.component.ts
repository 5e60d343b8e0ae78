import { Component } from '@angular/core';
import { range } from '@app/core/utils/lists';
import { LaneSelectComponent } from '@app/trade/auctions/filters/lane-select.component';
import { RunSelectComponent } from '@app/trade/auctions/filters/run-select.component';
import { AuctionRunGroup } from '@app/trade/auctions/model/run-group';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

const upTo = (last: number): string[] => range(1, last).map(String);

@Component({
  selector: 'auctions-search-demo',
  imports: [DemoCaseComponent, DemoGroupComponent, LaneSelectComponent, RunSelectComponent],
  template: `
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
  `,
})
export class AuctionsSearchDemoComponent {
  protected readonly lanes = upTo(17);
  protected readonly manyLanes = upTo(45);
  protected readonly runGroups = AuctionRunGroup.toRunGroups(upTo(217), 50);
  protected readonly smallRunGroups = AuctionRunGroup.toRunGroups(upTo(217), 30);
}
