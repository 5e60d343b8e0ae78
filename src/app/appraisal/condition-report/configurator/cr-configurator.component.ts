/*
 * Arranges the groups of settings in two columns, with the vehicle's values and the note on the
 * left, the sections and the disclaimer on the right. The groups get their data from services and
 * exchange nothing through this component. It merely passes on the type of report, decides whether
 * the price bar group exists, and opens or closes the whole on narrow screens. When printing, it
 * disappears.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { ReportType } from '../report-type';
import { CrConfiguratorDealerNoteComponent } from './cr-configurator-dealer-note.component';
import { CrConfiguratorDealerValueComponent } from './cr-configurator-dealer-value.component';
import { CrConfiguratorDisclaimerComponent } from './cr-configurator-disclaimer.component';
import { CrConfiguratorOptionsComponent } from './cr-configurator-options.component';
import { CrConfiguratorPricebarComponent } from './cr-configurator-pricebar.component';

/** What the report below shows. On phones it opens on demand. */
@Component({
  selector: 'cr-configurator',
  imports: [
    BrontIconComponent,
    CrConfiguratorDealerNoteComponent,
    CrConfiguratorDealerValueComponent,
    CrConfiguratorDisclaimerComponent,
    CrConfiguratorOptionsComponent,
    CrConfiguratorPricebarComponent,
    TranslatePipe,
  ],
  template: `
    <button
      type="button"
      class="toggle"
      [attr.aria-expanded]="isOpen()"
      (click)="isOpen.set(!isOpen())"
    >
      <bront-icon name="tune" [fontSizePx]="20" />
      {{ 'cr.configure' | translate }}
      <bront-icon [name]="isOpen() ? 'expand_less' : 'expand_more'" [fontSizePx]="20" />
    </button>
    <div class="columns" [class.open]="isOpen()">
      <div class="column">
        @if (showPricebarConfig()) {
          <cr-configurator-pricebar />
        }
        <cr-configurator-dealer-value />
        <cr-configurator-dealer-note />
      </div>
      <div class="column">
        <cr-configurator-options [reportType]="reportType()" />
        <cr-configurator-disclaimer />
      </div>
    </div>
  `,
  styles: `
    :host {
      display: block;
      border-bottom: 1px solid var(--color-athens-gray);
      background: var(--color-alabaster);
    }

    .toggle {
      display: none;
    }

    .columns {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--space-4) var(--space-8);
      max-width: 1200px;
      margin: auto;
      padding: var(--space-4);
    }

    .column {
      display: grid;
      gap: var(--space-3);
      align-content: start;
    }

    @media (max-width: 767px) {
      .toggle {
        display: flex;
        gap: var(--space-2);
        align-items: center;
        width: 100%;
        min-height: 44px;
        padding: 0 var(--space-4);
        font-size: 14px;
        cursor: pointer;
      }

      .toggle bront-icon:last-child {
        margin-left: auto;
      }

      .columns {
        grid-template-columns: minmax(0, 1fr);
      }

      .columns:not(.open) {
        display: none;
      }
    }

    @media print {
      :host {
        display: none;
      }
    }
  `,
})
export class CrConfiguratorComponent {
  /**
   * Besides deciding on the price bar here, it goes on to the options group, which offers the
   * local market for `dealer` alone.
   */
  readonly reportType = input.required<ReportType>();

  /**
   * Read as a signal so that `showPricebarConfig` follows the user. Without a user, or without
   * `show_pricebar`, that group is not created and does not fetch its items.
   */
  private readonly user = inject(VexaService).currentUser;
  /**
   * Matters up to a width of 767px; above that the toggle is hidden and the columns show whatever
   * the value. Closing hides the groups by style and does not destroy them, so loaded price bar
   * items and a disclaimer save still waiting survive it. For the same reason the groups start
   * their work before they are first opened.
   */
  protected readonly isOpen = signal(false);
  /** Only a dealer's report has a price bar. */
  protected readonly showPricebarConfig = computed(
    () => this.reportType() === 'dealer' && !!this.user()?.profile.show_pricebar,
  );
}
