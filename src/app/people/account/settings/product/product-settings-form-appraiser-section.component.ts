/*
 * Draws the appraiser part of the product settings from the form value and the control states that
 * its base class takes as inputs. Two selections and the OBD switch are written out in the
 * template, while the plain switches between them come from the shared row table. Each change goes
 * through `setValue` and leaves as an `onSetValue` event, so the parent has to apply it and hand
 * down a new form value before the controls here can follow.
 */
import { Component, input } from '@angular/core';
import {
  StartAppraisalModeChoice,
  ValuationModeChoice,
} from '@app/people/users/model/setting-choices';
import type { UserManagementFullUser } from '@app/people/users/model/user-records';
import { AdminSettingRowContainerComponent } from '@app/ui/choices/admin-setting-row-container.component';
import { BooleanSettingRowComponent } from '@app/ui/choices/boolean-setting-row.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { flag } from '@app/ui/input-transforms';
import { appraiserSectionRowConfigs } from './appraiser-section-row-configs';
import { BooleanSettingRowListComponent } from './boolean-setting-row-list.component';
import { ProductSettingsSectionBase } from './product-settings-section.base';

/**
 * Rows written out in the template test `isVisible` themselves; the row list does the same test
 * for its table, so it gets the whole state map. Dealer fields are read through
 * `formValue()?.dealer?.` but reported under a dotted key such as
 * 'dealer.require_obd_scan_in_appraisals', which the receiver must resolve as a path.
 */
@Component({
  selector: 'product-settings-form-appraiser-section',
  imports: [
    AdminSettingRowContainerComponent,
    BooleanSettingRowComponent,
    BooleanSettingRowListComponent,
    SelectInputComponent,
  ],
  template: `
    <boolean-setting-row
      isAccented
      [controlId]="Id.AppraiserSection"
      label="productSettings.appraiserSection.label"
      [controlVisible]="false"
    />
    @if (isVisible(Id.AppraiserValuationMode)) {
      <admin-setting-row-container
        displayBlockMobile
        [controlId]="Id.AppraiserValuationMode"
        label="productSettings.appraiserValuationMode.label"
        description="productSettings.appraiserValuationMode.description"
      >
        <select-input
          rightContent
          width="160px"
          aria-label="productSettings.appraiserValuationMode.label"
          [options]="valuationModes"
          [value]="formValue()?.valuation_mode"
          [defaultOption]="defaultValuationMode"
          [disabled]="isLoading()"
          (onValueChange)="setValue('valuation_mode', $event)"
        />
      </admin-setting-row-container>
    }
    @if (isVisible(Id.AppraiserStartAppraisalButtons)) {
      <admin-setting-row-container
        displayBlockMobile
        [controlId]="Id.AppraiserStartAppraisalButtons"
        label="productSettings.startAppraisalMode.label"
        description="productSettings.startAppraisalMode.description"
      >
        <select-input
          rightContent
          width="160px"
          aria-label="productSettings.startAppraisalMode.label"
          [options]="startAppraisalModes"
          [value]="formValue()?.start_appraisal_mode"
          [disabled]="isLoading()"
          (onValueChange)="setValue('start_appraisal_mode', $event)"
        />
      </admin-setting-row-container>
    }
    @if (user()) {
      <boolean-setting-row-list
        [configs]="rows"
        [values]="formValue()"
        [controlsStates]="loggedInUserControlStates()"
        [disabled]="isLoading()"
        (onChange)="setValue($event.key, $event.value)"
        (buttonClicked)="fieldTextButtonClicked.emit($event)"
      />
    }
    @if (isVisible(Id.AppraiserRequireObd) && !hideRequireObdScans()) {
      <boolean-setting-row
        [controlId]="Id.AppraiserRequireObd"
        label="productSettings.requireObd.label"
        description="productSettings.requireObd.description"
        [value]="formValue()?.dealer?.require_obd_scan_in_appraisals"
        [disabled]="isLoading()"
        (onChange)="setValue('dealer.require_obd_scan_in_appraisals', $event)"
      />
    }
  `,
})
export class ProductSettingsFormAppraiserSectionComponent extends ProductSettingsSectionBase {
  /**
   * Only its presence matters here: the list of plain switches waits until there is a user. The
   * selections and the OBD switch do not wait for it.
   */
  readonly user = input<UserManagementFullUser | null>();
  /**
   * Hides the OBD row even where the control state allows it; it cannot show a row that the state
   * hides.
   */
  readonly hideRequireObdScans = input(false, { transform: flag });

  /**
   * A template reaches only members of its class, so the module constant has to be exposed as a
   * field.
   */
  protected readonly rows = appraiserSectionRowConfigs;
  protected readonly valuationModes = ValuationModeChoice.ALL;
  /**
   * Handed to the selection as its default option beside the current value; it is not written into
   * the form value here.
   */
  protected readonly defaultValuationMode = ValuationModeChoice.Consumer;
  protected readonly startAppraisalModes = StartAppraisalModeChoice.ALL;
}
