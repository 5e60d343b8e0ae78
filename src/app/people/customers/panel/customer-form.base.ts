/*
 * Gives the customer's forms one shared state to read and one guarded way to change it.
 */
import { Directive, inject } from '@angular/core';
import type { AppraisalCustomerFields } from '@app/vehicle/record/model/appraisal';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { CustomerInfoStateService } from '../store/customer-info-state.service';

/**
 * Keeps the names of fields that accept any string. One typed string or null stays; a number or a
 * fixed set of words drops out.
 */
type TextField = {
  [Name in keyof AppraisalCustomerFields]-?: string extends AppraisalCustomerFields[Name]
    ? Name
    : never;
}[keyof AppraisalCustomerFields];

/** Base of the customer's forms: each field is saved when it is left. */
@Directive({ host: { '[class.read-only]': 'readOnly()' } })
export abstract class CustomerFormBase {
  protected readonly customerInfo = inject(CustomerInfoStateService);
  protected readonly info = this.customerInfo.selectSignal((state) => state);
  protected readonly readOnly = inject(AppraisalReadOnlyService).isReadOnly;

  /**
   * The one place where read-only is enforced for the customer's info, so subclasses should save
   * through it.
   */
  protected save(changes: Partial<AppraisalCustomerFields>): void {
    if (!this.readOnly()) this.customerInfo.updateCustomerInfo(changes);
  }

  protected saveField(name: TextField, value: string): void {
    this.save({ [name]: value });
  }
}
