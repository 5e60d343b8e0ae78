import { Pager, SearchResponse } from '@app/ui/grid/model/search';
import type { AuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';

export interface AuctionVehicleLinks {
  previous: number | null;
  next: number | null;
}

export const NO_LINKS: AuctionVehicleLinks = { previous: null, next: null };

export interface AuctionVehicleNavEvaluation {
  links: AuctionVehicleLinks;
  /** The vehicle stands at the edge of the pages that are there, and more lie beyond. */
  prevSearchRequired: boolean;
  nextSearchRequired: boolean;
}

export const vehiclesOf = (pages: readonly SearchResponse[]): AuctionVehicle[] =>
  pages.flatMap(({ records }) => records as AuctionVehicle[]);

/** Lanes have names of digits or letters. */
const inSaleOrder = (a: AuctionVehicle, b: AuctionVehicle) =>
  String(a.lane_number).localeCompare(String(b.lane_number), 'en', { numeric: true }) ||
  Number(a.run_number) - Number(b.run_number);

/** Pages follow the list's sorting, neighbours follow the order in which vehicles are sold. */
export function evaluateSearchResponses(
  pages: readonly SearchResponse[],
  vehicleId: number | null,
): AuctionVehicleNavEvaluation | null {
  const vehicles = vehiclesOf(pages);
  const index = vehicles.findIndex(({ id }) => id === vehicleId);
  if (vehicleId === null || index === -1) return null;

  const inOrder = [...vehicles].sort(inSaleOrder);
  const position = inOrder.findIndex(({ id }) => id === vehicleId);
  const hasPageBefore = pages[0]?.pager?.pageIndex !== 0;
  const hasPageAfter = !Pager._isLastPage(pages.at(-1)?.pager);
  return {
    links: {
      previous: inOrder[position - 1]?.id ?? null,
      next: inOrder[position + 1]?.id ?? null,
    },
    prevSearchRequired: index === 0 && hasPageBefore,
    nextSearchRequired: index === vehicles.length - 1 && hasPageAfter,
  };
}

/** The pages stay in one piece: a page joins them at either end. */
export function addResponse(
  pages: readonly SearchResponse[],
  page: SearchResponse,
): SearchResponse[] {
  const positionOf = (response?: SearchResponse) => response?.pager?.recordIndex ?? 0;
  if (!pages.length) return [page];
  if (positionOf(page) > positionOf(pages.at(-1))) return [...pages, page];
  if (positionOf(page) < positionOf(pages[0])) return [page, ...pages];
  throw new Error('Invalid operation in addResponse.');
}
