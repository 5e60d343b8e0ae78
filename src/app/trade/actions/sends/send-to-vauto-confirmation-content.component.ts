import { Component, signal } from '@angular/core';
import { SimpleActionConfirmationFormComponent } from '@app/ui/forms/action-blocks/simple-action-confirmation-form.component';
import { DetailedConditionContentDirective } from './detailed-condition-content.directive';
import { SendToVautoNotesFieldComponent } from './send-to-vauto-notes-field.component';
import { SendToVautoPriceFieldComponent } from './send-to-vauto-price-field.component';

@Component({
  selector: 'send-to-vauto-confirmation-content',
  imports: [
    SendToVautoNotesFieldComponent,
    SendToVautoPriceFieldComponent,
    SimpleActionConfirmationFormComponent,
  ],
  template: `
    <simple-action-confirmation-form
      confirmLabel="confirmAndSend"
      [appraisal]="appraisal()"
      [trim]="trim()"
      [odometerDisplay]="odometerDisplay()"
      [adjustmentTotals]="adjustmentTotals()"
      [confirmDisabled]="!price()"
      (onSubmit)="send()"
      (onCancel)="onCancel()"
    >
      <hr />
      <send-to-vauto-price-field [priceValue]="price()" (onChange)="price.set($event)" />
      <hr />
      <send-to-vauto-notes-field [noteValue]="notes()" (onChange)="notes.set($event)" />
    </simple-action-confirmation-form>
  `,
  styles: `
    hr {
      margin: var(--space-4) 0;
      border: 0;
      border-top: 1px solid var(--color-iron);
    }
  `,
})
export class SendToVautoConfirmationContentComponent extends DetailedConditionContentDirective {
  protected readonly refusalKey = 'ctaSendToVautoErrorCantSendInEstimateMode';
  protected readonly price = signal<number | null>(null);
  protected readonly notes = signal<string | null>(null);

  protected send(): void {
    void this.actionsService.sendToVauto({ price: this.price() ?? 0, notes: this.notes() ?? '' });
  }
}
