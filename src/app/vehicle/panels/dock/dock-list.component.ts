import { Component, input, linkedSignal } from '@angular/core';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flagOr } from '@app/ui/input-transforms';

/**
 * One section of the pricing breakdown: closed it shows its total, open the lines that make it up.
 * An element of the class "prefix" stands before the title.
 */
@Component({
  selector: 'dock-list',
  imports: [BrontIconComponent, FormattedPriceComponent],
  template: `
    <div
      class="header"
      [class.expandable]="expandable()"
      [attr.role]="expandable() ? 'button' : null"
      [attr.tabindex]="expandable() ? 0 : null"
      [attr.aria-expanded]="expandable() ? expanded() : null"
      (click)="toggle()"
      (keydown.enter)="toggle($event)"
      (keydown.space)="toggle($event)"
    >
      @if (expandable()) {
        <bront-icon
          [name]="expanded() ? 'keyboard_arrow_down' : 'chevron_right'"
          [fontSizePx]="17"
        />
      }
      <span class="prefix-slot"><ng-content select=".prefix" /></span>
      <span class="title" [class.bold]="hasBoldTitle()">{{ title() }}</span>
      @if (!expanded() && adjustment() !== null) {
        <formatted-price [price]="adjustment()" />
      }
    </div>
    @if (expanded()) {
      <ng-content />
    }
  `,
  styleUrl: './dock-list.component.scss',
})
export class DockListComponent {
  readonly title = input<string | null>();
  readonly expandable = input(true, { transform: flagOr(true) });
  readonly adjustment = input<number | null, number | null | undefined>(null, {
    transform: (value) => value ?? null,
  });
  readonly hasBoldTitle = input(true, { transform: flagOr(true) });

  /** The first line opens the list, the loss of the last one closes it. */
  protected readonly expanded = linkedSignal<boolean, boolean>({
    source: this.expandable,
    computation: (expandable, previous) => previous !== undefined && expandable,
  });

  protected toggle(event?: Event): void {
    event?.preventDefault();
    if (this.expandable()) this.expanded.update((expanded) => !expanded);
  }
}
