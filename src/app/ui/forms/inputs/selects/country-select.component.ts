/*
 * A country drop-down that loads its choices from an injectable source as soon as it is created.
 * It shares the template of the plain select and fills in the signals that SelectInputBase works
 * with, showing itself as waiting until the fetch has ended.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { describeFailure } from '@app/core/session/http/errors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { Choice } from '../choice';
import { SelectInputBase } from '../select-input-base';
import { CountryChoice, CountryChoicesSource } from './country-choice';

@Component({
  selector: 'country-select',
  imports: [BrontIconComponent, SimpleSpinnerComponent, TranslatePipe],
  templateUrl: '../select-input.component.html',
  styleUrl: '../select-input.component.scss',
  host: { 'data-qa': 'country-select' },
})
export class CountrySelectComponent extends SelectInputBase {
  private readonly source = inject(CountryChoicesSource);

  protected override readonly choices = signal<readonly Choice[]>([]);
  protected override readonly leadingChoice = signal(CountryChoice.Default);
  /**
   * True from the start, because the constructor begins the fetch at once.
   */
  protected override readonly isWaiting = signal(true);
  /**
   * The caller's styles are spread last, so a border given there replaces this one.
   */
  protected override readonly baseStyle = computed(() => ({
    border: `1px solid ${BrontideColor.GrayChateau}`,
    ...this.selectStyle(),
  }));

  constructor() {
    super();
    void this.fetchChoices();
  }

  private async fetchChoices(): Promise<void> {
    try {
      this.choices.set(await this.source.fetchCountryChoices());
    } catch (error) {
      // A failure is only logged: the choices stay empty and the wait still ends below.
      console.error('Error fetching country choices', describeFailure(error));
    }
    this.isWaiting.set(false);
  }
}
