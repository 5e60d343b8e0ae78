import {
  ChangeDetectorRef,
  Component,
  ComponentRef,
  DestroyRef,
  ErrorHandler,
  OnDestroy,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DynamicComponentHostDirective } from '@app/ui/dialogs/dynamic-component-host.directive';
import { DynamicRendererComponent } from '@app/ui/dialogs/dynamic-renderer.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { filter, finalize, take } from 'rxjs';
import { CtaLoadingService } from '../engine/cta-loading.service';
import { type RegisteredName, loadComponent } from './registered-components';

/** Draws a view of the action column, whose code comes when it is first shown. */
@Component({
  selector: 'actions-content-dynamic-renderer',
  imports: [DynamicComponentHostDirective, SimpleSpinnerComponent],
  template: `
    <ng-container dynamicComponentHost />
    @if (isAwaited()) {
      <simple-spinner [diameter]="30" />
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    simple-spinner {
      display: grid;
      place-content: center;
      padding: var(--space-4);
    }
  `,
})
export class ActionsContentDynamicRendererComponent
  extends DynamicRendererComponent
  implements OnDestroy
{
  private readonly errorHandler = inject(ErrorHandler);
  private readonly changes = inject(ChangeDetectorRef);
  private readonly destroyRef = inject(DestroyRef);
  private readonly loading = inject(CtaLoadingService);
  /** The view last asked for. */
  private asked: string | null = null;
  /** From when another view is asked for until it is there. */
  readonly isChanging = signal(false);
  /** There is no view yet that could stay meanwhile. */
  protected readonly isAwaited = signal(true);

  ngOnDestroy(): void {
    this.asked = null;
  }

  /** Until the new view is there, the former one stays. */
  override renderComponent(): void {
    const name = this.componentName() ?? '';
    if (name === this.asked) return;
    this.isChanging.set(this.asked !== null);
    this.asked = name;
    this.fetchAndRender(name)
      .catch((error: unknown) => this.errorHandler.handleError(error))
      .finally(() => this.settle(name));
  }

  /** Out of sight, a form keeps what is being sent: the session may end before that has arrived. */
  protected override dismiss(form: ComponentRef<unknown>): void {
    this.place().viewContainerRef.detach();
    this.loading.state$
      .pipe(
        filter(({ anyAreLoading }) => !anyAreLoading),
        take(1),
        takeUntilDestroyed(this.destroyRef),
        finalize(() => form.destroy()),
      )
      .subscribe();
  }

  private settle(name: string): void {
    if (this.asked !== name) return;
    this.isAwaited.set(false);
    this.isChanging.set(false);
  }

  private async fetchAndRender(name: string): Promise<void> {
    const type = await loadComponent(name as RegisteredName);
    if (this.asked !== name) return;
    this.registeredComponents = { [name]: type };
    super.renderComponent();
    // A view that has come by itself would stand without its texts until the next round.
    this.changes.detectChanges();
    // So that a press in a view shows its progress at once; that may still be fetched then.
    if (this.isChanging()) loadComponent('ActionSyncingContentComponent').catch(() => null);
  }
}
