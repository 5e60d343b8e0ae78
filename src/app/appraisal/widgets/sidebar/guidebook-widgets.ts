import { BlackbookWidgetComponent } from '@app/vehicle/guidebooks/widgets/blackbook-widget.component';
import { CanadianBlackbookWidgetComponent } from '@app/vehicle/guidebooks/widgets/canadian-blackbook-widget.component';
import { KelleyBlueBookWidgetComponent } from '@app/vehicle/guidebooks/widgets/kelley-blue-book-widget.component';
import { MmrWidgetComponent } from '@app/vehicle/guidebooks/widgets/mmr-widget.component';
import { NadaWidgetComponent } from '@app/vehicle/guidebooks/widgets/nada-widget.component';
import type { WidgetDefinition } from './widget-catalogue';
import { WidgetType } from './widget-type';

export const GUIDEBOOK_WIDGETS: readonly WidgetDefinition[] = [
  {
    title: 'KBB Guidebook',
    type: WidgetType.KBB_GUIDEBOOK,
    component: KelleyBlueBookWidgetComponent,
  },
  { title: 'MMR Guidebook', type: WidgetType.MMR_GUIDEBOOK, component: MmrWidgetComponent },
  { title: 'JD Power Guidebook', type: WidgetType.NADA_GUIDEBOOK, component: NadaWidgetComponent },
  {
    title: 'Blackbook Guidebook',
    type: WidgetType.BLACKBOOK_GUIDEBOOK,
    component: BlackbookWidgetComponent,
  },
  {
    title: 'Canadian Blackbook Guidebook',
    type: WidgetType.CANADIAN_BLACKBOOK_GUIDEBOOK,
    component: CanadianBlackbookWidgetComponent,
  },
];
