/*
 * Turns options, value and counts into a list of buttons for the template, and turns clicks into
 * reports of an id or null. No choice is stored here: after a report the active button changes
 * only when the caller passes a new value.
 */
import { Component, computed, input, output } from '@angular/core';
import type { Choice, ChoiceId } from '@app/core/common/choices';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { NotificationBadgeComponent } from '../display/notification-badge.component';
import { flag, or } from '../input-transforms';
import type { UiText } from '../ui-text';
import { ToggleButtonsConfig } from './toggle-buttons-config';

/** A row of buttons of which at most one is selected; the caller keeps the value. */
@Component({
  selector: 'toggle-buttons',
  imports: [NotificationBadgeComponent, TranslationComponent],
  templateUrl: './toggle-buttons.component.html',
  styleUrl: './toggle-buttons.component.scss',
})
export class ToggleButtonsComponent {
  readonly options = input<readonly Choice<ChoiceId | null, UiText>[] | null>();
  readonly value = input<ChoiceId | null>();
  readonly config = input(ToggleButtonsConfig.defaults, {
    transform: or(ToggleButtonsConfig.defaults),
  });
  readonly disabled = input(false, { transform: flag });
  readonly fontSize = input<string | null>();
  readonly lineHeight = input<string | number | null>();
  readonly counts = input<Readonly<Record<string, number | null | undefined>> | null>();
  readonly canDeselect = input(false, { transform: flag });

  /** The id of the chosen option, null for a cleared choice. */
  readonly onValueChange = output<ChoiceId | null>();

  /**
   * Ids are compared as texts, so the value 1 activates the option '1'. A null or undefined value
   * activates no button, not even an option whose id is null. A missing count becomes 0.
   */
  protected readonly buttons = computed(() =>
    (this.options() ?? []).map(({ id, label }) => ({
      id,
      label,
      isActive: this.value() != null && String(id) === String(this.value()),
      count: this.counts()?.[String(id)] ?? 0,
    })),
  );

  /**
   * An inactive button reports its id. The active one reports null if canDeselect is set, and
   * otherwise nothing.
   */
  protected choose(id: ChoiceId | null, isActive: boolean): void {
    if (this.disabled()) return;
    if (!isActive) this.onValueChange.emit(id);
    else if (this.canDeselect()) this.onValueChange.emit(null);
  }
}
