import { type GridOptionsProps, PLAIN_TABLE } from '@app/ui/grid/model/config';

/** A list small enough for the sidebar, without controls. */
export const widgetGridOptions = (
  height: number,
  table: GridOptionsProps['table'] = {},
): GridOptionsProps => ({
  controls: { hasBar: false },
  table: {
    ...PLAIN_TABLE,
    bodyRowHeight: '30px',
    headerRowHeight: '21px',
    cellFontSize: '11px',
    headerRowVisibleMobilePortrait: true,
    hasSelectableRows: true,
    heightCalc: { fixedHeight: height },
    ...table,
  },
});
