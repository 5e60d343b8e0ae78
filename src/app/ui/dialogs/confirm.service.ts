import { Injectable, Injector, Type, inject } from '@angular/core';
import type { MatDialogConfig } from '@angular/material/dialog';
import { defaultDialogConfig } from '@app/core/common/constants';
import { Translatable } from '@app/core/common/translatable';
import { AsyncSubject, Observable } from 'rxjs';
import type {
  ConfirmCancelModalConfig,
  ConfirmDialogOptions,
  TextEditModalData,
} from './confirm-modal-config';

type Overrides = Partial<ConfirmCancelModalConfig>;
type DialogKit = typeof import('./dialog-kit');

/**
 * Asks the user a question, shows a notice or lets a short text be edited. Each dialog opens at the
 * call. Its stream gives one answer, also to late subscribers: undefined when it was dismissed.
 */
@Injectable({ providedIn: 'root' })
export class ConfirmService {
  private readonly injector = inject(Injector);

  /** Fetches the question's dialog in a quiet moment, so that it also appears without a network. */
  preload(): void {
    const whenIdle = window.requestIdleCallback ?? setTimeout;
    whenIdle(() => void loadKit().catch(() => undefined));
  }

  confirmViaModal(options: ConfirmDialogOptions): Observable<boolean | undefined> {
    return this.open((kit) => kit.ConfirmCancelModalComponent, options);
  }

  openModal(options: ConfirmDialogOptions): Observable<boolean | undefined> {
    return this.confirmViaModal(options);
  }

  /** Closes every dialog of the application, not only the questions. */
  closeModal(): void {
    void loadKit().then((kit) => this.injector.get(kit.MatDialog).closeAll());
  }

  confirmDeactivateRoute(overrides: Overrides = {}): Observable<boolean | undefined> {
    return this.ask({
      title: new Translatable('areYouSure'),
      description: new Translatable('leavingPageWillCancelAction'),
      ...yesOrNo,
      ...overrides,
    });
  }

  doBasicYesNoConfirm(overrides: Overrides = {}): Observable<boolean | undefined> {
    return this.ask({ title: 'areYouSure', ...yesOrNo, ...overrides });
  }

  /** A notice with one button. The texts are there to be replaced. */
  doBasicConfirm(overrides: Overrides = {}): Observable<boolean | undefined> {
    return this.ask({
      title: 'BASIC CONFIRM...  override this',
      description: 'DESCRIPTION... override this',
      confirmLabel: 'common.gotIt!',
      buttonMinWidth: '50%',
      hasCancelButton: false,
      hasConfirmButton: true,
      ...overrides,
    });
  }

  editTextViaModal(data: TextEditModalData): Observable<string | null | undefined> {
    return this.open(loadTextEditModal, { ...defaultDialogConfig, data });
  }

  private ask(data: ConfirmCancelModalConfig): Observable<boolean | undefined> {
    return this.confirmViaModal({ ...defaultDialogConfig, data });
  }

  private open<Answer>(
    choose: (kit: DialogKit) => Type<unknown> | Promise<Type<unknown>>,
    options: MatDialogConfig,
  ): Observable<Answer | undefined> {
    const answer = new AsyncSubject<Answer | undefined>();
    loadKit()
      .then(async (kit) => {
        const dialog = this.injector.get(kit.MatDialog).open(await choose(kit), options);
        dialog.afterClosed().subscribe(answer);
      })
      .catch((error) => answer.error(error));
    return answer.asObservable();
  }
}

const yesOrNo = {
  cancelLabel: 'no',
  confirmLabel: 'yes',
  buttonMinWidth: '50%',
  hasCancelButton: true,
  hasConfirmButton: true,
};

function loadKit(): Promise<DialogKit> {
  return import('./dialog-kit');
}

/** Its field belongs to the forms, which stand above the controls. */
async function loadTextEditModal(): Promise<Type<unknown>> {
  const file = await import('@app/ui/forms/inputs/text-edit-modal.component');
  return file.TextEditModalComponent;
}
