/*
 * Draws a translated heading with a button to clear and, unless turned off, one to select
 * everything. It knows nothing of the choices below it: clicks are emitted, and the parent decides
 * what they change.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { flagOr } from '@app/ui/input-transforms';

/**
 * A parent's static `title="options"` also lands on the host element as an attribute, where
 * browsers would show the untranslated key as a tooltip. Binding the attribute to null removes it.
 */
@Component({
  selector: 'cr-configurator-header',
  imports: [TextButtonComponent, TranslatePipe],
  template: `
    <h2>{{ title() | translate }}</h2>
    @if (showSelectAll()) {
      <text-button
        label="selectAll"
        fontSize="12px"
        [subject]="title() | translate"
        (onClick)="selectAll.emit()"
      />
      <span class="pipe">|</span>
    }
    <text-button
      label="clear"
      fontSize="12px"
      [subject]="title() | translate"
      (onClick)="clear.emit()"
    />
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: baseline;
    }

    h2 {
      flex: 1;
      font-family: var(--font-medium);
      font-size: 14px;
      line-height: 24px;
    }

    .pipe {
      color: var(--color-iron);
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class CrConfiguratorHeaderComponent {
  readonly title = input.required<string>();
  readonly showSelectAll = input(true, { transform: flagOr(true) });

  readonly selectAll = output();
  readonly clear = output();
}
