/*
 * Tells when a vehicle was sent and which provider is taking it in, and offers a refresh and a way
 * to the details. It fetches nothing itself: date and provider come in from the parent, and both
 * clicks go back out to it. The two messages are computed from the inputs, so they follow when a
 * refresh brings other values.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { TranslationService } from '@app/core/translation/translation.service';
import { dateTimeDisplay } from '@app/core/utils/dates';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { or } from '@app/ui/input-transforms';

/** Says that a vehicle was sent and that its new home is still taking it in. */
@Component({
  selector: 'inventory-syncing-indicator',
  imports: [BrontIconComponent, TextButtonComponent],
  template: `
    <bront-icon
      name="sync"
      label="inventorySync.refresh"
      isClickable
      [fontSizePx]="24"
      (onClick)="refreshClicked.emit()"
    />
    <div>
      <div class="sent">{{ dateMessage() }}</div>
      <div>{{ syncingMessage() }}</div>
      <text-button label="viewDetails" (onClick)="viewDetailsClicked.emit()" />
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      padding: var(--space-3);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
    }

    bront-icon {
      flex: none;
      color: var(--color-blue);
    }

    .sent {
      font-family: var(--font-medium);
    }
  `,
  host: { '[style.width]': 'width()' },
})
export class InventorySyncingIndicatorComponent {
  readonly date = input<string | null>();
  readonly inventoryProvider = input<string | null>();
  /**
   * Ends up as the host's inline width, so it takes a CSS value such as "320px". Angular doesn't
   * run the transform on the initial value, which is why the default stands in both places.
   */
  readonly width = input('100%', { transform: or('100%') });

  readonly refreshClicked = output();
  readonly viewDetailsClicked = output();

  private readonly translation = inject(TranslationService);

  /**
   * Empty parts are dropped before joining, so a date that yields no text leaves no comma behind
   * the message.
   */
  protected readonly dateMessage = computed(() =>
    [this.translation.translate('vehicleSentToInventory'), dateTimeDisplay(this.date())]
      .filter(Boolean)
      .join(', '),
  );
  /**
   * Null renders as an empty line, so no sentence with a gap in it appears while the provider is
   * unknown.
   */
  protected readonly syncingMessage = computed(() => {
    const provider = this.inventoryProvider();
    if (!provider) return null;
    return this.translation.translateInput(new Translatable('syncingWithProvider', { provider }));
  });
}
