import { Component, OnDestroy } from '@angular/core';
import { logError } from '@app/session/http/errors';
import { DynamicComponentHostDirective } from '@app/ui/dialogs/dynamic-component-host.directive';
import { DynamicRendererComponent } from '@app/ui/dialogs/dynamic-renderer.component';
import { registeredComponents } from './registered-components';

/** Draws a view of the action column, whose code comes when it is first shown. */
@Component({
  selector: 'actions-content-dynamic-renderer',
  imports: [DynamicComponentHostDirective],
  template: `<ng-container dynamicComponentHost />`,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ActionsContentDynamicRendererComponent
  extends DynamicRendererComponent
  implements OnDestroy
{
  /** The name whose code is on its way. */
  private awaited: string | null = null;

  ngOnDestroy(): void {
    this.awaited = null;
  }

  /** Until the new view is there, the former one stays. */
  override renderComponent(): void {
    const name = this.componentName() ?? '';
    if (name !== this.awaited) void this.fetchAndRender(name);
  }

  private async fetchAndRender(name: string): Promise<void> {
    this.awaited = name;
    try {
      const type = await registeredComponents[name]?.();
      if (this.awaited !== name) return;
      this.registeredComponents = type ? { [name]: type } : {};
      super.renderComponent();
    } catch (error) {
      logError(error);
    } finally {
      if (this.awaited === name) this.awaited = null;
    }
  }
}
