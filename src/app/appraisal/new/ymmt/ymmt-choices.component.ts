/*
 * Presents one step's list without keeping any state of its own. The page passes in the entries
 * and how far loading has come, and gets back a choice, the wish to go back or the wish to try
 * again.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ListItemComponent } from '@app/ui/display/list-item.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';

/** The list of one step, below what was chosen before. */
@Component({
  selector: 'ymmt-choices',
  imports: [
    BrontIconComponent,
    ListItemComponent,
    LoaderComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './ymmt-choices.component.html',
  styleUrl: './ymmt-choices.component.scss',
})
export class YmmtChoicesComponent<Entry> {
  readonly entries = input.required<readonly Entry[]>();
  /**
   * Entries can be of any type, so the page says how one reads: a make is its own label, a trim
   * shows its style.
   */
  readonly labelOf = input.required<(entry: Entry) => string | number>();
  readonly prompt = input.required<string>();
  /** Without earlier steps there is nothing to go back to. */
  readonly chosen = input<string>();
  readonly loaderText = input.required<string>();
  /**
   * The base page sets this only on success. While both this and hasFailed are false, the list is
   * still on its way.
   */
  readonly hasLoaded = input(false, { transform: flag });
  readonly hasFailed = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });

  readonly choose = output<Entry>();
  readonly goBack = output();
  readonly tryAgain = output();
}
