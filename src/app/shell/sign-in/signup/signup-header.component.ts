/*
 * Supplies the header's logo, home, phone and mail links, and a menu that opens and closes. The
 * links and the logo are worked out once on creation; the width of the window is measured again on
 * each resize, and the menu depends on that result.
 */
import { Component, inject, signal } from '@angular/core';
import { isMobileWidth } from '@app/core/platform/device-tests';
import { environment } from '@app/core/platform/environment';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { AuthService } from '@app/core/session/auth/auth.service';
import { PlatformService } from '@app/core/session/vexa/platform.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { swallowOutsideClicks } from '@app/ui/dialogs/outside-clicks';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ClickOutsideDirective } from '@app/ui/inputs/click-outside.directive';

/** The top bar of the self-service sign-up: the edition's logo and ways to get in touch. */
@Component({
  selector: 'signup-header',
  imports: [BrontIconComponent, ClickOutsideDirective, ExternalLinkDirective, TranslatePipe],
  templateUrl: './signup-header.component.html',
  styleUrl: './signup-header.component.scss',
  host: { '(window:resize)': 'handleResize()' },
})
export class SignupHeaderComponent {
  /**
   * Read a single time, so a header that is already shown keeps its logo.
   */
  private readonly isTavren = inject(AuthService).isTavren;
  protected readonly logoUrl = this.isTavren
    ? 'assets/images/logos/tavren-logo.png'
    : 'assets/images/logos/quorvane-dark.svg';
  protected readonly homeUrl = inject(PlatformService).websiteUrl;
  protected readonly phoneUrl = `tel:${environment.links.salesPhone}`;
  protected readonly emailUrl = `mailto:${environment.links.salesEmail}`;

  protected readonly isMobileView = signal(isMobileWidth());
  protected readonly showMenu = signal(false);

  constructor() {
    // Gets the signal itself, not its present value, so it can follow the menu as it opens and
    // closes.
    swallowOutsideClicks(this.showMenu);
  }

  protected openMenu(): void {
    this.showMenu.set(true);
  }

  protected closeMenu(): void {
    this.showMenu.set(false);
  }

  protected handleResize(): void {
    this.isMobileView.set(isMobileWidth());
    // Uses the width measured just before. A resize that ends at mobile width closes an open menu;
    // one that ends wider leaves it as it is.
    if (this.isMobileView()) this.closeMenu();
  }
}
