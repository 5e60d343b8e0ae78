/*
 * A drop-down with a fixed list of languages. It supplies only the choices; the template and
 * styles are shared with the plain select, and the behaviour comes from SelectInputBase.
 */
import { Component, signal } from '@angular/core';
import { languageChoices } from '@app/core/session/model/user-codes';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { Choice } from '../choice';
import { SelectInputBase } from '../select-input-base';

@Component({
  selector: 'language-select',
  imports: [BrontIconComponent, SimpleSpinnerComponent, TranslatePipe],
  templateUrl: '../select-input.component.html',
  styleUrl: '../select-input.component.scss',
  host: { 'data-qa': 'language-select' },
})
export class LanguageSelectComponent extends SelectInputBase {
  /**
   * Nothing here sets the signal again, so the list stays as it starts.
   */
  protected override readonly choices = signal<readonly Choice[]>(languageChoices);
}
