/*
 * Lets the user type or scan a VIN and takes it into the open appraisal only if the lookup returns
 * the trim that is already appraised. The text goes through setVin into a signal, handleSubmit
 * sends the cleaned number to lookUp, and the answer ends either in takeVin, which writes to the
 * store, or in a refusal key. A scan takes the same path and then adds the position. Lookup and
 * position are awaited, so both steps check afterwards that the same appraisal is still open
 * before they write.
 */
import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  signal,
} from '@angular/core';
import { cleanVin, hasValidVinCheckDigit, isValidVin } from '@app/core/platform/vin';
import { VinScannerService } from '@app/core/platform/vin-scanner.service';
import { isOutage, logError } from '@app/core/session/http/errors';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { swallowOutsideClicks } from '@app/ui/dialogs/outside-clicks';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { outlastsSession } from '@app/ui/forms/base/unsent-fields';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ClickOutsideDirective } from '@app/ui/inputs/click-outside.directive';
import { LocationService } from '@app/vehicle/record/api/location.service';
import { sameGid } from '@app/vehicle/record/model/loose';
import type { VehicleTrim } from '@app/vehicle/record/model/vehicle';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { firstValueFrom } from 'rxjs';

/** Gives an appraisal that was made without a VIN the one of its vehicle. */
@Component({
  selector: 'vin-editor',
  imports: [
    BrontIconComponent,
    ClickOutsideDirective,
    PillButtonComponent,
    SimpleSpinnerComponent,
    TextInputComponent,
    TranslatePipe,
  ],
  templateUrl: './vin-editor.component.html',
  styleUrl: './vin-editor.component.scss',
})
export class VinEditorComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dataService = inject(AppraisalDataService);
  private readonly vehicleService = inject(VehicleService);
  private readonly locationService = inject(LocationService);
  protected readonly scanner = inject(VinScannerService);

  protected readonly vinEditorVisible = signal(false);
  protected readonly vin = signal('');
  protected readonly isValid = computed(() => isValidVin(cleanVin(this.vin())));
  protected readonly isLoading = signal(false);
  /** Why the number wasn't taken. */
  protected readonly refusal = signal<string | null>(null);

  constructor() {
    outlastsSession({ vin: this.vin, vinEditorVisible: this.vinEditorVisible });
    // Escape goes through leave, which also moves the focus; the other ways of closing in this
    // class leave the focus alone.
    closeOnEscape(() => this.leave(), this.vinEditorVisible);
    swallowOutsideClicks(this.vinEditorVisible);
  }

  protected showVinEditor(): void {
    // A call while the editor is open closes it and drops what was typed.
    if (this.vinEditorVisible()) {
      this.closeVinEditor();
      return;
    }
    this.vinEditorVisible.set(true);
    // The input is in the DOM only after the render that follows the signal, so focusing at once
    // would find nothing. The injector is passed because this runs outside an injection context.
    afterNextRender(() => this.element.querySelector('input')?.focus(), {
      injector: this.injector,
    });
  }

  private leave(): void {
    this.closeVinEditor();
    // Takes the first button of the component, so the order of the buttons in the template matters
    // here.
    this.element.querySelector('button')?.focus();
  }

  /**
   * Emptying the number also discards a lookup under way, since handleSubmit compares the number
   * again after its wait.
   */
  protected closeVinEditor(): void {
    this.vinEditorVisible.set(false);
    this.vin.set('');
    this.refusal.set(null);
  }

  protected setVin(text: string): void {
    // The cleaned form replaces the text only once it is a valid VIN, so half-typed input stays
    // exactly as it was typed.
    const vin = cleanVin(text);
    this.vin.set(isValidVin(vin) ? vin : text);
  }

  protected async scanVin(): Promise<void> {
    await this.scanner.onReady();
    const vin = await this.scanner.scan();
    if (!vin) return;
    this.setVin(vin);
    // If the scanned text is no valid VIN, handleSubmit returns at once and the text stays in the
    // field to be corrected.
    await this.handleSubmit(true);
  }

  protected async handleSubmit(scanned = false): Promise<void> {
    // The loading flag lets one lookup run at a time: submitting twice in a row sends one request.
    if (!this.isValid() || this.isLoading()) return;
    const vin = cleanVin(this.vin());
    // Both are read before the wait: id to recognize the same appraisal afterwards, gid as the
    // trim the answer is measured against.
    const { id, gid } = this.appraisalStore.getAppraisal();
    this.isLoading.set(true);
    const { trims, refusal } = await this.lookUp(vin);
    // Reached after a failed request too, because lookUp turns errors into a refusal and does not
    // throw them on.
    this.isLoading.set(false);
    // Whoever has closed the editor or corrected the number meanwhile doesn't want this one.
    const isWanted = cleanVin(this.vin()) === vin;
    // If appraisal 1 asked and appraisal 2 is open by now, isOpen(1) is false and the whole answer
    // is dropped, the refusal included.
    if (!isWanted || !this.appraisalStore.isOpen(id)) return;

    // A VIN can fit several trims, and one match is enough: gids 7 and 100 are fine for an
    // appraised 100.
    const isSameTrim = trims.some((trim) => sameGid(trim.gid, gid));
    this.refusal.set(isSameTrim ? null : refusal);
    if (isSameTrim) this.takeVin(vin, trims);
    // Comes last, so that the VIN is stored and its save requested without waiting for the
    // position.
    if (isSameTrim && scanned) await this.addPosition(id);
  }

  /** With what to say unless one of the trims is the appraised one. */
  private async lookUp(vin: string): Promise<{ trims: VehicleTrim[]; refusal: string }> {
    try {
      const trims = await firstValueFrom(this.vehicleService.getVehiclesByVin(vin));
      // An empty answer means that nobody knows the number; a filled one is a mismatch unless the
      // caller finds the appraised trim in it.
      const refusal = trims.length ? 'vinMismatch' : 'vinUnknown';
      // A wrong check digit outranks both reasons, as it points to a misread or mistyped number.
      // It only chooses the text: a VIN whose trim matches is taken even so.
      return { trims, refusal: hasValidVinCheckDigit(vin) ? refusal : 'invalidCheckDigit' };
    } catch (error) {
      logError({ error, message: 'Error in vehicleService.getVehiclesByVin' });
      // The empty list makes the caller find no matching trim, so an error always ends in a
      // refusal.
      return { trims: [], refusal: isOutage(error) ? 'vinNotLookedUp' : 'vinUnknown' };
    }
  }

  private takeVin(vin: string, trims: VehicleTrim[]): void {
    this.appraisalStore.setTrims(trims);
    // Only these two fields are handed over, so edits made during the lookup survive.
    this.appraisalStore.setPartialAppraisal({ vin, pricingType: 'gp' });
    this.appraisalStore.saveAppraisalDebounced();
    this.dataService.vinSet(vin);
    this.closeVinEditor();
  }

  /**
   * Expects the id read before the lookup, not the current one, or the check below would prove
   * nothing.
   */
  private async addPosition(id: number | null | undefined): Promise<void> {
    const position = await this.locationService.getMyCoordinates();
    // Without a position the VIN simply stays without a location.
    if (!position || !this.appraisalStore.isOpen(id)) return;
    const { latitude: lat, longitude: lon } = position;
    this.appraisalStore.setPartialAppraisal({ location: { lat, lon, fromScanner: 1 } });
    this.appraisalStore.saveAppraisalDebounced();
  }
}
