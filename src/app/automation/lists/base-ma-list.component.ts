import { Directive, inject } from '@angular/core';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { BaseGridConnectedYmmtStore } from '@app/ui/grid/store/grid-connected-ymmt-store';

/** Base of the lists of the area: each names its services in its providers. */
@Directive()
export abstract class BaseMaListComponent extends BaseListComponent {
  protected readonly gridConfig = this.gridStore.buildGridConfig();

  constructor() {
    super();
    inject(BaseGridConnectedYmmtStore, { optional: true })?.init();
  }
}
