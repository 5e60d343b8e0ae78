import { Injectable, Injector, Type, inject, signal } from '@angular/core';
import type { MatDialogConfig } from '@angular/material/dialog';
import { defaultDialogConfig } from '@app/core/common/constants';
import { NavigationEnd, Router } from '@angular/router';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import {
  ObservableInput,
  Subject,
  defer,
  filter,
  firstValueFrom,
  lastValueFrom,
  merge,
  takeUntil,
} from 'rxjs';

/**
 * Opens dialogs over the page, each of them only once however often its button is pressed.
 *
 *     const load = () => import('./key-modal.component').then((file) => file.KeyModalComponent);
 *     const key = await this.dialogs.open<Key>(load, { data });
 *
 * Where something is read before the dialog, or done after it, `openOnce` holds all of it together,
 * and the button says that it is busy:
 *
 *     protected archive(): void {
 *       void this.dialogs.openOnce('archiveKey', async () => {
 *         const key = await this.api.read(this.id());
 *         if (await this.dialogs.open(load, { data: key })) await this.api.archive(key);
 *       });
 *     }
 *
 *     <pill-button label="archive" [isLoading]="dialogs.isBusy('archiveKey')" (onClick)="archive()" />
 */
@Injectable({ providedIn: 'root' })
export class DialogService {
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly userEnd$ = new Subject<void>();
  /** By a logout, or by "Back" and "Forward" once they have led away: before that a guard may ask. */
  private readonly steps$ = merge(
    this.userEnd$,
    this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      filter(() => this.router.currentNavigation()?.trigger === 'popstate'),
    ),
  );
  private stepCount = 0;
  private readonly busy = signal<ReadonlySet<string>>(new Set());

  constructor() {
    this.steps$.subscribe(() => this.stepCount++);
    inject(UserScope).onEnd(() => {
      this.userEnd$.next();
      // What waits for an answer to a former user waits for ever.
      this.busy.set(new Set());
    });
  }

  /**
   * Answers what the dialog was closed with; undefined when it was dismissed, stands already, or the
   * user went back before it was there. With an `id` one component may stand several times, once for
   * each.
   */
  async open<Answer, Data = unknown>(
    load: () => Type<unknown> | Promise<Type<unknown>>,
    options: MatDialogConfig<Data> = {},
  ): Promise<Answer | undefined> {
    const loading = Promise.all([import('./dialog-kit'), load()]);
    // A page may open a dialog while it is made, just before the step that leads to it has ended.
    await Promise.resolve();
    const isSamePage = sameStill(() => this.stepCount);
    const [{ MatDialog }, component] = await loading;
    if (!isSamePage()) return undefined;
    const dialogs = this.injector.get(MatDialog);
    const isOpen = dialogs.openDialogs.some(({ id, componentInstance }) =>
      options.id ? id === options.id : componentInstance instanceof component,
    );
    if (isOpen) return undefined;
    const config = { ...defaultDialogConfig, closeOnNavigation: false, ...options };
    const dialog = dialogs.open<unknown, Data, Answer>(component, config);
    this.steps$.pipe(takeUntil(dialog.afterClosed())).subscribe(() => dialog.close());
    return firstValueFrom(dialog.afterClosed(), { defaultValue: undefined });
  }

  /** Does nothing and answers undefined while what began under the same name still goes on. */
  async openOnce<Answer>(
    name: string,
    work: () => ObservableInput<Answer>,
  ): Promise<Answer | undefined> {
    if (this.busy().has(name)) return undefined;
    this.busy.update((names) => new Set(names).add(name));
    try {
      return await lastValueFrom(defer(work), { defaultValue: undefined });
    } finally {
      this.busy.update((names) => new Set([...names].filter((other) => other !== name)));
    }
  }

  /** From the press until all is done: for the `isLoading` of a button. */
  isBusy(name: string): boolean {
    return this.busy().has(name);
  }
}
