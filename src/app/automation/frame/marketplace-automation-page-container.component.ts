/*
 * Frames a page with a header, an optional title and a description. The class only gathers what
 * its template needs: the two texts, shared constants and the narrow-screen state.
 */
import { Component, inject, input } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { BrontideColor } from '@app/core/common/colors';
import { WindowService } from '@app/core/state/window.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { SidebarTogglerComponent } from '@app/shell/sidebar/sidebar-toggler.component';
import { ListHeaderRowComponent } from '@app/ui/display/list-header-row.component';
import { GridHeightCalcSelectors } from '@app/ui/grid/model/config';
import type { UiText } from '@app/ui/ui-text';

/** The frame of all pages of the area: a header, something under the title, and the content. */
@Component({
  selector: 'marketplace-automation-page-container',
  imports: [ListHeaderRowComponent, SidebarTogglerComponent, TranslationComponent],
  templateUrl: './marketplace-automation-page-container.component.html',
  styleUrl: './marketplace-automation-page-container.component.scss',
  host: { '[attr.title]': 'null' },
})
export class MarketplaceAutomationPageContainerComponent extends BaseComponent {
  /**
   * Shares its name with the HTML attribute. The host binding to null removes that attribute, so a
   * title written as plain text does not also appear as a browser tooltip.
   */
  readonly title = input<UiText>();
  readonly description = input<UiText>();

  /**
   * Exposed as a member, like the selectors below, because a template cannot use the imports of
   * its file.
   */
  protected readonly BrontideColor = BrontideColor;
  protected readonly Selectors = GridHeightCalcSelectors;
  protected readonly isCompact = inject(WindowService).isMobile;
}
