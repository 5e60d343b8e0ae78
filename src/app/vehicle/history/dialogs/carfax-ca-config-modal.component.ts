/*
 * Lets the user paste the address of a report, view or remove the stored one, and open the
 * provider's login page. The typed text stays in `urlInput` until it is valid and retrieved;
 * saving and removing then both go through `saveAddress`, which updates the appraisal and starts a
 * debounced save.
 */
import { Component, OnInit, computed, inject, output, signal } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { openUrl } from '@app/core/platform/open';
import { isValidUrl } from '@app/core/platform/safe-url';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { RoundButtonComponent } from '@app/ui/buttons/round-button.component';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { outlastsSession } from '@app/ui/forms/base/unsent-fields';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';

/** The kind of report that is attached by its address. */
const ATTACHED_BY_ADDRESS = 2;

/** Attaches the address of a Carfax Canada report, which the dealer finds on the provider's site. */
@Component({
  selector: 'carfax-ca-config-modal',
  imports: [ModalComponent, RoundButtonComponent, TranslatePipe],
  templateUrl: './carfax-ca-config-modal.component.html',
  styleUrl: './carfax-ca-config-modal.component.scss',
})
export class CarfaxCaConfigModalComponent implements OnInit {
  readonly onClose = output();

  private readonly store = inject(AppraisalStore);

  protected readonly readOnly = inject(AppraisalReadOnlyService).isReadOnly;
  protected readonly address = this.store.selectSignal(({ appraisal }) => appraisal?.carproofUrl);
  protected readonly urlInput = signal('');
  /**
   * False on a read-only appraisal, whatever was typed.
   */
  protected readonly isValid = computed(() => !this.readOnly() && isValidUrl(this.urlInput()));

  constructor() {
    outlastsSession({ urlInput: this.urlInput });
  }

  ngOnInit(): void {
    // Opening the dialog is enough to set the report type in the store. No save is started here.
    this.store.setPartialAppraisal({ carproofReportType: ATTACHED_BY_ADDRESS });
  }

  protected retrieveUrl(): void {
    // Checks again at the moment of the call and trims, so spaces around a pasted address are not
    // stored.
    if (this.isValid()) this.saveAddress(this.urlInput().trim());
  }

  protected removeUrl(): void {
    this.saveAddress(null);
  }

  protected viewReport(): void {
    // Opens the address stored on the appraisal, not the text being typed.
    openUrl(this.address());
  }

  protected openCarfaxCanadaSite(): void {
    openUrl(environment.links.carfaxCanadaLogin);
  }

  protected close(): void {
    this.onClose.emit();
  }

  /**
   * Null takes the address away. The store is written first, because the save gets no argument and
   * works from what the store holds.
   */
  private saveAddress(carproofUrl: string | null): void {
    this.urlInput.set('');
    this.store.setPartialAppraisal({ carproofUrl });
    this.store.saveAppraisalDebounced();
  }
}
