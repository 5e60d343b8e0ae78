import type { GridOptionsProps } from '@app/grid/model/config';

/** A list small enough for the sidebar, without controls. */
export const widgetGridOptions = (
  height: number,
  table: GridOptionsProps['table'] = {},
): GridOptionsProps => ({
  controls: { hasBar: false },
  table: {
    bodyRowHeight: '30px',
    headerRowHeight: '21px',
    headerCellFontSize: '11px',
    cellFontSize: '11px',
    headerRowVisibleMobilePortrait: true,
    hasVerticalCellBorder: false,
    isStriped: false,
    hasSelectableRows: true,
    heightCalc: { fixedHeight: height },
    ...table,
  },
});
