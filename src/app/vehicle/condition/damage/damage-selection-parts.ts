import { SelectionGroupItemComponent } from '@app/ui/choices/selection-group-item.component';
import { SelectionGroupComponent } from '@app/ui/choices/selection-group.component';
import { RowKeysDirective } from '@app/ui/display/row-keys.directive';
import { BodyDamageGraphicComponent } from '../graphics/body-damage-graphic.component';
import { GlassDamageGraphicComponent } from '../graphics/glass-damage-graphic.component';
import { InteriorDamageGraphicComponent } from '../graphics/interior-damage-graphic.component';
import { BodyPanelsComponent } from './body-panels.component';
import { DamageListComponent } from './damage-list.component';

/** What the common template of the damage editors draws. */
export const damageSelectionParts = [
  BodyDamageGraphicComponent,
  BodyPanelsComponent,
  DamageListComponent,
  GlassDamageGraphicComponent,
  InteriorDamageGraphicComponent,
  RowKeysDirective,
  SelectionGroupComponent,
  SelectionGroupItemComponent,
] as const;
