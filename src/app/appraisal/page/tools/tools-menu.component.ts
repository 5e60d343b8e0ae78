/*
 * Supplies the tools menu with its entries: sections from ToolsService, a fixed list of shortcuts,
 * and a few lines on where the vehicle comes from. Sections and origin are computed, so they
 * follow the page state and the buyer input. A choice first emits close and then acts; hiding the
 * menu is left to the parent.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { Country } from '@app/core/common/country';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { flag } from '@app/ui/input-transforms';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import type { Tool } from './tool';
import { ToolsMenuIconComponent } from './tools-menu-icon.component';
import { ToolsService } from './tools.service';

interface Shortcut {
  icon: IconName;
  label: string;
  key: 'shareCr' | 'feedback';
  data?: Record<string, unknown>;
}

/**
 * The first two open the same dialog and differ only in the tab index they hand over, 0 or 1.
 * Feedback hands over no data.
 */
const SHORTCUTS: readonly Shortcut[] = [
  { icon: 'email', label: 'email', key: 'shareCr', data: { selectedTabIndex: 0 } },
  { icon: 'tap_and_play', label: 'sms', key: 'shareCr', data: { selectedTabIndex: 1 } },
  { icon: 'feedback', label: 'feedback', key: 'feedback' },
];

const SUPER_ADMINISTRATOR = 1;

@Component({
  selector: 'tools-menu',
  imports: [BrontIconComponent, ToolsMenuIconComponent, TranslatePipe],
  templateUrl: './tools-menu.component.html',
  styleUrl: './tools-menu.component.scss',
})
export class ToolsMenuComponent {
  readonly isMarketplaceBuyerContext = input(false, { transform: flag });

  readonly close = output();

  private readonly page = inject(AppraisalPageState);
  private readonly tools = inject(ToolsService);
  private readonly texts = inject(TranslationService);

  protected readonly shortcuts = SHORTCUTS;
  protected readonly sections = computed(() =>
    this.tools.sections(this.isMarketplaceBuyerContext()),
  );

  /** For those who are asked about a price by phone. */
  protected readonly origin = computed<string[]>(() => {
    const profile = this.page.profile();
    const vehicle = this.page.vehicle();
    // Administrators get the ids and never a region or province, whatever the country of their
    // dealer.
    if (profile?.is_admin) {
      // Other administrators get an empty text here, so their second line holds just the proxy
      // after a space.
      const gid = profile.user_type === SUPER_ADMINISTRATOR ? `gid: ${vehicle?.guid ?? ''}` : '';
      return [
        this.texts.label('appraisalId', String(this.page.appraisal()?.id)),
        `${gid} ${vehicle?.proxy ?? ''}`,
      ];
    }
    // Stays undefined until there is a profile; neither country matches then and the list is
    // empty.
    const country = profile?.dealer.country;
    if (country === Country.USA) return [this.texts.label('tools.region', vehicle?.region)];
    // A vehicle from the other side of the border has none.
    return country === Country.CANADA && vehicle?.province
      ? [this.texts.label('tools.province', vehicle.province)]
      : [];
  });

  protected open({ key, data }: Shortcut): void {
    // Emitted before the dialog opens, because the parent may answer by moving the focus back to
    // the menu's toggle. The other way round, that would pull the focus out of the new dialog.
    this.close.emit();
    this.tools.openDialog(key, data);
  }

  protected run(tool: Tool): void {
    // Same order as in open, since many tools open a dialog too. The result of run is not awaited.
    this.close.emit();
    tool.run();
  }
}
