/*
 * Draws a single filter: its title, if it has one, and below it the component that the dynamic
 * renderer is given by name together with its props.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type { DynamicFilter } from '../../model/config';
import { ListsDynamicRendererComponent } from '../table/lists-dynamic-renderer.component';

@Component({
  selector: 'grid-filter',
  imports: [ListsDynamicRendererComponent, TranslationComponent],
  template: `
    @if (filter(); as filter) {
      @if (filter.title) {
        <translation class="title" [t]="filter.title" />
      }
      <lists-dynamic-renderer
        [componentName]="filter.componentName"
        [componentProps]="filter.componentProps"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .title {
      display: block;
      margin-bottom: var(--space-1);
    }

    :host:not(:first-child) .title {
      padding-top: var(--space-2);
    }
  `,
})
export class GridFilterComponent {
  /**
   * Null or undefined draws nothing, though the host element remains and may still take the margin
   * its parent sets.
   */
  readonly filter = input<DynamicFilter | null>();
}
