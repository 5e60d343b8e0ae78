/*
 * Picks the sections whose place matches and whose condition holds, and creates their components
 * dynamically. Conditions and inputs are both read off the shared page state, so sections come, go
 * and get new values as its signals change.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { mapValues } from 'lodash-es';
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

  /**
   * The conditions and the input readers run inside this computed, which therefore follows
   * whatever signals they call. Components receive plain values, not the reader functions. The
   * order of the injected list is the order on the page.
   */
  protected readonly shown = computed(() =>
    this.sections
      .filter(({ place, isShown }) => place === this.place() && isShown(this.page))
      .map(({ component, inputs }) => ({
        component,
        inputs: mapValues(inputs, (read) => read(this.page)),
      })),
  );
}
