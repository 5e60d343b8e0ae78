/*
 * Holds the menu of demos as fixed sections of links, which the landing page lists in this order.
 * The routes themselves are defined elsewhere, so a new demo needs an entry in both places; a link
 * whose path has no route ends at the wildcard redirect.
 */
import { DemoId } from './demo-id';

export interface DemoLink {
  readonly text: string;
  readonly route: string;
}

/**
 * Makes an absolute address, independent of the page it is used on: 'grid-tiles' becomes
 * '/demo/grid-tiles'. It must stand above the class, whose static list calls it while the module
 * loads.
 */
const link = (text: string, path: string): DemoLink => ({ text, route: `/demo/${path}` });

/** A heading of the list of demos, with what stands under it. */
export class DemoSection {
  static readonly ALL: readonly DemoSection[] = [
    new DemoSection('Controls', [
      link('Selectors', DemoId.Selectors),
      link('Autocomplete', DemoId.Autocomplete),
      link('Loading bar', DemoId.UserManagement),
      link('All controls', 'controls'),
    ]),
    new DemoSection('Lists', [
      link('Results display', DemoId.Grid),
      link('Tiles', DemoId.GridTiles),
      link('Trade list', DemoId.TradeList),
      link('Inventory list', DemoId.InventoryList),
      link('Auction search', DemoId.AuctionsSearch),
    ]),
    new DemoSection('Vehicle sends', [
      link('Send to inventory', DemoId.SendToInventory),
      link('Syncing notice', DemoId.InventorySyncingIndicator),
      link('Send to HVMS', DemoId.SendToHvmsForm),
      link('New HVMS dealer', DemoId.DealerForm),
    ]),
    new DemoSection('Customers', [link('Equity', DemoId.CustomerEquity)]),
    new DemoSection('Appraisals', [
      link('Expire', DemoId.ExpireAppraisal),
      link('Import', DemoId.AppraisalCsvUploader),
      link('Host page', 'plugin'),
    ]),
    new DemoSection('Scanner', [
      link('Send a scan', DemoId.Obd),
      link('Notices', 'corvask-messaging'),
    ]),
  ];

  constructor(
    readonly label: string,
    readonly demos: readonly DemoLink[],
  ) {}
}
