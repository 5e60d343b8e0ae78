import { ElementRef, Injectable, inject } from '@angular/core';
import { WindowService } from '@app/core/state/window.service';
import { childrenHeight, childrenHeightByIds, heightOf } from '@app/core/utils/element-heights';
import { sum } from '@app/core/utils/numbers';
import { omitKeys } from '@app/core/utils/records';
import type { GridElementIds, GridHeightCalc } from '../../model/config';

/** What the bar over selected rows takes of the records' height. */
const SELECTION_MARGIN = 10;
/** Tiles reach further down, over the table's closing line, where the page leaves room for it. */
const TILES_MARGIN = 14;

export interface GridHeights {
  /** Null for a grid in free flow, which is as high as its records. */
  table: number | null;
  tiles: number | null;
  /** The filters also stand beside the controls over the records. */
  filters: number | null;
}

/** Gives the records the height that the page around a grid leaves. */
@Injectable()
export class GridHeightCalcService {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly windowService = inject(WindowService);

  calculate(ids: GridElementIds, options: GridHeightCalc, selectedCount: number): GridHeights {
    const table = this.calcTableHeight(ids, options, selectedCount);
    if (table === null) return { table, tiles: null, filters: null };
    return {
      table,
      tiles: Math.min(
        this.calcTileViewHeightFromTableHeight(table),
        table + this.getBuffer(options),
      ),
      filters: table + childrenHeightByIds([ids.gridInnerControls]),
    };
  }

  calcTableHeight(
    ids: GridElementIds,
    options: GridHeightCalc,
    selectedCount: number,
  ): number | null {
    const buffer = this.getBuffer(options);
    if (options.fixedHeight !== null) return options.fixedHeight - buffer;

    const parent = this.host.nativeElement.closest<HTMLElement>(options.parentTagName || 'body');
    if (!parent) return null;
    const siblings = [...options.siblingComponentNames, ...options.siblingClassNames];
    const taken =
      sum(siblings.map((name) => siblingHeight(parent, name))) +
      childrenHeightByIds(Object.values(omitKeys(ids, ['grid']))) +
      (selectedCount > 0 ? SELECTION_MARGIN : 0) +
      buffer;
    const height = parent.offsetHeight - taken;
    return height > 0 ? height : null;
  }

  getBuffer({ defaultBuffer, bufferOverrides }: GridHeightCalc): number {
    const width = this.windowService.getState().width ?? 0;
    const override = bufferOverrides.find(({ min, max }) => min <= width && (!max || max >= width));
    return override?.buffer ?? defaultBuffer;
  }

  calcTileViewHeightFromTableHeight(tableHeight: number): number {
    return this.windowService.getState().isMobile ? tableHeight : tableHeight + TILES_MARGIN;
  }
}

/** A component's host may have no height of its own, so its children count; a class counts itself. */
function siblingHeight(parent: HTMLElement, name: string): number {
  const component = parent.getElementsByTagName(name)[0];
  return component ? childrenHeight(component) : heightOf(parent.getElementsByClassName(name)[0]);
}
