/*
 * Draws one red line: an error icon, a translated label and the given names, joined by the
 * translation service.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

/** Names the items that trouble codes of a scan lead to. */
@Component({
  selector: 'obd-message',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <bront-icon name="error" [fontSizePx]="18" />
    <span>{{ 'kestrinScanErrorCodes' | translate }} {{ names() }}</span>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      color: var(--color-red);
    }
  `,
})
export class ObdMessageComponent {
  /**
   * The icon and the label are drawn even for an empty list, so the parent decides whether the
   * message appears.
   */
  readonly items = input<readonly string[]>([]);

  private readonly texts = inject(TranslationService);
  /**
   * Joined anew when `items` gets another array; pushing into the same one goes unnoticed.
   */
  protected readonly names = computed(() => this.texts.compactJoin(this.items()));
}
