/*
 * Gives the shared dynamic renderer its set of components, taken from the injector. The template
 * has only the anchor for the drawn component, and the host has no box of its own, so that
 * component takes part directly in the layout around it.
 */
import { Component, inject } from '@angular/core';
import { DynamicComponentHostDirective } from '@app/ui/dialogs/dynamic-component-host.directive';
import {
  ComponentDictionary,
  DynamicRendererComponent,
} from '@app/ui/dialogs/dynamic-renderer.component';
import { COMPONENT_DICTIONARY } from '../../list/component-dictionary';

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
  /**
   * Injected, so that the provider in reach decides which names can be drawn.
   */
  override registeredComponents: ComponentDictionary = inject(COMPONENT_DICTIONARY);
}
