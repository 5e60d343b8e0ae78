import { Component } from '@angular/core';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { FixedSelectorComponent } from '@app/ui/forms/action-blocks/fixed-selector.component';
import type { SelectableOption } from '@app/ui/forms/action-blocks/selectable-option';
import { SlideUpSelectorComponent } from '@app/ui/forms/action-blocks/slide-up-selector.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

@Component({
  selector: 'selectors-demo',
  imports: [
    DemoCaseComponent,
    DemoGroupComponent,
    FixedSelectorComponent,
    SlideUpSelectorComponent,
  ],
  template: `
    @for (type of types; track type) {
      <demo-group [name]="'Fixed Selector ' + type.toUpperCase()">
        <demo-case width="340px">
          <fixed-selector
            label="selectAction"
            isCollapsible
            [displayType]="type"
            [options]="options"
            [statuses]="statuses"
          />
        </demo-case>
      </demo-group>
    }
    @for (type of types; track type) {
      <demo-group [name]="'Slide up selector ' + type.toUpperCase()">
        <demo-case width="380px">
          <slide-up-selector
            buttonLabel="selectAction"
            overlayEnabled
            [overlayZIndex]="998"
            [displayType]="type"
            [options]="options"
            [statuses]="statuses"
          />
        </demo-case>
      </demo-group>
    }
  `,
})
export default class SelectorsDemoComponent {
  protected readonly types = ['compact', 'standard'] as const;
  protected readonly options: readonly SelectableOption[] = [
    {
      label: 'This is my really long text. Hope it fits.',
      description: 'Something',
      value: 'demoCTA',
    },
    ...CtaType.ALL.slice(0, 4),
  ];
  protected readonly statuses = {
    [CtaType.SendToInventory.value]: 'error',
    [CtaType.IncreaseOffer.value]: 'syncing',
  };
}
