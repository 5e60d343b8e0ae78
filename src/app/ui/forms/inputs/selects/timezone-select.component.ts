/*
 * A drop-down of time zones that reads its list and loading state from a shared service. Creating
 * the component asks the service for the zones; they come back through its state, and the choices
 * are recomputed then.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TimezoneService } from '@app/core/session/vexa/timezone.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { Choice } from '../choice';
import { SelectInputBase } from '../select-input-base';

@Component({
  selector: 'timezone-select',
  imports: [BrontIconComponent, SimpleSpinnerComponent, TranslatePipe],
  templateUrl: '../select-input.component.html',
  styleUrl: '../select-input.component.scss',
  host: { 'data-qa': 'timezone-select' },
})
export class TimezoneSelectComponent extends SelectInputBase {
  /** Other labels for some of the zones, by their names. */
  readonly labelReplacementMap = input<Record<string, string> | null>();

  private readonly timezones = inject(TimezoneService);
  /**
   * May hold nothing before the fetch, which is why it is read with a fallback below.
   */
  private readonly zones = this.timezones.selectSignal((state) => state.timezoneChoices);

  protected override readonly choices = computed<readonly Choice[]>(() => {
    const labels = this.labelReplacementMap() ?? {};
    const zones = this.zones() ?? [];
    const own = this.value();
    // Until the list is there the user still sees his own.
    const shown = zones.length || !own ? zones : [{ id: `${own}`, label: `${own}` }];
    // The id stays the zone's name and only the label changes. An empty replacement counts as
    // none.
    return shown.map(({ id, label }) => ({ id, label: labels[id] || label }));
  });
  protected override readonly isWaiting = this.timezones.selectSignal((state) => state.isLoading);

  constructor() {
    super();
    // The promise is dropped, since the result is read from the service's state.
    void this.timezones.fetchTimezones();
  }
}
