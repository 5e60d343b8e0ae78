/*
 * Ties the form's fields to the store: a changed form state is written there, and cancel and
 * submit are passed on to it. Picking a template starts a request whose text goes into the
 * description at the caret, after which the select is cleared. While the request runs,
 * isRenderingDescription in the store makes the form busy. The answer is dropped if the vehicle
 * has changed or the form is gone.
 */
import { Component, Injector, afterNextRender, inject, viewChild } from '@angular/core';
import { FormGroup, Validators } from '@angular/forms';
import { UserPermissions } from '@app/core/common/user-permissions';
import { NavService } from '@app/core/navigation/nav.service';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BaseFormComponent, type FlatFormGroup } from '@app/ui/forms/base/base-form.component';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import type { FormState } from '@app/ui/forms/base/form-state';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { InventoryDetailsSaveCancelBarComponent } from '../overview/inventory-details-save-cancel-bar.component';
import { VdpTemplatesApi } from '../templates/vdp-templates.api';
import { InventoryVdpOptionsComponent } from './inventory-vdp-options.component';
import { InventoryVdpFormField, type InventoryVdpFormValue } from './inventory-vdp-state';
import { InventoryVdpStore } from './inventory-vdp.store';
import { VdpTemplateSelectComponent } from './vdp-template-select.component';

const MAX_LENGTH = 4000;
const PARAGRAPH = '\n\n';

/** Edits the vehicle's description and options. All of it goes through the store at once. */
@Component({
  selector: 'vdp-inventory-form',
  imports: [
    FormControlContainerComponent,
    InventoryDetailsSaveCancelBarComponent,
    InventoryVdpOptionsComponent,
    TextAreaComponent,
    TextButtonComponent,
    TranslatePipe,
    VdpTemplateSelectComponent,
  ],
  templateUrl: './vdp-inventory-form.component.html',
  styleUrl: './vdp-inventory-form.component.scss',
})
export class VdpInventoryFormComponent extends BaseFormComponent<InventoryVdpFormValue> {
  private readonly api = inject(VdpTemplatesApi);
  private readonly injector = inject(Injector);
  private readonly itemService = inject(InventoryItemService);
  protected readonly navService = inject(NavService);
  protected readonly store = inject(InventoryVdpStore);

  /**
   * Undefined until the view is drawn, hence the optional chaining wherever it is read.
   */
  private readonly textArea = viewChild(TextAreaComponent);

  protected readonly mayManageTemplates = UserPermissions.vdpAllowed(
    inject(VexaService).user?.profile,
  );
  protected readonly fields = InventoryVdpFormField;
  protected readonly textAreaStyle = { height: '91px' };
  protected readonly state = this.store.selectSignal((state) => state);

  override setField(key: string, value: unknown): void {
    super.setField(key, value);
    // The select is also cleared through this method, with null. Without the check on the value,
    // that would send another request.
    if (key === this.fields.templateOneId && value) {
      void this.renderTemplateAndInsertIntoDescriptionAtCursor(Number(value));
    }
  }

  protected override onFormStateChange({ formValue }: FormState<InventoryVdpFormValue>): void {
    // The store gets the text before any save, so a form that was destroyed and drawn again can go
    // on with it.
    this.store.setDescription(formValue?.description ?? null);
  }

  override handleCancel(): void {
    this.store.cancelChanges();
    super.handleCancel();
  }

  override handleSubmit(): void {
    void this.store.saveInventoryItem();
    super.handleSubmit();
  }

  protected buildForm(value: Partial<InventoryVdpFormValue>): FlatFormGroup<InventoryVdpFormValue> {
    // A description that is empty or has more than MAX_LENGTH characters is not cut or changed. It
    // makes the form invalid, and isUpdateDisabled is true then.
    return new FormGroup({
      templateOneId: this.field(value.templateOneId),
      templateTwoId: this.field(value.templateTwoId),
      description: this.field(
        value.description,
        Validators.required,
        Validators.maxLength(MAX_LENGTH),
      ),
    });
  }

  protected isBusy(): boolean {
    const { isRenderingDescription, isSavingInventoryItem, isLoadingCustomOptions } = this.state();
    return isRenderingDescription || isSavingInventoryItem || isLoadingCustomOptions;
  }

  protected get isUpdateDisabled(): boolean {
    const { invItemHasChanges, customOptionsHaveChanges } = this.state();
    return !(invItemHasChanges || customOptionsHaveChanges) || !this.formGroup?.valid;
  }

  private async renderTemplateAndInsertIntoDescriptionAtCursor(template1: number): Promise<void> {
    const vin = this.itemService.getInventoryItem()?.vin;
    if (!vin) return;
    // Called before the request, so that the returned function compares with the vehicle for which
    // the template was picked.
    const isSameItem = this.itemService.sameItem();
    // Read before the wait, so the text goes where the caret was when the template was picked.
    const index = this.textArea()?.textAreaElement?.selectionStart;
    this.store.setPartialState({ isRenderingDescription: true });
    try {
      const text = await this.api.renderDescription({ vin, template1 });
      if (text && isSameItem() && !this.destroyed$.closed) this.insertText(text, index);
    } catch (error) {
      logError(error);
      this.itemService.tellFailure('inventoryVdp.templateNotInserted');
    } finally {
      // Reached after a success, a failure and a dropped answer alike, so the form doesn't stay
      // busy. Clearing the select lets the same template be picked again.
      this.store.setPartialState({ isRenderingDescription: false });
      this.setField(this.fields.templateOneId, null);
    }
  }

  /** As a paragraph of its own. */
  private insertText(text: string, index?: number): void {
    const description = this.formGroup?.value.description ?? '';
    // Without a text area there is no index, and the text goes to the end. An index of 0 is kept,
    // as ?? replaces just null and undefined.
    const at = index ?? description.length;
    const [before, after] = [description.slice(0, at), description.slice(at)];
    // A blank line is added on a side that has text and no newline at the seam. With "12345end",
    // the caret at 5 and "one", start is "12345", a blank line and "one", 10 characters in all;
    // "end" follows after another blank line.
    const start = before + (/[^\n]$/.test(before) ? PARAGRAPH : '') + text;
    this.setField(this.fields.description, start + (/^[^\n]/.test(after) ? PARAGRAPH : '') + after);
    // Writing a text area's value moves its caret, so the caret is placed after the new text has
    // been rendered. The injector is passed because there is no injection context after an await.
    afterNextRender({ write: () => this.placeCaret(start.length) }, { injector: this.injector });
  }

  private placeCaret(index: number): void {
    const field = this.textArea()?.textAreaElement;
    field?.focus();
    field?.setSelectionRange(index, index);
  }
}
