import { FormControlContainerComponent } from '../base/form-control-container.component';
import { FormErrorComponent } from '../base/form-error.component';
import { ActionFormConfirmSectionHeaderComponent } from './action-form-confirm-section-header.component';
import { AdjustmentValueComponent } from './adjustment-value.component';
import { AdjustmentsListComponent } from './adjustments-list.component';
import { CircledCheckIconComponent } from './circled-check-icon.component';
import { CtaBackToDefaultViewLinkComponent } from './cta-back-to-default-view-link.component';
import { FixedSelectorComponent } from './fixed-selector.component';
import { InventoryCheckboxFormControlComponent } from './inventory-checkbox-form-control.component';
import { InventoryCheckboxComponent } from './inventory-checkbox.component';
import { OptionStatusIconComponent } from './option-status-icon.component';
import { SelectableOptionsComponent } from './selectable-options.component';
import { SimpleActionConfirmationFormComponent } from './simple-action-confirmation-form.component';
import { SlideUpSelectorComponent } from './slide-up-selector.component';
import { StandardOptionComponent } from './standard-option.component';

/** What the forms of the action column are made of, for `imports` in one word. */
export const ActionFormBlocksModule = [
  FormControlContainerComponent,
  FormErrorComponent,
  ActionFormConfirmSectionHeaderComponent,
  AdjustmentValueComponent,
  AdjustmentsListComponent,
  CircledCheckIconComponent,
  CtaBackToDefaultViewLinkComponent,
  FixedSelectorComponent,
  InventoryCheckboxFormControlComponent,
  InventoryCheckboxComponent,
  OptionStatusIconComponent,
  SelectableOptionsComponent,
  SimpleActionConfirmationFormComponent,
  SlideUpSelectorComponent,
  StandardOptionComponent,
] as const;
