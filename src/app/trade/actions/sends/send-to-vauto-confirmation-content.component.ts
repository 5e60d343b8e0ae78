/*
 * Asks for a price and a note before a send and keeps both per appraisal until the send succeeds
 * or is cancelled. The fields write into local signals, and `send` copies them to
 * VautoEntriesService, from which the constructor fills them when the view is opened again.
 * Whether dealing figures may be seen decides which kept entries are restored.
 */
import { Component, inject, signal } from '@angular/core';
import { SimpleActionConfirmationFormComponent } from '@app/ui/forms/action-blocks/simple-action-confirmation-form.component';
import { outlastsSession } from '@app/ui/forms/base/unsent-fields';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { DetailedConditionContentDirective } from './detailed-condition-content.directive';
import { SendToVautoNotesFieldComponent } from './send-to-vauto-notes-field.component';
import { SendToVautoPriceFieldComponent } from './send-to-vauto-price-field.component';
import { VAutoNoteType, VAutoPriceType } from './vauto-choices';
import { VautoEntriesService } from './vauto-entries.service';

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
      <send-to-vauto-price-field
        [(priceType)]="priceType"
        [priceValue]="price()"
        (onChange)="price.set($event)"
      />
      <hr />
      <send-to-vauto-notes-field
        [(noteType)]="noteType"
        [noteValue]="notes()"
        (onChange)="notes.set($event)"
      />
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
  private readonly entries = inject(VautoEntriesService);

  /**
   * Taken once, so that keeping and dropping concern the same entry even if another appraisal is
   * open when the reply comes.
   */
  private readonly appraisalId = this.appraisalStore.getAppraisal().id;
  private readonly seesDealing = inject(SightService).ofDealing;
  protected readonly priceType = signal<VAutoPriceType>(VAutoPriceType.TARGET_TRADE);
  protected readonly price = signal<number | null>(null);
  protected readonly noteType = signal<VAutoNoteType>(VAutoNoteType.CUSTOM);
  protected readonly notes = signal('');

  constructor() {
    super();
    const { priceType, price, noteType, notes } = this;
    // The customer mustn't be shown what was entered before.
    if (this.seesDealing()) outlastsSession({ priceType, price, noteType, notes });
    const kept = this.entries.find(this.appraisalId);
    // Entries made while dealing was visible come back only while it is visible; those made in the
    // customer's view come back in either. The initial values stay otherwise.
    if (!kept || !(this.seesDealing() || kept.isForCustomer)) return;
    priceType.set(kept.priceType);
    price.set(kept.price);
    noteType.set(kept.noteType);
    notes.set(kept.notes);
  }

  override onCancel(): void {
    // Dropped before the base class leaves the view, so a cancelled entry doesn't return on the
    // next opening.
    this.entries.drop(this.appraisalId);
    super.onCancel();
  }

  protected async send(): Promise<void> {
    const [price, notes] = [this.price(), this.notes()];
    const types = { priceType: this.priceType(), noteType: this.noteType() };
    // Marks who was looking when the entry was made, which the constructor tests before it
    // restores anything.
    const isForCustomer = !this.seesDealing();
    // Kept before the call, so a failed send leaves the entries for another try. The null price is
    // kept as it is.
    this.entries.keep(this.appraisalId, { ...types, price, notes, isForCustomer });
    // The confirm button is disabled for a price of null or 0, so the fallback mainly satisfies
    // the type.
    const order = { price: price ?? 0, notes };
    // The entry is dropped in a callback handed to the actions service, not straight after the
    // call, where a failed send would lose it too.
    await this.actionsService.sendToVauto(order, () => this.entries.drop(this.appraisalId));
  }
}
