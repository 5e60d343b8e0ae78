/*
 * Prints up to three bulleted paragraphs: standard equipment, missing options and common problems.
 * The texts come from two section stores, while the signed-in user's profile decides which of the
 * last two paragraphs may appear. A paragraph with no texts is left out along with its heading.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { CommonProblemsStateService } from '@app/vehicle/record/sections/common-problems-state.service';
import { OptionsStateService } from '@app/vehicle/record/sections/options-state.service';

/** What the vehicle has, what it lacks, and what its model is known for. */
@Component({
  selector: 'equipment-options-problems',
  imports: [LabelPipe],
  template: `
    @if (equipment().included.length) {
      <p>
        <strong>{{ 'standardEquipment' | label }} </strong>
        @for (text of equipment().included; track $index) {
          <span> • {{ text }} </span>
        }
      </p>
    }
    @if (!options()?.hideMissingOptions && equipment().missing.length) {
      <p>
        <strong>{{ 'missingOptions' | label }} </strong>
        @for (text of equipment().missing; track $index) {
          <span>• {{ text }} </span>
        }
      </p>
    }
    @if (showsProblems() && commonProblems().length) {
      <p class="problems">
        <strong>{{ 'commonProblems' | label }} </strong>
        @for (text of commonProblems(); track $index) {
          <span>• {{ text }} </span>
        }
      </p>
    }
  `,
  styles: `
    :host {
      display: block;
      font-size: 12px;
      line-height: 20px;
    }

    p {
      margin: var(--space-2) 0;
    }

    strong {
      color: var(--color-black);
      font-family: var(--font-medium);
    }

    .problems {
      color: var(--color-red);
    }

    @media screen and (max-width: 767px) {
      :host {
        font-size: 11px;
      }
    }

    @media print {
      :host {
        font-size: 8px;
        line-height: 12px;
      }
    }
  `,
})
export class EquipmentOptionsProblemsComponent {
  private readonly user = inject(VexaService).currentUser;

  /**
   * The missing options are those not selected, reduced to their descriptions. Texts may repeat,
   * which is why the template tracks them by index.
   */
  protected readonly equipment = inject(OptionsStateService).selectSignal(
    ({ includedOptions, unselectedOptions }) => ({
      included: includedOptions,
      missing: unselectedOptions.map(({ desc }) => desc),
    }),
  );
  protected readonly commonProblems = inject(CommonProblemsStateService).selectSignal(
    ({ commonProblems }) => commonProblems,
  );
  /**
   * Undefined while there is no user. The missing options then still show, because the template
   * asks for hideMissingOptions to be set before it hides them.
   */
  protected readonly options = computed(() => this.user()?.profile.config.cr.options);
  /**
   * Both the user's setting and the report option must be on. Without a user this is false, so
   * common problems stay hidden by default, unlike missing options.
   */
  protected readonly showsProblems = computed(
    () =>
      !!this.user()?.profile.settings.enable_common_problems && !!this.options()?.commonProblems,
  );
}
