/*
 * Supplies the state behind the page of buttons. The template gets a list of flavors to go
 * through, a counter that shows whether presses arrive, and a piece of work that takes a second,
 * for buttons with a busy state. The members are protected because the template can read them
 * while other classes can't.
 */
import { Component, signal } from '@angular/core';
import { CancelPillButtonComponent } from '@app/ui/buttons/cancel-pill-button.component';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { GridControlButtonComponent } from '@app/ui/buttons/grid-control-button.component';
import { IconButtonMenuComponent } from '@app/ui/buttons/icon-button-menu.component';
import { IconButtonComponent } from '@app/ui/buttons/icon-button.component';
import { IconObservableButtonComponent } from '@app/ui/buttons/icon-observable-button.component';
import { PillButtonFlavorKey } from '@app/ui/buttons/pill-button-flavors';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { RoundButtonComponent } from '@app/ui/buttons/round-button.component';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ListItemComponent } from '@app/ui/display/list-item.component';
import { CreateAppraisalButtonComponent } from '@app/vehicle/frame/create-appraisal-button.component';
import { timer } from 'rxjs';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

@Component({
  imports: [
    CancelPillButtonComponent,
    ConfirmCancelButtonsComponent,
    CreateAppraisalButtonComponent,
    DemoCaseComponent,
    DemoGroupComponent,
    GridControlButtonComponent,
    IconButtonComponent,
    IconButtonMenuComponent,
    IconObservableButtonComponent,
    ListItemComponent,
    PillButtonComponent,
    RoundButtonComponent,
    StatefulButtonComponent,
    TextButtonComponent,
  ],
  templateUrl: './buttons-page.component.html',
  styles: `
    .dark {
      padding: var(--space-3);
      background: var(--color-astronaut);
    }
  `,
})
export default class ButtonsPageComponent {
  /**
   * Taken from the key object itself, so a flavor added there turns up here without a second list
   * to maintain.
   */
  protected readonly flavors = Object.values(PillButtonFlavorKey);
  protected readonly clicks = signal(0);
  /**
   * Each call returns a new timer that starts when it is subscribed to, emits once after 1000
   * milliseconds and completes. As the function doesn't use the component, it can be handed over
   * as a plain value.
   */
  protected readonly runForASecond = () => timer(1000);

  /**
   * Works from the current value through update, so two presses in quick succession both count: 0
   * becomes 1, then 2.
   */
  protected count(): void {
    this.clicks.update((clicks) => clicks + 1);
  }
}
