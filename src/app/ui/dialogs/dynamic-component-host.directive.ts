import { Directive, ViewContainerRef, inject } from '@angular/core';

/** Marks the place of a component that is chosen while the application runs. */
@Directive({ selector: '[dynamicComponentHost]' })
export class DynamicComponentHostDirective {
  readonly viewContainerRef = inject(ViewContainerRef);
}
