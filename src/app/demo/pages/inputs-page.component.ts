/*
 * Backs a page of input controls with one signal for each value that they edit, plus a shared log
 * line and an upload preview. The signals start with sample values where a control should show
 * something at once. Error actions and finished uploads both write to the log, so the later of the
 * two replaces the earlier.
 */
import { Component, signal } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { Countries } from '@app/ui/countries';
import { ErrorDisplayComponent } from '@app/ui/inputs/error-display.component';
import { ErrorsListFlavorKey } from '@app/ui/inputs/errors-list-flavors';
import { ErrorsListComponent } from '@app/ui/inputs/errors-list.component';
import { FileUploaderComponent, UploadReady } from '@app/ui/inputs/file-uploader.component';
import { FilterTagComponent } from '@app/ui/inputs/filter-tag.component';
import { MatchEnforcedPasswordComponent } from '@app/ui/inputs/match-enforced-password.component';
import { NumberMaskDirective } from '@app/ui/inputs/number-mask.directive';
import { OdometerInputComponent } from '@app/ui/inputs/odometer-input.component';
import { OptionLabelComponent } from '@app/ui/inputs/option-label.component';
import { OverlayComponent } from '@app/ui/inputs/overlay.component';
import { PasswordReport } from '@app/ui/inputs/password-with-tags.component';
import { PriceInputComponent } from '@app/ui/inputs/price-input.component';
import { StrengthEnforcedPasswordComponent } from '@app/ui/inputs/strength-enforced-password.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

@Component({
  imports: [
    DemoCaseComponent,
    DemoGroupComponent,
    ErrorDisplayComponent,
    ErrorsListComponent,
    FileUploaderComponent,
    FilterTagComponent,
    MatchEnforcedPasswordComponent,
    NumberMaskDirective,
    OdometerInputComponent,
    OptionLabelComponent,
    OverlayComponent,
    PriceInputComponent,
    StrengthEnforcedPasswordComponent,
  ],
  templateUrl: './inputs-page.component.html',
})
export default class InputsPageComponent {
  /**
   * Exposed as a field because the template cannot reach an import.
   */
  protected readonly Countries = Countries;
  protected readonly flavors = Object.values(ErrorsListFlavorKey);
  protected readonly errors = [new Translatable('demo.label'), new Translatable('demo.longText')];
  /**
   * The key repeats the text of the first error above, while the second error has no entry here.
   * The arrow function may name log although that field is declared further down, since it reads
   * it when called and not while the fields are being set up.
   */
  protected readonly errorActions = { 'demo.label': () => this.log.set('fix') };

  protected readonly odometer = signal<number | null>(48250);
  protected readonly price = signal<number | null>(12500);
  /**
   * Has a fraction, unlike the whole numbers in the two signals above.
   */
  protected readonly money = signal<number | null>(1234.5);
  /**
   * Starts out as not valid, matching a password that has yet to be typed.
   */
  protected readonly password = signal<PasswordReport>({ token: '', valid: false });
  protected readonly preview = signal<string | null>(null);
  protected readonly log = signal('');

  protected showUpload({ formData, previewUrl }: UploadReady): void {
    // The upload has to carry its file under the key 'file'. The cast checks nothing at run time;
    // without that entry get returns null and the next line throws.
    const file = formData.get('file') as File;
    // The size is in bytes, so a 2048 byte car.png is logged as "car.png: 2048".
    this.log.set(`${file.name}: ${file.size}`);
    this.preview.set(previewUrl);
  }
}
