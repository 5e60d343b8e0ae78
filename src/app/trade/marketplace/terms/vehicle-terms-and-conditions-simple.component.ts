/*
 * Shows a short agreement with the user's name in it, a link to the full terms and a box to accept
 * them. The host may preset the box through isChecked and hears of each change through onChange.
 * In between, a local signal holds what the box shows, so the component also works for a host that
 * only listens.
 */
import { Component, inject, input, linkedSignal, output } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { PlatformService } from '@app/core/session/vexa/platform.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { flag } from '@app/ui/input-transforms';

/** The short form of the agreement, for offers that the application itself makes. */
@Component({
  selector: 'vehicle-terms-and-conditions-simple',
  imports: [ExternalLinkDirective, GridCheckboxComponent, TranslatePipe, TranslationComponent],
  template: `
    <div class="top">
      <img alt="" src="assets/images/quorvane-certified-check.svg" />
      <div>
        <translation class="title" t="vehicleTermsAndConditionsSimple.title" />
        <translation [t]="description" />
      </div>
    </div>
    <div class="agree">
      <grid-checkbox
        aria-label="vehicleTermsAndConditionsSimple.checkboxText"
        [isChecked]="checked()"
        (onChange)="toggle($event)"
      />
      <div>
        {{ 'vehicleTermsAndConditionsSimple.checkboxText' | translate }}
        <a target="_blank" [href]="termsUrl">{{
          'vehicleTermsAndConditionsSimple.linkText' | translate
        }}</a>
      </div>
    </div>
  `,
  styles: `
    :host {
      display: block;
      font-size: 12px;
      line-height: 16px;
    }

    .top,
    .agree {
      display: flex;
      gap: var(--space-2);
    }

    .agree {
      align-items: center;
      margin-top: var(--space-3);
    }

    img {
      flex: none;
      width: 40px;
      height: 40px;
    }

    .title {
      display: block;
      font: 14px / 20px var(--font-medium);
    }

    /* In line with the texts. */
    @media (pointer: coarse) {
      grid-checkbox {
        margin-inline: -10px;
      }
    }
  `,
})
export class VehicleTermsAndConditionsSimpleComponent {
  readonly isChecked = input(false, { transform: flag });

  readonly onChange = output<boolean>();

  /**
   * Starts from the input but can be written by a click. After a click it keeps its value until
   * the input itself changes: with an input that stays false, one click gives true and a second
   * one false again.
   */
  protected readonly checked = linkedSignal(() => this.isChecked());
  protected readonly termsUrl = inject(PlatformService).getTermsUrl();
  /**
   * The name is read once, when the component is created, so a change of user later on does not
   * alter the text. Without a user, fullName is undefined.
   */
  protected readonly description = new Translatable('vehicleTermsAndConditionsSimple.description', {
    fullName: inject(VexaService).user?.profile.contact_name,
  });

  protected toggle(isChecked: boolean): void {
    // The box is set before the host is told, so a handler that reacts at once finds both in
    // agreement.
    this.checked.set(isChecked);
    this.onChange.emit(isChecked);
  }
}
