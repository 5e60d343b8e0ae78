/*
 * Shows the standard equipment as one paragraph that a button expands and collapses. The text is
 * derived from the input, while the open state is separate, so new equipment leaves the paragraph
 * as open as it was.
 */
import { Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

@Component({
  selector: 'guidebook-widget-standard-equipment',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <header>
      <h4>{{ 'guidebook.standardEquipment' | translate }}</h4>
      <button type="button" [attr.aria-expanded]="isExpanded()" (click)="toggle()">
        {{ 'guidebook.more' | translate }}
        <bront-icon [name]="isExpanded() ? 'expand_less' : 'expand_more'" [fontSizePx]="16" />
      </button>
    </header>
    <p [class.expanded]="isExpanded()">{{ text() || ('na' | translate) }}</p>
  `,
  styleUrl: './widget-section.scss',
})
export class GuidebookWidgetStandardEquipmentComponent {
  readonly equipment = input<string | readonly string[] | null>();

  protected readonly isExpanded = signal(false);
  /**
   * Takes a text or a list: ['Abs', 'Radio'] gives 'ABS, RADIO'. Null, undefined and an empty list
   * give an empty text, for which the template shows 'na' translated.
   */
  protected readonly text = computed(() => {
    const equipment = this.equipment() ?? '';
    return (typeof equipment === 'string' ? equipment : equipment.join(', ')).toUpperCase();
  });

  protected toggle(): void {
    this.isExpanded.update((isExpanded) => !isExpanded);
  }
}
