import {
  Component,
  ComponentRef,
  OnChanges,
  SimpleChanges,
  Type,
  input,
  output,
  reflectComponentType,
  viewChild,
} from '@angular/core';
import { DynamicComponentHostDirective } from './dynamic-component-host.directive';

/** Components by the names that lists and views call them by. */
export type ComponentDictionary = Record<string, Type<unknown>>;

/**
 * Draws the component that a name stands for. Derived renderers give the dictionary and keep this
 * template.
 */
@Component({
  selector: 'dynamic-renderer',
  imports: [DynamicComponentHostDirective],
  template: `<ng-container dynamicComponentHost />`,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class DynamicRendererComponent implements OnChanges {
  readonly componentName = input<string | null>();
  readonly componentProps = input<Record<string, unknown> | null>();

  /** Declared for hosts that bind it; nothing is reported yet. */
  readonly onEvent = output<unknown>();

  registeredComponents: ComponentDictionary = {};

  protected readonly place = viewChild.required(DynamicComponentHostDirective);
  private drawn?: ComponentRef<unknown>;

  ngOnChanges(changes: SimpleChanges): void {
    if (changes['componentName'] || !this.drawn) this.renderComponent();
    else this.passPropsIntoComponent();
  }

  renderComponent(): void {
    if (this.drawn) this.dismiss(this.drawn);
    this.drawn = undefined;
    const type = this.findComponent(this.componentName());
    this.drawn = this.place().viewContainerRef.createComponent(type);
    this.passPropsIntoComponent();
  }

  protected dismiss(former: ComponentRef<unknown>): void {
    former.destroy();
  }

  /** Properties that the component doesn't declare are left out; earlier ones keep their values. */
  passPropsIntoComponent(): void {
    if (!this.drawn) return;
    const declared = reflectComponentType(this.drawn.componentType)?.inputs ?? [];
    const props = this.componentProps() ?? {};
    for (const { propName, templateName } of declared) {
      if (Object.hasOwn(props, propName)) this.drawn.setInput(templateName, props[propName]);
    }
  }

  private findComponent(name: string | null | undefined): Type<unknown> {
    const type = name && Object.hasOwn(this.registeredComponents, name);
    if (type) return this.registeredComponents[name] as Type<unknown>;
    throw new Error(
      `Failed to find component for ${name}.  Make sure it is included in the module mappings ComponentDictionary`,
    );
  }
}
