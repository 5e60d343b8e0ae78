/*
 * Defines the guidebook widgets that the catalogue takes in as its first entries.
 */
import { MmrWidgetComponent } from '@app/vehicle/guidebooks/widgets/mmr-widget.component';
import { TableWidgetComponent } from '@app/vehicle/guidebooks/widgets/table-widget.component';
import type { WidgetDefinition } from './widget-catalogue';
import { WidgetType } from './widget-type';

/**
 * These books share one table component and differ only in the name it receives as an input. MMR
 * has a component of its own and needs no inputs.
 */
const tableWidget = (name: string, title: string, type: WidgetType): WidgetDefinition => ({
  title,
  type,
  component: TableWidgetComponent,
  inputs: { name },
});

/**
 * The order counts, as the catalogue spreads this list unchanged.
 */
export const GUIDEBOOK_WIDGETS: readonly WidgetDefinition[] = [
  tableWidget('kbb', 'KBB Guidebook', WidgetType.KBB_GUIDEBOOK),
  { title: 'MMR Guidebook', type: WidgetType.MMR_GUIDEBOOK, component: MmrWidgetComponent },
  tableWidget('nada', 'JD Power Guidebook', WidgetType.NADA_GUIDEBOOK),
  tableWidget('black-book', 'Blackbook Guidebook', WidgetType.BLACKBOOK_GUIDEBOOK),
  tableWidget(
    'canadian-black-book',
    'Canadian Blackbook Guidebook',
    WidgetType.CANADIAN_BLACKBOOK_GUIDEBOOK,
  ),
];
