import { Component, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { ToggleSwitchComponent } from '@app/ui/choices/toggle-switch.component';
import { flag } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

/** A limit that can be switched on and off. */
@Component({
  selector: 'rule-switchable-row',
  imports: [ToggleSwitchComponent, TranslationComponent],
  templateUrl: './rule-switchable-row.component.html',
  styleUrl: './rule-switchable-row.component.scss',
})
export class RuleSwitchableRowComponent extends BaseComponent {
  readonly label = input<UiText>();
  readonly description = input<UiText>();
  readonly floatingPlaceholder = input<UiText>();
  readonly isEnabled = input(false, { transform: flag });
  /** The input stands below the texts also where there is room beside them. */
  readonly stackedRightSide = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });
  readonly boldLabel = input(false, { transform: flag });

  readonly isEnabledChanged = output<boolean>();
}
