/*
 * Puts together the text of an agreement and lets the user accept it with a box. ngOnInit builds
 * the text once, from the vehicle, the user's name and either the host's paragraphs or the default
 * ones, and keeps it in shown. Price and box stay live: they follow their inputs afterwards, and a
 * click on the box is reported through onChange.
 */
import {
  Component,
  OnInit,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { PlatformService } from '@app/core/session/vexa/platform.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TextInput, TranslationService } from '@app/core/translation/translation.service';
import { isFrench } from '@app/core/utils/page-language';
import { joinNonEmpty } from '@app/core/utils/texts';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { flag } from '@app/ui/input-transforms';
import { customCurrency } from '@app/ui/inputs/currency';
import type { UiText } from '@app/ui/ui-text';
import type { VehicleValuation } from '@app/vehicle/record/model/vehicle';
import { arbitrationPolicyUrl } from './arbitration-policy';

/** The text of an agreement; a link to the arbitration rules ends it. */
export interface AgreementParagraphs {
  paragraphs: TextInput[];
  agreementLinkText: TextInput;
}

/**
 * Finished texts, already translated and filled in, unlike AgreementParagraphs, whose entries
 * still have to go through the translation.
 */
interface Agreement {
  title: string;
  description: string | null;
  paragraphs: string[];
  linkText: string;
  agreeText: string;
  termsUrl: string;
}

type AgreementVehicle = Partial<Pick<VehicleValuation, 'year' | 'make' | 'model' | 'style'>>;

/** What a dealer agrees to before a vehicle is offered or bought. */
@Component({
  selector: 'vehicle-terms-and-conditions',
  imports: [ExternalLinkDirective, GridCheckboxComponent, TranslationComponent],
  templateUrl: './vehicle-terms-and-conditions.component.html',
  styleUrl: './vehicle-terms-and-conditions.component.scss',
})
export class VehicleTermsAndConditionsComponent implements OnInit {
  /**
   * Without a value here, the default paragraphs and the default link text are used.
   */
  readonly paragraphsConfig = input<AgreementParagraphs | null>();
  readonly isChecked = input(false, { transform: flag });
  readonly price = input<number | null>();
  readonly priceLabel = input<UiText>(null);
  readonly priceDescription = input<UiText>(null);
  readonly title = input<string | null>(null);
  readonly description = input<string | null>(null);
  readonly headingHasBottomBorder = input(false, { transform: flag });
  /**
   * Has to hold the vehicle by the time of ngOnInit, the only place that reads it. With null or
   * undefined there, shown stays null.
   */
  readonly vehicle = input.required<AgreementVehicle | null | undefined>();
  readonly vin = input<string | null>();

  readonly onChange = output<boolean>();

  protected readonly agreementUrl = arbitrationPolicyUrl;

  private readonly platform = inject(PlatformService);
  private readonly translation = inject(TranslationService);
  /**
   * Read once at creation; without a user the sentences are built with an empty name.
   */
  private readonly userName = inject(VexaService).user?.profile.contact_name ?? '';

  /** Stays as it was when the user began to read. */
  protected readonly shown = signal<Agreement | null>(null);
  protected readonly checked = linkedSignal(() => this.isChecked());
  /**
   * A missing price counts as 0 and is shown as $0, not left blank.
   */
  protected readonly priceDisplay = computed(() => customCurrency(this.price() ?? 0, false));

  ngOnInit(): void {
    const vehicle = this.vehicle();
    if (!vehicle) return;
    const { year, make, model, style } = vehicle;
    const given = this.paragraphsConfig();
    const translate = (text: TextInput) => this.translation.translateInput(text);
    // An empty title or description counts as none, because || is used and not ??. A 2021 Harven
    // Crest without a title is then headed "2021 Harven Crest", and its style stands in for the
    // description. The acceptance text ends in a space, and in French a comma follows the name.
    this.shown.set({
      title: this.title() || joinNonEmpty([year, make, model], ' '),
      description: this.description() || style || null,
      paragraphs: given ? given.paragraphs.map(translate) : this.defaultParagraphs(vehicle),
      linkText: translate(given?.agreementLinkText ?? 'offerAgreement4'),
      agreeText: `${translate('I')}, ${this.userName}${isFrench() ? ',' : ''} ${translate('acceptThe')} `,
      termsUrl: this.platform.getTermsUrl(),
    });
  }

  /** The first one holds names, which are shown as they are and never looked up as keys. */
  private defaultParagraphs({ year, make, model, style }: AgreementVehicle): string[] {
    const translate = (key: string) => this.translation.translate(key);
    // The order of the entries is the order of words in the sentence. Only the fixed phrases are
    // translated; name, VIN and vehicle go in untouched. join writes a null or undefined entry as
    // empty text, so a missing style never appears as the word "undefined".
    const inspected = [
      `${translate('I')},`,
      `${this.userName},`,
      translate('inspected'),
      this.vin(),
      year,
      make,
      model,
      style,
      translate('offerAgreement1'),
    ];
    // The fourth text of this series is missing here because ngOnInit uses it for the link.
    return [inspected.join(' '), translate('offerAgreement2'), translate('offerAgreement3')];
  }

  protected toggle(isChecked: boolean): void {
    this.checked.set(isChecked);
    this.onChange.emit(isChecked);
  }
}
