import { Component, ElementRef, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import type { SvgIconName } from '@app/ui/icons/icon-registry.service';
import { SidebarService } from './sidebar.service';

/** One area of the application: an icon above a short label. */
@Component({
  selector: 'sidebar-labeled-button',
  imports: [BrontIconComponent, RouterLink],
  template: `
    @if (link()) {
      <a class="entry" [routerLink]="link()" [attr.aria-current]="active() ? 'page' : null">
        <bront-icon [name]="icon()" [svgIcon]="svgIcon()" [fontSizePx]="20" />
        <span class="label">{{ label() }}</span>
      </a>
    } @else {
      <button class="entry" type="button" [attr.aria-current]="active() ? 'page' : null">
        <bront-icon [name]="icon()" [svgIcon]="svgIcon()" [fontSizePx]="20" />
        <span class="label">{{ label() }}</span>
      </button>
    }
  `,
  styleUrl: './sidebar-labeled-button.component.scss',
  host: { '[class.active]': 'active()' },
})
export class SidebarLabeledButtonComponent {
  readonly icon = input<IconName | null>(null);
  readonly svgIcon = input<SvgIconName | null>(null);
  readonly label = input.required<string>();
  readonly hasSecondaryNav = input(false);
  /** For entries that are plain links; the others act on the click. */
  readonly link = input<string | null>(null);
  readonly active = input(false);

  private readonly sidebarService = inject(SidebarService);

  constructor() {
    // Ahead of the entry's own listener: a quick navigation is over before the click bubbles up here,
    // and would find its panel closed again.
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    element.addEventListener('click', () => this.handleClick(), { capture: true });
  }

  private handleClick(): void {
    if (this.hasSecondaryNav()) {
      this.sidebarService.openSecondaryNav();
    } else {
      this.sidebarService.slideOut();
    }
  }
}
