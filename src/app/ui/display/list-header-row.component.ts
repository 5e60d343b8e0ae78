/*
 * Holds the settings of a list header and decides between its wide and compact row. The choice
 * follows the window's width unless the holder forces the compact form. Going back is left to the
 * holder through onBackClick, while the sidebar is opened from here through a shared service.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { SidebarCalls } from '@app/core/navigation/sidebar-calls';
import { WindowService } from '@app/core/state/window.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flag, flagOr, or } from '../input-transforms';
import { StyleRecord, UiText } from '../ui-text';
import { HeaderButtonType } from './header-button-type';

/** The header of a list page: a wide row, or a compact one on phones. */
@Component({
  selector: 'list-header-row',
  imports: [BrontIconComponent, NgTemplateOutlet, TranslationComponent],
  templateUrl: './list-header-row.component.html',
  styleUrl: './list-header-row.component.scss',
  host: {
    '[attr.title]': 'null',
    '[style.background-color]': 'backgroundColor()',
  },
})
export class ListHeaderRowComponent extends BaseComponent {
  /**
   * The host binds attr.title to null, so that a title written as a plain attribute doesn't also
   * become the browser's tooltip.
   */
  readonly title = input<UiText>();
  readonly description = input<UiText>();
  /**
   * The default stands twice because Angular doesn't run an input's initial value through its
   * transform.
   */
  readonly buttonType = input('MENU', { transform: or<HeaderButtonType>('MENU') });
  readonly buttonHiddenDesktop = input(true, { transform: flagOr(true) });
  readonly buttonHiddenTablet = input(false, { transform: flag });
  readonly buttonHiddenMobile = input(false, { transform: flag });
  readonly buttonColor = input<string | null>();
  readonly backgroundColor = input<string | null>();
  readonly mobileMiddleColumnStyle = input<StyleRecord | null>();
  /** The compact row at every width. */
  readonly mobileRowOnly = input(false, { transform: flag });

  readonly onBackClick = output();

  private readonly sidebar = inject(SidebarCalls);
  /**
   * This is the signal itself, not its present value; isCompact has to call it to follow changes
   * of the window.
   */
  private readonly isNarrow = inject(WindowService).isMobileLandscapeDown;
  protected readonly isCompact = computed(() => this.mobileRowOnly() || this.isNarrow());

  protected showSidebar(): void {
    this.sidebar.slideIn();
  }
}
