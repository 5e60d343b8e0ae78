import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { Country } from '@app/core/common/country';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { IconButtonComponent } from '@app/ui/buttons/icon-button.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import { flag, flagOr } from '@app/ui/input-transforms';
import { FilterCountry, LocationFilterUtils } from './location-filter-utils';

interface CountryOption {
  id: string;
  value: FilterCountry;
  label: string;
}

/** A postal code, a distance around it and the country of the results. */
@Component({
  selector: 'location-radius-filter-controls',
  imports: [
    BrontIconComponent,
    FieldTextDirective,
    IconButtonComponent,
    SimpleSpinnerComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './location-radius-filter-controls.component.html',
  styleUrl: './location-radius-filter-controls.component.scss',
})
export class LocationRadiusFilterControlsComponent extends BaseComponent {
  readonly searchTerm = input<string | null>(null);
  readonly disabled = input(false, { transform: flag });
  /** Of the user's dealership. */
  readonly userCountry = input<Country | null>();
  readonly hasNoResults = input(false, { transform: flag });
  readonly isLoading = input(false, { transform: flag });
  readonly locationDisplay = input<string | null>();
  readonly selectedCountry = input<FilterCountry | null>();
  readonly radius = input<number | null>();
  /** The radius that stands for any distance. */
  readonly allRadiusValue = input<number | null>(null);
  readonly containerPadded = input(true, { transform: flagOr(true) });
  readonly hasSubmitButtonForSearchTerm = input(true, { transform: flagOr(true) });
  readonly searchTermValidationMessage = input<string | null>(null);
  readonly countryVisible = input(true, { transform: flagOr(true) });
  readonly customPlaceholder = input<string | null>(null);

  readonly radiusSelected = output<number | null>();
  readonly searchTextChanged = output<string>();
  readonly searchExecuted = output<string>();
  readonly countrySelected = output<FilterCountry>();

  private readonly translationService = inject(TranslationService);

  protected readonly countryOptions: CountryOption[] = [
    { id: 'market-data-country-us', value: 'US', label: 'us' },
    { id: 'market-data-country-canada', value: 'CA', label: 'canada' },
    { id: 'market-data-country-both', value: 'ALL', label: 'both' },
  ];
  protected readonly text = linkedSignal(() => this.searchTerm() ?? '');

  protected readonly radiusChoices = computed(() => {
    const country = this.userCountry();
    const suffix = country === Country.CANADA ? 'miCA' : 'mi';
    const radii = country === Country.USA || country === Country.CANADA;
    return [
      ...(radii ? LocationFilterUtils.RADII : []).map((value) => ({
        value,
        label: `${value}${suffix}`,
      })),
      { value: this.allRadiusValue(), label: 'all' },
    ];
  });

  protected readonly placeholder = computed(() => {
    const custom = this.customPlaceholder();
    if (custom) return this.translationService.translate(custom);
    const location = this.locationDisplay();
    const current = this.translationService.translate('currentLocation');
    return location ? `${current} (${location})` : current;
  });

  protected type(text: string): void {
    this.text.set(text);
    this.searchTextChanged.emit(text);
  }
}
