/*
 * Wraps the labelled back button and leads to the rules list through NavService. A host class,
 * driven by the input, hides it on narrow screens.
 */
import { Component, inject, input } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { flagOr } from '@app/ui/input-transforms';
import { LabelledBackButtonComponent } from './labelled-back-button.component';

@Component({
  selector: 'back-to-rules-list-button',
  imports: [LabelledBackButtonComponent],
  template: `
    <labelled-back-button
      label="rulesEngine.editor.backToListButton.label"
      (onClick)="navService.goToRulesList()"
    />
  `,
  styles: `
    :host {
      display: block;
    }

    @media (max-width: 767px) {
      :host(.hidden-mobile) {
        display: none;
      }
    }
  `,
  host: { '[class.hidden-mobile]': 'hiddenMobile()' },
})
export class BackToRulesListButtonComponent {
  /**
   * On by default, so a parent must turn it off to keep the button at widths of 767 px or less.
   */
  readonly hiddenMobile = input(true, { transform: flagOr(true) });

  protected readonly navService = inject(NavService);
}
