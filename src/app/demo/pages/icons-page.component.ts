/*
 * Supplies the icon page's template with the icon names, the names of the SVG drawings, the colors
 * and one open or closed state. Apart from that state, which toggle flips, the values stay fixed
 * while the page is open.
 */
import { Component, signal } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { BrontTooltipComponent } from '@app/ui/icons/bront-tooltip.component';
import { ExpansionTogglerComponent } from '@app/ui/icons/expansion-toggler.component';
import { ICON_NAMES } from '@app/ui/icons/icon-names';
import { SVG_ICON_NAMES } from '@app/ui/icons/icon-registry.service';
import { ToggleIconComponent } from '@app/ui/icons/toggle-icon.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

@Component({
  imports: [
    BrontIconComponent,
    BrontTooltipComponent,
    DemoCaseComponent,
    DemoGroupComponent,
    ExpansionTogglerComponent,
    ToggleIconComponent,
  ],
  templateUrl: './icons-page.component.html',
  styles: `
    .names {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(132px, 1fr));
      gap: var(--space-3);
      width: 100%;

      span {
        display: flex;
        flex-direction: column;
        align-items: center;
        gap: var(--space-1);
        font-size: var(--text-tiny);
      }
    }
  `,
})
export default class IconsPageComponent {
  /**
   * A template reaches members of its component but not imports, so the colors need a field of
   * their own.
   */
  protected readonly BrontideColor = BrontideColor;
  protected readonly names = ICON_NAMES;
  protected readonly drawings = SVG_ICON_NAMES;
  protected readonly isOpen = signal(true);
  /**
   * The const assertion keeps 'supportAgent' as a literal type; a plain object would widen it to
   * string, which an input typed as a union of names would refuse.
   */
  protected readonly supportBot = {
    svgIcon: 'supportAgent',
    fontSize: 24,
    color: BrontideColor.Malibu,
    backgroundColor: BrontideColor.Aquahaze,
    isCircle: true,
    circleDiameter: '33px',
  } as const;

  /**
   * Starting from true, the first call closes and the second opens again.
   */
  protected toggle(): void {
    this.isOpen.update((isOpen) => !isOpen);
  }
}
