import { NgComponentOutlet } from '@angular/common';
import { Component, Type, computed, inject, input, reflectComponentType } from '@angular/core';
import { AppraisalPageState } from './page-state';
import { SECTIONS, type Place } from './section';

/** Draws what the list of sections puts in one place. Without any it takes no room. */
@Component({
  selector: 'page-sections',
  imports: [NgComponentOutlet],
  template: `
    @for (section of shown(); track section.component) {
      <ng-container *ngComponentOutlet="section.component; inputs: section.inputs" />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class PageSectionsComponent {
  readonly place = input.required<Place>();

  private readonly page = inject(AppraisalPageState);
  private readonly sections = inject(SECTIONS);

  protected readonly shown = computed(() =>
    this.sections
      .filter(({ place, isShown }) => place === this.place() && (isShown?.(this.page) ?? true))
      .map(({ component }) => ({ component, inputs: this.inputsOf(component) })),
  );

  private inputsOf(component: Type<unknown>): Record<string, unknown> {
    const { appraisal, vehicle, readOnly } = this.page;
    const offered = { appraisal, vehicle, readOnly };
    const declared = reflectComponentType(component)?.inputs ?? [];
    return Object.fromEntries(
      Object.entries(offered)
        .filter(([name]) => declared.some(({ templateName }) => templateName === name))
        .map(([name, value]) => [name, value()]),
    );
  }
}
