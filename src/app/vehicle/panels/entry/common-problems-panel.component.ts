/*
 * Lists the common problems of the model and offers a button that opens the recalls. With problems
 * present, the button follows the last one, whatever the user's settings say. Without problems, it
 * appears if recall notes are enabled for the user. An empty recall list changes the look of the
 * button but does not disable it, and the whole panel is hidden inside a consumer context.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PanelHeaderComponent } from '@app/vehicle/frame/panel-header.component';
import { CommonProblemsStateService } from '@app/vehicle/record/sections/common-problems-state.service';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';

/** What the model is known to suffer from, and the way to its recalls. */
@Component({
  selector: 'common-problems-panel',
  imports: [PanelHeaderComponent, TranslatePipe],
  template: `
    <panel-header noPrice [title]="'commonProblems' | translate" />
    @if (state().commonProblems.length) {
      <ul>
        @for (problem of state().commonProblems; track $index) {
          <li>
            {{ problem }}
            @if ($last) {
              /
              <button
                type="button"
                [class.no-recalls]="!state().recallData.length"
                (click)="openRecalls()"
              >
                {{ 'recalls' | translate }}
              </button>
            }
          </li>
        }
      </ul>
    } @else if (hasRecallNotes()) {
      <button type="button" [class.no-recalls]="!state().recallData.length" (click)="openRecalls()">
        {{ 'recalls' | translate }}
      </button>
    }
  `,
  styleUrl: './panel.scss',
  styles: `
    :host-context(.consumer) {
      display: none;
    }

    li::before {
      content: '• ';
    }

    button {
      justify-self: start;
      color: var(--color-red);
      text-decoration: underline;
      cursor: pointer;
    }

    .no-recalls {
      color: var(--color-blue);
      text-decoration: none;
    }
  `,
})
export class CommonProblemsPanelComponent {
  private readonly modals = inject(BrontideModalsService);
  private readonly user = inject(VexaService).currentUser;
  protected readonly state = inject(CommonProblemsStateService).selectSignal((state) => state);

  /**
   * No user, or a profile without settings, counts as not enabled. This matters just for a model
   * without listed problems.
   */
  protected readonly hasRecallNotes = computed(
    () => !!this.user()?.profile.settings?.enable_recall_notes,
  );

  /**
   * Sets the recalls modal to visible and passes no data along.
   */
  protected openRecalls(): void {
    this.modals.setOne('recalls', { visible: true });
  }
}
