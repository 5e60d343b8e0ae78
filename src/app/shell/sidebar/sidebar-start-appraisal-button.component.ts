/*
 * Draws a large icon button with a label, and slides the sidebar out on any click that bubbles up
 * to its host, which also hides the secondary panel. It has no output of its own, so whatever is
 * to be started has to come from a click listener that the parent puts on the element.
 */
import { Component, inject, input } from '@angular/core';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import type { SvgIconName } from '@app/ui/icons/icon-registry.service';
import { SidebarService } from './sidebar.service';

@Component({
  selector: 'sidebar-start-appraisal-button',
  imports: [BrontIconComponent],
  template: `
    <button type="button">
      <bront-icon [name]="icon()" [svgIcon]="svgIcon()" [fontSizePx]="28" />
      <span>{{ label() }}</span>
    </button>
  `,
  styleUrl: './sidebar-start-appraisal-button.component.scss',
  host: { '(click)': 'sidebarService.slideOut()' },
})
export class SidebarStartAppraisalButtonComponent {
  readonly icon = input<IconName | null>(null);
  readonly svgIcon = input<SvgIconName | null>(null);
  readonly label = input.required<string>();

  protected readonly sidebarService = inject(SidebarService);
}
