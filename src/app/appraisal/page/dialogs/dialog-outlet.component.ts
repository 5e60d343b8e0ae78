/*
 * Loads the component class of one dialog and creates it by hand at `place`, showing a loader
 * until then. The table row supplies the loading function and the readers that turn the entry into
 * inputs, while the component's `onClose` is passed on as the outlet's own `close`. If loading or
 * creating fails, the outlet asks to be closed itself, so that the page isn't left with an empty
 * dialog.
 */
import {
  Component,
  ErrorHandler,
  OnInit,
  ViewContainerRef,
  inject,
  input,
  inputBinding,
  output,
  outputBinding,
  signal,
  viewChild,
} from '@angular/core';
import { inTime } from '@app/core/session/http/in-time';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { BrontideModal } from '@app/vehicle/record/store/modals.service';
import { TimeoutError } from 'rxjs';
import type { Dialog } from './dialogs';

/** Fetches a dialog and shows it for as long as the outlet lives. */
@Component({
  selector: 'dialog-outlet',
  imports: [LoaderComponent],
  template: `
    @if (isLoading()) {
      <loader />
    }
    <ng-container #place />
  `,
})
export class DialogOutletComponent implements OnInit {
  readonly dialog = input.required<Dialog>();
  readonly entry = input.required<BrontideModal>();

  readonly close = output();

  protected readonly isLoading = signal(true);
  private readonly place = viewChild.required('place', { read: ViewContainerRef });
  private readonly own = inject(ViewContainerRef);
  private readonly errors = inject(ErrorHandler);
  private readonly notifications = inject(NotificationService);

  async ngOnInit(): Promise<void> {
    try {
      // A load that never settles ends here as a `TimeoutError`, without which the loader would
      // stay for good.
      const type = await inTime(this.dialog().load());
      // The dialog may have been closed while its code was on the way; nothing is created then.
      if (this.isGone()) return;
      // The binding calls `read` again at each change detection, so a changed entry reaches a
      // dialog that is already open.
      const inputs = Object.entries(this.dialog().inputs).map(([name, read]) =>
        inputBinding(name, () => read(this.entry())),
      );
      const onClose = outputBinding('onClose', () => this.close.emit());
      this.place().createComponent(type, { bindings: [...inputs, onClose] });
    } catch (error) {
      // It knows what to do about code that can't be fetched.
      this.errors.handleError(error);
      if (this.isGone()) return;
      // Of code that is only late, it doesn't tell the user.
      if (error instanceof TimeoutError) this.notifications.showError('pageNotLoaded');
      this.close.emit();
    } finally {
      this.isLoading.set(false);
    }
  }

  private isGone(): boolean {
    // Once the parent's loop drops the outlet, its host element is no longer in the document.
    return !this.own.element.nativeElement.isConnected;
  }
}
