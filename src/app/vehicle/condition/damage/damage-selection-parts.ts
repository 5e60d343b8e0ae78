import { SelectionGroupItemComponent } from '@app/ui/choices/selection-group-item.component';
import { SelectionGroupComponent } from '@app/ui/choices/selection-group.component';
import { RowKeysDirective } from '@app/ui/display/row-keys.directive';
import { DamageGraphicComponent } from '../graphics/damage-graphic.component';
import { BodyPanelsComponent } from './body-panels.component';
import { DamageListComponent } from './damage-list.component';

/** What the common template of the damage editors draws. */
export const damageSelectionParts = [
  BodyPanelsComponent,
  DamageGraphicComponent,
  DamageListComponent,
  RowKeysDirective,
  SelectionGroupComponent,
  SelectionGroupItemComponent,
] as const;
