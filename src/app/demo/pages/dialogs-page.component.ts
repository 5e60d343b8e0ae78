/*
 * Opens the application's standard dialogs and prints what they return. The ask, notify and edit
 * methods follow one path: they request a dialog from the confirm service and hand the resulting
 * observable to show, which writes the answer to a shared signal. A later answer replaces the
 * earlier one, whichever dialog it came from.
 */
import { Component, inject, signal } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { Observable } from 'rxjs';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

@Component({
  imports: [
    DemoCaseComponent,
    DemoGroupComponent,
    ModalComponent,
    ModalContainerComponent,
    PillButtonComponent,
    TextButtonComponent,
    TextInputComponent,
  ],
  templateUrl: './dialogs-page.component.html',
  styles: `
    .framed {
      display: block;
      border: 1px dashed var(--color-iron);
    }
  `,
})
export default class DialogsPageComponent {
  private readonly confirmService = inject(ConfirmService);

  protected readonly answer = signal('');
  /**
   * Null means that no text has been entered. The result of editText doesn't go here but to
   * answer.
   */
  protected readonly note = signal<string | null>(null);

  protected askBeforeLeaving(): void {
    this.show(this.confirmService.confirmDeactivateRoute());
  }

  protected askYesOrNo(): void {
    // The description needs a value filled in, so it is a Translatable with a key and its
    // parameters; the other texts are passed as plain strings.
    this.show(
      this.confirmService.doBasicYesNoConfirm({
        subText: 'demo.label',
        description: new Translatable('demo.aboutVehicle', { vin: '1HGCM82633A004352' }),
        isHorizontal: false,
      }),
    );
  }

  protected notify(): void {
    this.show(
      this.confirmService.doBasicConfirm({ title: 'demo.label', description: 'demo.longText' }),
    );
  }

  protected editText(): void {
    this.show(
      this.confirmService.editTextViaModal({
        title: 'demo.label',
        description: 'demo.longText',
        placeholder: 'demo.label',
        value: 'Roof rack',
      }),
    );
  }

  /**
   * Takes an observable of any type and turns its value into text, so true is printed as "true"
   * and null as "null". If a dialog completes without emitting, the previous answer stays on
   * screen.
   */
  private show(answer: Observable<unknown>): void {
    answer.subscribe((value) => this.answer.set(String(value)));
  }
}
