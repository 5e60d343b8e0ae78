import type { ComponentDictionary } from '@app/ui/grid/list/component-dictionary';
import { AppraisalVhrStatusComponent } from '@app/vehicle/rows/appraisal-vhr-status.component';
import { MarketplaceGridTileComponent } from './cells/marketplace-grid-tile.component';
import { MarketplaceListingStatusCellComponent } from './cells/marketplace-listing-status-cell.component';
import { MarketplaceMobileRowComponent } from './cells/marketplace-mobile-row.component';
import { MarketplaceVisibilityCellComponent } from './cells/marketplace-visibility-cell.component';

/** What the list of listings calls by name. */
export const marketplaceComponents: ComponentDictionary = {
  AppraisalVhrStatusComponent,
  MarketplaceGridTileComponent,
  MarketplaceListingStatusCellComponent,
  MarketplaceMobileRowComponent,
  MarketplaceVisibilityCellComponent,
};
