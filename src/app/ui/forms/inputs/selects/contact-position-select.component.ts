/*
 * Wraps the plain select for choosing a contact's position and reports the id together with its
 * label. The choices are settled once, when the component starts: either the fixed job titles at
 * once, or the back end's positions after a fetch that shows as loading. A pick then goes through
 * the current choices to find the label.
 */
import { Component, OnInit, inject, input, output, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { BrontideColor } from '@app/core/common/colors';
import { jobTitleChoices } from '@app/core/session/model/user-codes';
import { toPositionChoices } from '@app/core/session/vexa/contact-positions';
import { DealerService } from '@app/core/session/vexa/dealer.service';
import { flag } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';
import type { Choice } from '../choice';
import { SelectInputComponent } from '../select-input.component';

/**
 * An id of null is the empty choice; the label is missing when no choice has the id.
 */
export interface ContactPositionChoice {
  id: number | null;
  label?: UiText;
}

/** A job title out of the fixed list, or out of those that the back end offers for a contact. */
@Component({
  selector: 'contact-position-select',
  imports: [SelectInputComponent],
  template: `
    <select-input
      width="100%"
      aria-label="selectTitle"
      [value]="value()"
      [options]="choices()"
      [defaultOption]="{ id: null, label: 'selectTitle' }"
      [isLoading]="isLoading()"
      [disabled]="disabled()"
      [selectStyle]="{ border: '1px solid ' + BrontideColor.GrayChateau }"
      (onValueChange)="choose($event)"
      (onFocus)="onFocus.emit()"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ContactPositionSelectComponent extends BaseComponent implements OnInit {
  readonly disabled = input(false, { transform: flag });
  readonly value = input<number | null>();
  /**
   * Read only at the start: a later change doesn't load the other list.
   */
  readonly fetchChoices = input(false, { transform: flag });

  readonly onChange = output<ContactPositionChoice>();
  readonly onFocus = output();

  private readonly dealerService = inject(DealerService);

  /**
   * A template reaches only members of its class, so the imported constant is repeated here.
   */
  protected readonly BrontideColor = BrontideColor;
  protected readonly choices = signal<readonly Choice[]>([]);
  protected readonly isLoading = signal(false);

  async ngOnInit(): Promise<void> {
    if (!this.fetchChoices()) {
      this.choices.set(jobTitleChoices);
      return;
    }
    this.isLoading.set(true);
    try {
      const positions = await this.dealerService.getContactPositions();
      // The select shows labels, so each position's name becomes one.
      this.choices.set(toPositionChoices(positions).map(({ id, name }) => ({ id, label: name })));
    } catch {
      // Without the list only the empty choice is left; the form can be sent without a title.
    }
    // Reached after success and after a failure, since the catch ends the error; otherwise the
    // spinner would stay.
    this.isLoading.set(false);
  }

  /**
   * Picking 2 from a list with { id: 2, label: 'BDC manager' } emits just that pair.
   */
  protected choose(id: number | null): void {
    this.onChange.emit({ id, label: this.choices().find((choice) => choice.id === id)?.label });
  }
}
