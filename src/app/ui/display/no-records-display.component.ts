/*
 * Carries the settings for an empty list's place: text, picture, button label and loading state.
 * The class derives nothing from them; the layout lies in its template, and the holder decides
 * what follows when buttonClicked is emitted.
 */
import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TextButtonComponent } from '../buttons/text-button.component';
import { flag, or } from '../input-transforms';
import { UiText } from '../ui-text';
import { SimpleSpinnerComponent } from './simple-spinner.component';

/**
 * Given both as the initial value and to the transform, since Angular applies a transform only to
 * values that are bound.
 */
const DEFAULT_IMAGE = 'assets/images/add_user.svg';

/** What an empty list shows: a picture, a text and what to do next. */
@Component({
  selector: 'no-records-display',
  imports: [SimpleSpinnerComponent, TextButtonComponent, TranslationComponent],
  templateUrl: './no-records-display.component.html',
  styleUrl: './no-records-display.component.scss',
})
export class NoRecordsDisplayComponent {
  readonly text = input<UiText>();
  readonly image = input(DEFAULT_IMAGE, { transform: or(DEFAULT_IMAGE) });
  readonly showTextAboveImage = input(false, { transform: flag });
  readonly isLoading = input(false, { transform: flag });
  readonly displayHidden = input(false, { transform: flag });
  readonly spinnerDiameter = input(30, { transform: or(30) });
  readonly buttonText = input<UiText>();

  readonly buttonClicked = output();
}
