/*
 * Offers the attribution of a new appraisal in a select field, laid out as a row on phones and as
 * a column elsewhere. The shown value comes from the shared state, whereas a choice is merely
 * emitted, so the host has to store it there for the field to follow.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { type Choice, findChoice } from '@app/ui/forms/inputs/choice';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { flag } from '@app/ui/input-transforms';
import { AppraisalAttribution } from '@app/vehicle/record/model/codes';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';

const { TRADE, PURCHASE, SERVICE_DRIVE, LEASE_RETURN, VEHICLE_VALUATION } = AppraisalAttribution;

/**
 * `choice` is a hoisted function declaration, so this list can call it while the module loads. A
 * constant arrow function at the end of the file would not be ready yet.
 */
const choices: readonly Choice[] = [
  choice(TRADE, 'newAppraisal.attributionChoice.trade'),
  choice(PURCHASE, 'newAppraisal.attributionChoice.purchase'),
  choice(SERVICE_DRIVE, 'appraisalAttribution.service.label'),
  choice(LEASE_RETURN, 'newAppraisal.attributionChoice.leaseReturn'),
  choice(VEHICLE_VALUATION, 'newAppraisal.attributionChoice.vehicleValuation'),
];

/**
 * The null id stands for a state without attribution.
 */
const defaultChoice: Choice = {
  id: null,
  label: 'newAppraisal.attribution.placeholder',
  data: { greyedOut: true },
};

const phoneStyle = { border: '0', color: BrontideColor.Blue };

/** Why the vehicle came in. */
@Component({
  selector: 'new-appraisal-attribution',
  imports: [SelectInputComponent, TranslatePipe],
  template: `
    <span class="header">{{
      (mobileView() ? 'attribution' : 'newAppraisal.attribution.header') | translate
    }}</span>
    <select-input
      data-qa="new-appraisal-attribution"
      aria-label="newAppraisal.attribution.header"
      [defaultOption]="defaultChoice"
      [disabled]="disabled()"
      [iconColor]="mobileView() ? blue : null"
      [options]="options()"
      [selectStyle]="mobileView() ? phoneStyle : null"
      [value]="attribution()"
      (onChange)="choose($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-1);
    }

    .header {
      font-size: var(--text-normal);
      line-height: 16px;
    }

    select-input {
      width: 100%;
      max-width: 213px;
    }

    :host(.mobile) {
      flex-direction: row;
      align-items: center;
      justify-content: space-between;

      select-input {
        width: auto;
      }
    }
  `,
  host: { '[class.mobile]': 'mobileView()' },
})
export class NewAppraisalAttributionComponent {
  readonly disabled = input(false, { transform: flag });
  readonly mobileView = input(false, { transform: flag });

  readonly onChange = output<AppraisalAttribution | null>();

  /**
   * Templates reach only members of their class, so the module constants are repeated here.
   */
  protected readonly defaultChoice = defaultChoice;
  protected readonly phoneStyle = phoneStyle;
  protected readonly blue = BrontideColor.Blue;
  protected readonly attribution = inject(NewAppraisalStateService).selectSignal(
    (state) => state.attribution,
  );
  /** A link may bring one that nobody can choose here. */
  protected readonly options = computed(() => {
    // No attribution counts as known, because the placeholder covers it. A code 'X' that isn't
    // among the choices is appended with 'X' as its label too, and it drops out again once a
    // listed one is stored.
    const attribution = this.attribution();
    const isKnown = !attribution || !!findChoice(attribution, choices);
    return isKnown ? choices : [...choices, choice(attribution, attribution)];
  });

  protected choose(id: string | null): void {
    // The cast checks nothing at run time: an appended code passes through as it is, and null
    // means that the choice was cleared.
    this.onChange.emit(id as AppraisalAttribution | null);
  }
}

function choice(id: string, label: string): Choice {
  // The colour is set on the options themselves, so they are black even where `phoneStyle` makes
  // the field blue.
  return { id, label, data: { optionStyle: { color: BrontideColor.Black } } };
}
