/*
 * Lists the recalls held in the common-problems state, below a short header of the vehicle.
 * Nothing is requested here: the dialog shows what the state has, and recalls that arrive while it
 * is open are added to the view. For an empty list it says that there are none.
 */
import { Component, computed, inject, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateDisplay } from '@app/core/utils/dates';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { VehicleHeaderSimpleComponent } from '@app/vehicle/frame/vehicle-header-simple.component';
import { CommonProblemsStateService } from '@app/vehicle/record/sections/common-problems-state.service';

/** What the back end may say of a recall; older notices leave parts out. */
interface Recall {
  /**
   * Angular prints null and undefined as empty text, so a notice without a remedy keeps its
   * paragraph, only with nothing in it.
   */
  campaign?: string | null;
  date?: string | null;
  component?: string | null;
  summary?: string | null;
  remedy?: string | null;
}

/** The recalls of the open vehicle. */
@Component({
  selector: 'vehicle-recall-modal',
  imports: [ModalComponent, TranslatePipe, VehicleHeaderSimpleComponent],
  template: `
    <modal title="recalls" padding="25px" [isOpen]="true" scrollable (onClose)="onClose.emit()">
      <vehicle-header-simple small />
      @for (recall of recalls(); track $index) {
        <article>
          <h3>{{ recall.component }}</h3>
          <p class="source">{{ recall.campaign }} {{ day(recall.date) }}</p>
          <p>{{ recall.summary }}</p>
          <p>{{ recall.remedy }}</p>
        </article>
      } @empty {
        <p class="none">{{ 'recalls.none' | translate }}</p>
      }
    </modal>
  `,
  styles: `
    vehicle-header-simple {
      margin: var(--space-3) 0;
    }

    article {
      display: grid;
      gap: var(--space-1);
      padding: var(--space-3) 0;
      border-bottom: 1px solid var(--color-athens-gray);
    }

    h3 {
      font-family: var(--font-medium);
      font-size: var(--text-large);
    }

    .source,
    .none {
      color: var(--color-gray);
    }
  `,
})
export class VehicleRecallModalComponent {
  readonly onClose = output();

  private readonly problems = inject(CommonProblemsStateService).selectSignal((state) => state);
  /**
   * The cast tells the compiler what to expect but checks nothing at run time. If the back end
   * renames a part, the dialog shows a blank in its place and the build still passes.
   */
  protected readonly recalls = computed(() => this.problems().recallData as Recall[]);
  /**
   * A template reaches only the members of its class, hence this wrapper around the import. A
   * missing date is handed on as it is.
   */
  protected readonly day = (date: string | null | undefined) => dateDisplay(date);
}
