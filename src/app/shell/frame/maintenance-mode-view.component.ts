import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

/** Stands alone on the page while the back ends are being worked on; it leaves by itself. */
@Component({
  selector: 'maintenance-mode-view',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <bront-icon name="build" [fontSizePx]="40" />
    <h1>{{ 'maintenance.title' | translate }}</h1>
    <p>{{ 'maintenance.text' | translate }}</p>
  `,
  styles: `
    :host {
      display: grid;
      flex: 1;
      align-content: center;
      justify-items: center;
      gap: 12px;
      padding: 24px;
      color: var(--color-blue-stone);
      text-align: center;
    }
    bront-icon {
      color: var(--color-blue);
    }
    h1 {
      font-size: 20px;
    }
    p {
      max-width: 44ch;
    }
  `,
  host: { role: 'status' },
})
export class MaintenanceModeViewComponent {}
