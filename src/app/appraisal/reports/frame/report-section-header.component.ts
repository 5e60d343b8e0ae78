/*
 * Offers the sections of the reports and the tabs of the open section, and navigates when one is
 * chosen. Sections and tabs come from ReportSections; a tab's id is its route, so the same value
 * marks the open tab and leads to it. Refreshing and showing the filters are left to the page
 * through outputs.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { Router } from '@angular/router';
import { UserType } from '@app/core/common/roles';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { SidebarTogglerComponent } from '@app/shell/sidebar/sidebar-toggler.component';
import { ListHeaderRowComponent } from '@app/ui/display/list-header-row.component';
import { SimpleHorizontalTabsComponent } from '@app/ui/display/simple-horizontal-tabs.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { mediaSignal } from '@app/ui/media';
import { type ReportSection, ReportSections } from './report-sections';

/** Leads to the sections and to the reports of the open one. */
@Component({
  selector: 'report-section-header',
  imports: [
    BrontIconComponent,
    ListHeaderRowComponent,
    SelectInputComponent,
    SidebarTogglerComponent,
    SimpleHorizontalTabsComponent,
    TranslationComponent,
  ],
  templateUrl: './report-section-header.component.html',
  styleUrl: './report-section-header.component.scss',
  host: { class: 'tabbed-report-header' },
})
export class ReportSectionHeaderComponent {
  readonly section = input.required<ReportSection>();
  /** The report to mark, where the address is not that of one. */
  readonly tab = input<string>();

  readonly onRefresh = output();
  readonly onToggleFilters = output();

  private readonly router = inject(Router);
  private readonly user = inject(VexaService).user;

  protected readonly isPhone = mediaSignal('(max-width: 767px)');
  /**
   * Worked out once, when the header is made. The admin section is listed only for a Super_Admin;
   * a missing user doesn't get it either.
   */
  protected readonly sections = Object.entries(ReportSections)
    .filter(([id]) => id !== 'admin' || this.user?.profile.user_type === UserType.Super_Admin)
    .map(([id, { label }]) => ({ id, label }));
  protected readonly tabs = computed(() => ReportSections[this.section()].tabs);
  /**
   * A tab given by the page wins. Otherwise the start of the address decides, so
   * '/reports/leads/top-performers?row=48' still marks its tab; with no match nothing is marked.
   */
  protected readonly openTab = computed(
    () => this.tab() ?? this.tabs().find(({ id }) => this.router.url.startsWith(id))?.id ?? null,
  );

  /**
   * An unknown id or the section already open does nothing; any other leads to the section's first
   * tab.
   */
  protected openSection(id: string | number | null): void {
    const section = ReportSections[id as ReportSection];
    if (section && id !== this.section()) this.open(section.tabs[0]?.id);
  }

  protected open(route: string | number | null | undefined): void {
    // Where the address already begins with the route nothing happens, so the filters and sort in
    // its query stay.
    const isOpen = this.router.url.startsWith(String(route));
    if (route && !isOpen) void this.router.navigateByUrl(String(route));
  }
}
