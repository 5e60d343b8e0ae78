/*
 * Draws the translated title of the current view in CtaNavService, and nothing if there is no view
 * or its title is empty. The view's templateFlavor doubles as a CSS class: 'child' gets a light,
 * centred row and 'blank' hides it, so a renamed flavor needs its style renamed too.
 */
import { Component, computed, inject } from '@angular/core';
import { WindowService } from '@app/core/state/window.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { CtaNavService } from '../engine/cta-nav.service';
import { CloseActionsButtonComponent } from './close-actions-button.component';

/** The title of the view that the column shows. */
@Component({
  selector: 'cta-title-row',
  imports: [CloseActionsButtonComponent, TranslatePipe],
  template: `
    @if (view(); as view) {
      @if (view.title) {
        <div [class]="['row', view.templateFlavor]">
          <h2 data-qa="cta-title-row-text">{{ view.title | translate }}</h2>
          @if (canClose()) {
            <close-actions-button />
          }
        </div>
      }
    }
  `,
  styles: `
    .row {
      display: flex;
      align-items: center;
      min-height: 40px;
      padding: 0 var(--space-4);
      background: var(--color-blue-stone);
      color: var(--color-white);
    }

    h2 {
      flex: 1;
      font-family: var(--font-medium);
      font-size: var(--text-large);
    }

    .child {
      background: var(--color-aquahaze);
      color: var(--color-black);
      text-align: center;
    }

    .blank {
      display: none;
    }
  `,
})
export class CtaTitleRowComponent {
  private readonly isMobileOrTablet = inject(WindowService).isMobileOrTablet;

  protected readonly view = inject(CtaNavService).selectSignal(({ currentView }) => currentView);
  /**
   * Child views get no close button. Before there is a view, undefined also differs from 'child',
   * but the template then draws no row at all.
   */
  protected readonly canClose = computed(
    () => this.isMobileOrTablet() && this.view()?.templateFlavor !== 'child',
  );
}
