import { Directive, input } from '@angular/core';
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import { BaseMobileRowDirective } from '@app/ui/grid/view/tiles/base-mobile-row.directive';

/** Base of the lists' phone rows. A tap reaches the table, which opens the record. */
@Directive()
export abstract class BaseMaMobileRowDirective<
  Row extends object,
> extends BaseMobileRowDirective<Row> {
  readonly listId = input<MarketplaceAutomationListId | null>();

  protected readonly listIds = MarketplaceAutomationListId;
}
