/*
 * Renders names in the component dictionary at once and loads the filter dictionary only when a
 * name isn't found there; after the load both are merged and the base class renders.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { DynamicComponentHostDirective } from '@app/ui/dialogs/dynamic-component-host.directive';
import {
  ComponentDictionary,
  DynamicRendererComponent,
} from '@app/ui/dialogs/dynamic-renderer.component';
import { COMPONENT_DICTIONARY, FILTER_DICTIONARY } from '../../list/component-dictionary';

/** Draws the cells, tiles and filters that a list's configuration calls by name. */
@Component({
  selector: 'lists-dynamic-renderer',
  imports: [DynamicComponentHostDirective],
  template: `<ng-container dynamicComponentHost />`,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ListsDynamicRendererComponent extends DynamicRendererComponent {
  override registeredComponents: ComponentDictionary = inject(COMPONENT_DICTIONARY);

  private readonly loadFilters = inject(FILTER_DICTIONARY);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Keeps calls that arrive during a load from starting a second one.
   */
  private isLoading = false;

  override renderComponent(): void {
    const name = this.componentName();
    // With hasOwn, inherited names such as toString don't count as registered.
    if (name && Object.hasOwn(this.registeredComponents, name)) super.renderComponent();
    else if (!this.isLoading) void this.renderFilter();
  }

  private async renderFilter(): Promise<void> {
    this.isLoading = true;
    try {
      // Spread last, so entries already registered win over filters of the same name.
      this.registeredComponents = { ...(await this.loadFilters()), ...this.registeredComponents };
    } finally {
      // Reset after a failure too, so that a later call can try again.
      this.isLoading = false;
    }
    // The component may have been destroyed during the await.
    if (!this.destroyRef.destroyed) super.renderComponent();
  }
}
