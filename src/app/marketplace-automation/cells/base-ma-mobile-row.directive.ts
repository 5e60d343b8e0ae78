import { Directive, input } from '@angular/core';
import { BaseMobileRowDirective } from '@app/grid/view/tiles/base-mobile-row.directive';
import { MarketplaceAutomationListId } from '@app/shell/common/list-ids';

/** Base of the lists' phone rows. A tap reaches the table, which opens the record. */
@Directive()
export abstract class BaseMaMobileRowDirective<
  Row extends object,
> extends BaseMobileRowDirective<Row> {
  readonly listId = input<MarketplaceAutomationListId | null>();

  protected readonly listIds = MarketplaceAutomationListId;
}
