import { Injectable, Injector, Type, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { Observable, firstValueFrom, from } from 'rxjs';
import type {
  ConfirmCancelModalConfig,
  ConfirmDialogOptions,
  TextEditModalData,
} from './confirm-modal-config';
import { textKey } from '../ui-text';
import { DialogService } from './dialog.service';

type Overrides = Partial<ConfirmCancelModalConfig>;

/**
 * Asks the user a question, shows a notice or lets a short text be edited. Each dialog opens at the
 * call. Its stream gives one answer, also to late subscribers: undefined when it was dismissed, or
 * when the same question stands already.
 */
@Injectable({ providedIn: 'root' })
export class ConfirmService {
  private readonly injector = inject(Injector);
  private readonly dialogs = inject(DialogService);

  /** Fetches the question's dialog, so that it also appears without a network. */
  preload(): void {
    loadKit().catch(() => undefined);
  }

  confirmViaModal(options: ConfirmDialogOptions): Observable<boolean | undefined> {
    const { title, description } = options.data ?? {};
    const id = `question ${textKey(title)} ${textKey(description)}`;
    return from(this.dialogs.open<boolean>(loadQuestion, { id, ...options }));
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

  /** Before a save takes the place of what a colleague has written meanwhile. */
  async mayReplace(fields: string): Promise<boolean> {
    const description = new Translatable('common.changedMeanwhile', { fields });
    return !!(await firstValueFrom(this.doBasicYesNoConfirm({ description })));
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
    return from(this.dialogs.open<string | null>(loadTextEditModal, { data }));
  }

  private ask(data: ConfirmCancelModalConfig): Observable<boolean | undefined> {
    return this.confirmViaModal({ data });
  }
}

const yesOrNo = {
  cancelLabel: 'no',
  confirmLabel: 'yes',
  buttonMinWidth: '50%',
  hasCancelButton: true,
  hasConfirmButton: true,
};

const loadKit = () => import('./dialog-kit');

async function loadQuestion(): Promise<Type<unknown>> {
  return (await loadKit()).ConfirmCancelModalComponent;
}

/** Its field belongs to the forms, which stand above the controls. */
async function loadTextEditModal(): Promise<Type<unknown>> {
  const file = await import('@app/ui/forms/inputs/text-edit-modal.component');
  return file.TextEditModalComponent;
}
