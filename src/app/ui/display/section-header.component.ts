/*
 * Lays out the top of a page section: the menu icon, a translated title and description, then
 * whatever the holder projects. A click on the icon runs through showSidebar to the injected
 * SidebarCalls, so the header keeps no open state itself. The spacer comes last, and only when no
 * projected element is marked and the holder didn't hide it.
 */
import { Component, contentChild, inject, input } from '@angular/core';
import { SidebarCalls } from '@app/core/navigation/sidebar-calls';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flag } from '../input-transforms';
import { UiText } from '../ui-text';

/** The header of a page section, with the menu icon that opens the sidebar. */
@Component({
  selector: 'section-header',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    <header class="header">
      <bront-icon
        class="menu"
        name="menu"
        label="sidebar.open"
        isClickable
        [fontSizePx]="24"
        (onClick)="showSidebar()"
      />
      <section class="title-description">
        <h1 class="title"><translation [t]="title()" /></h1>
        <div class="description"><translation [t]="description()" /></div>
      </section>
      <ng-content />
      @if (!content() && !hideSpacer()) {
        <div class="spacer">&nbsp;</div>
      }
    </header>
  `,
  styleUrl: './section-header.component.scss',
  host: { '[attr.title]': 'null' },
})
export class SectionHeaderComponent {
  /**
   * The input shares its name with the native attribute. The host binding removes that attribute,
   * or the browser would show it as a tooltip over the whole header.
   */
  readonly title = input<UiText>();
  readonly description = input<UiText>();
  readonly hideSpacer = input(false, { transform: flag });

  /** An element that the holder marks with this name balances the menu icon itself. */
  protected readonly content = contentChild('content', { descendants: true });

  private readonly sidebar = inject(SidebarCalls);

  protected showSidebar(): void {
    this.sidebar.slideIn();
  }
}
