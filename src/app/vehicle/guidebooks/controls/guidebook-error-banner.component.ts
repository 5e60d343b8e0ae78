/*
 * Draws a message over whatever content is projected into it: a failed load with a button to ask
 * again, a zip code problem, or, when neither is set, that the vehicle wasn't found. The failure
 * is tested first, so it wins when both inputs are set. The message layer lets pointer events
 * through to the content beneath, and the button takes them back for itself. A click goes out
 * through the shared guidebook service, not through an output of the banner.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { GuidebookService } from '../books/guidebook.service';

/** Stands in for the values of a book that has none for the vehicle. */
@Component({
  selector: 'guidebook-error-banner',
  imports: [BrontIconComponent, TextButtonComponent, TranslatePipe],
  template: `
    <ng-content />
    <div class="message" role="status">
      <bront-icon name="import_contacts" color="var(--color-red)" [fontSizePx]="60" />
      @if (hasFailed()) {
        <h2>{{ 'guidebook.notLoaded' | translate }}</h2>
        <text-button label="tryAgain" fontSize="14px" (onClick)="tryAgain()" />
      } @else if (zipcodeProblem(); as text) {
        <h2>{{ text | translate }}</h2>
      } @else {
        <h2>{{ 'vehicleNotFound' | translate }}</h2>
        <p>{{ 'vehicleNotFoundDescription' | translate }}</p>
      }
    </div>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      min-height: 280px;
    }

    /* What was projected lies under it and stays usable. */
    .message {
      position: absolute;
      inset: 0;
      display: flex;
      flex-direction: column;
      gap: var(--space-2);
      align-items: center;
      justify-content: center;
      padding: 0 var(--space-4);
      text-align: center;
      pointer-events: none;
    }

    text-button {
      height: 32px;
      pointer-events: auto;
    }

    h2 {
      font: var(--text-title) / 24px var(--font-medium);
    }

    @media (max-width: 767px) {
      .message {
        top: 25px;
      }
    }
  `,
})
export class GuidebookErrorBannerComponent {
  /** No answer came: the book may know the vehicle all the same. */
  readonly hasFailed = input(false, { transform: flag });

  /** Says why the book has no values, where the zip code is to blame. */
  readonly zipcodeProblem = input<string | null>();

  private readonly guidebookService = inject(GuidebookService);

  protected tryAgain(): void {
    // The banner isn't told which book it stands in for, so it signals on the shared service and
    // leaves the reloading to whoever listens there.
    this.guidebookService.retry.next();
  }
}
