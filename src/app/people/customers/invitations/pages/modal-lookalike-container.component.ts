/*
 * Draws a header and a body around content projected into three slots, chosen by attribute;
 * content without one of these attributes is not shown. It closes nothing itself: the cross and a
 * double click on the title are only passed on to the parent. It fills the screen on narrow
 * displays and becomes a 600px panel from 768px.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

/** A page that looks like a dialog. */
@Component({
  selector: 'modal-lookalike-container',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <div class="panel">
      <header>
        <ng-content select="[headerFlexContent]" />
        <ng-content select="[headerTitleContent]" />
        <h1 (dblclick)="titleDoubleClicked.emit()">{{ title() | translate }}</h1>
        <bront-icon
          name="close"
          label="ui.close"
          color="#000000"
          isClickable
          [fontSizePx]="28"
          (onClick)="closeClicked.emit()"
        />
      </header>
      <div class="body"><ng-content select="[bodyContent]" /></div>
    </div>
  `,
  styles: `
    :host {
      display: block;
      min-height: 100dvh;
      background: var(--color-white);
    }

    header {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      padding: var(--space-4) var(--space-5);
    }

    h1 {
      flex: 1;
      font: 16px / 24px var(--font-medium);
    }

    .body {
      padding: 0 var(--space-5) var(--space-5);
    }

    @media (min-width: 768px) {
      :host {
        padding: var(--space-8) 0;
        background: var(--color-athens-gray);
      }

      .panel {
        width: 600px;
        margin: 0 auto;
        border-radius: 6px;
        background: var(--color-white);
        box-shadow: var(--shadow-box);
      }
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class ModalLookalikeContainerComponent {
  /**
   * A translation key. Written as a plain attribute it also lands on the host element, where the
   * browser would show the raw key as a tooltip; the host binding to null removes it.
   */
  readonly title = input<string | null>();

  readonly closeClicked = output();
  readonly titleDoubleClicked = output();
}
