/*
 * Lists three translated requirements for the overlay form. It takes no input and checks nothing,
 * so a change to the form's validators leaves these texts as they are.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

/**
 * The items are written out one by one, so a fourth needs its own line here as well as its
 * translation.
 */
@Component({
  selector: 'photo-overlay-form-requirements',
  imports: [TranslatePipe],
  template: `
    <h3>{{ 'overlayManager.requirements.title' | translate }}</h3>
    <ul>
      <li>{{ 'overlayManager.requirements.01' | translate }}</li>
      <li>{{ 'overlayManager.requirements.02' | translate }}</li>
      <li>{{ 'overlayManager.requirements.03' | translate }}</li>
    </ul>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-3) var(--space-4);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
    }

    h3 {
      font: var(--text-normal) / 20px var(--font-medium);
    }

    ul {
      padding-left: var(--space-4);
      list-style: disc;
    }
  `,
})
export class PhotoOverlayFormRequirementsComponent {}
