import { Directive, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { HtmlId } from '@app/core/navigation/nav-state';
import { flag, or } from '@app/ui/input-transforms';
import { ProductSettingsControlId } from './product-settings-control-id';
import type { ProductSettingsFormValue } from './product-settings-form-value';
import type { ProductSettingsControlStates } from './product-settings.service';

/** A field by its dotted path in the profile, with its new value. */
export interface FieldChange {
  key: string;
  value: unknown;
}

/** Base of the sections: they draw the form's working copy and report changes to it. */
@Directive()
export abstract class ProductSettingsSectionBase extends BaseComponent {
  readonly isLoading = input(false, { transform: flag });
  readonly loggedInUserControlStates = input(
    {},
    { transform: or<ProductSettingsControlStates>({}) },
  );
  readonly formValue = input<ProductSettingsFormValue | null>();

  /** For a field that is saved at once instead of with the others. No section has one by now. */
  readonly onFieldChange = output<FieldChange>();
  readonly fieldTextButtonClicked = output<ProductSettingsControlId>();
  readonly onSetValue = output<FieldChange>();

  protected readonly Id = ProductSettingsControlId;
  protected readonly HtmlId = HtmlId;

  protected setValue(key: string, value: unknown): void {
    this.onSetValue.emit({ key, value });
  }

  protected isVisible(id: ProductSettingsControlId): boolean {
    return !!this.loggedInUserControlStates()[id]?.visible;
  }
}
