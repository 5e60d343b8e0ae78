/*
 * Builds the form for entering a new dealer from one fixed field list plus a separate notes
 * control. The list decides which controls exist and which validators each carries, while the
 * choices for dealer type and state come in through inputs. A last step adjusts the entered value,
 * turning the postal code into a number where nothing is lost by it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { WindowService } from '@app/core/state/window.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { BaseFormComponent, FlatFormGroup } from '@app/ui/forms/base/base-form.component';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { unlessPhone } from '@app/ui/inputs/objections';
import type { HvmsChoice, HvmsDealerForm } from './hvms-records';

/**
 * Notes stay out because buildForm makes their control by itself, without validators.
 */
type Key = Exclude<keyof HvmsDealerForm, 'notes'>;

interface Field {
  key: Key;
  /**
   * A field without this flag gets Validators.required in buildForm.
   */
  isOptional?: boolean;
  isHalf?: boolean;
  type?: 'email' | 'tel';
}

const FIELDS: readonly Field[] = [
  { key: 'name' },
  { key: 'type' },
  { key: 'address1' },
  { key: 'address2', isOptional: true },
  { key: 'city' },
  { key: 'stateProvince', isHalf: true },
  { key: 'postalCode', isHalf: true },
  { key: 'countryCode' },
  { key: 'phone', type: 'tel' },
  { key: 'mobilePhone', type: 'tel', isOptional: true },
  { key: 'email', type: 'email' },
];

/** A dealer whom HVMS doesn't know yet. */
@Component({
  selector: 'dealer-form',
  imports: [
    ConfirmCancelButtonsComponent,
    FormControlContainerComponent,
    PillButtonComponent,
    SelectInputComponent,
    TextAreaComponent,
    TextInputComponent,
    TranslationComponent,
  ],
  templateUrl: './dealer-form.component.html',
  styleUrl: './dealer-form.component.scss',
})
export class DealerFormComponent extends BaseFormComponent<HvmsDealerForm> {
  readonly dealerTypes = input<readonly HvmsChoice[]>([]);
  readonly states = input<readonly HvmsChoice[]>([]);

  protected readonly isMobile = inject(WindowService).isMobile;
  protected readonly fields = FIELDS;
  protected readonly unlessPhone = unlessPhone;
  protected readonly placeholder = { id: null, label: 'hvms.select' };
  /**
   * Keyed by field, with entries for type and stateProvince alone. Being computed, it follows the
   * inputs, so choices that arrive after the form is drawn still appear.
   */
  protected readonly choices = computed<Partial<Record<Key, { id: string; label: string }[]>>>(
    () => ({
      type: this.dealerTypes().map(({ label, value }) => ({ id: value, label })),
      stateProvince: this.states().map(({ label, value }) => ({ id: value, label })),
    }),
  );

  protected override buildForm(value: Partial<HvmsDealerForm>): FlatFormGroup<HvmsDealerForm> {
    const controls: Record<string, FormControl> = { notes: this.field(value.notes) };
    for (const { key, isOptional, type } of FIELDS) {
      // For example, address2 gets no rule, city gets required, and email gets required and email.
      // The type 'tel' adds no validator here.
      const rules = [
        ...(isOptional ? [] : [Validators.required]),
        ...(type === 'email' ? [Validators.email] : []),
      ];
      controls[key] = this.field(value[key], ...rules);
    }
    // The controls are gathered under plain string keys, so the cast hides a missing one from the
    // compiler: a new key of HvmsDealerForm needs its entry in FIELDS too.
    return new FormGroup(controls) as unknown as FlatFormGroup<HvmsDealerForm>;
  }

  /** The receiver takes numbers, but a code with a leading zero or with letters is none. */
  protected override getAdjustedFormValue(value: HvmsDealerForm): HvmsDealerForm {
    const text = String(value.postalCode ?? '').trim();
    // '90210' becomes the number 90210, while '02139' and 'K1A 0B1' stay text. Blank input becomes
    // null.
    const isPlainNumber = /^[1-9]\d*$/.test(text);
    return { ...value, postalCode: isPlainNumber ? Number(text) : text || null };
  }
}
