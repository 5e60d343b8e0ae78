import { Component, ElementRef, OnDestroy, afterNextRender, viewChild } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { CircularSpinnerComponent } from '@app/ui/display/circular-spinner.component';
import { noop } from 'rxjs';

/**
 * Lies over everything while the device has no connection. It comes with the first load, since
 * nothing can be fetched once it's needed, and is the browser's own dialog to keep that light.
 */
@Component({
  selector: 'internet-connection-lost',
  imports: [CircularSpinnerComponent, TranslatePipe],
  template: `
    <dialog #dialog closedby="none" (cancel)="$event.preventDefault()" (close)="open()">
      <div class="content" role="alert">
        <circular-spinner [diameter]="40" />
        <h2>{{ 'connectionLost' | translate }}</h2>
        <p>{{ 'youAreOffline' | translate }}</p>
      </div>
    </dialog>
  `,
  styles: `
    dialog {
      width: min(400px, calc(100vw - 32px));
      margin: auto;
      padding: 40px 32px;
      border: 0;
      border-radius: 6px;
      color: var(--color-blue-stone);
      background: var(--color-white);
      box-shadow: var(--shadow-dialog);

      &:focus {
        outline: none;
      }

      &::backdrop {
        background: rgb(0 0 0 / 30%);
      }
    }

    .content {
      display: flex;
      flex-direction: column;
      gap: var(--space-4);
      align-items: center;
      text-align: center;
    }

    circular-spinner {
      color: var(--color-blue);
    }

    h2 {
      font: var(--text-title) / 1.4 var(--font-medium);
    }
  `,
  // What lies beneath hears no Escape.
  host: { '(keydown)': '$event.stopPropagation()' },
})
export class InternetConnectionLostComponent implements OnDestroy {
  private readonly dialog = viewChild.required<ElementRef<HTMLDialogElement>>('dialog');
  private readonly focused = document.activeElement as HTMLElement | null;

  constructor() {
    afterNextRender(() => this.open());
    // Nothing can be opened or saved meanwhile: the way back waits, too.
    closeOnEscape(noop, undefined, () => true);
  }

  /** The browser does so only for a dialog that is closed before it goes. */
  ngOnDestroy(): void {
    if (document.activeElement === document.body) this.focused?.focus();
    // A field that was locked meanwhile doesn't take it: only now it is left.
    if (document.activeElement !== this.focused) this.focused?.dispatchEvent(new Event('blur'));
  }

  /** Also when a browser has closed it against all requests. */
  protected open(): void {
    this.dialog().nativeElement.showModal();
  }
}
