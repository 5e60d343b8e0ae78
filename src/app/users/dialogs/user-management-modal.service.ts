/*
 * Opens dialogs whose code is fetched on demand and hands each closing value back as a stream. The
 * public methods differ in the component they import and the config they pass, and share one
 * private `open`, which loads Material's dialog module beside the component. The result travels
 * from `afterClosed()` into a subject that exists before the loading ends, so callers get their
 * stream at once.
 */
import { Injectable, Injector, Type, inject } from '@angular/core';
import type { MatDialogConfig } from '@angular/material/dialog';
import { defaultDialogConfig } from '@app/shell/common/constants';
import { AsyncSubject, Observable } from 'rxjs';
import type { CredentialsDialogProps } from '../credentials/credentials-dialog';
import type { CredentialsFormValue } from '../model/credentials';

type CredentialsAnswer = Observable<CredentialsFormValue | undefined>;

/**
 * Opens the dialogs about users at the call; each loads with its first use. The stream gives the
 * closing value once, also to late subscribers.
 */
@Injectable({ providedIn: 'root' })
export class UserManagementModalService {
  /**
   * Kept so that `MatDialog` can be looked up after its module has loaded. Injecting it in a field
   * would need a static import and undo the lazy loading.
   */
  private readonly injector = inject(Injector);

  openAutocheckModal(data: CredentialsDialogProps): CredentialsAnswer {
    return this.open(
      () =>
        import('../credentials/autocheck-credentials-modal.component').then(
          (file) => file.AutocheckCredentialsModalComponent,
        ),
      { data },
    );
  }

  openCarfaxModal(data: CredentialsDialogProps): CredentialsAnswer {
    return this.open(
      () =>
        import('../credentials/carfax-credentials-modal.component').then(
          (file) => file.CarfaxCredentialsModalComponent,
        ),
      { data },
    );
  }

  openMonroneyModal(data: CredentialsDialogProps): CredentialsAnswer {
    return this.open(
      () =>
        import('../credentials/monroney-credentials-modal.component').then(
          (file) => file.MonroneyCredentialsModalComponent,
        ),
      { data },
    );
  }

  openKestrinDevicesModal(options: MatDialogConfig = {}): Observable<unknown> {
    return this.open(
      () =>
        import('@app/new-appraisal/devices/kestrin-devices-modal.component').then(
          (file) => file.KestrinDevicesModalComponent,
        ),
      options,
    );
  }

  private open<Answer>(
    load: () => Promise<Type<unknown>>,
    options: MatDialogConfig,
  ): Observable<Answer | undefined> {
    const answer = new AsyncSubject<Answer | undefined>();
    // The two imports run side by side, and nothing opens until both are there. If either fails,
    // the rejection becomes the error of the returned stream.
    Promise.all([import('@angular/material/dialog'), load()]).then(
      ([{ MatDialog }, component]) => {
        // `options` is spread last, so a caller's setting wins over the default of the same name.
        // The merge is shallow: a nested object is replaced as a whole.
        const dialog = this.injector
          .get(MatDialog)
          .open(component, { ...defaultDialogConfig, ...options });
        dialog.afterClosed().subscribe(answer);
      },
      (error) => answer.error(error),
    );
    return answer.asObservable();
  }
}
