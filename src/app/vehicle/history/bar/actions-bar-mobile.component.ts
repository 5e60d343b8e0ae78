import { Component, ElementRef, inject, signal } from '@angular/core';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ActionsBarStateService } from '@app/vehicle/record/sections/actions-bar-state.service';

/** The tools that have no room of their own on a phone. */
@Component({
  selector: 'actions-bar-mobile',
  imports: [BrontIconComponent, ExternalLinkDirective, TranslatePipe],
  template: `
    <button
      type="button"
      class="toggle"
      [attr.aria-label]="'moreTools' | translate"
      [attr.aria-expanded]="showMenu()"
      (click)="toggleMenu()"
    >
      <bront-icon [name]="showMenu() ? 'keyboard_arrow_up' : 'keyboard_arrow_down'" />
    </button>
    @if (showMenu()) {
      <div class="menu">
        <button type="button" (click)="copyVin()">
          <bront-icon name="content_copy" [fontSizePx]="16" />
          {{ 'copyVin' | translate }}
        </button>
        <a target="_blank" [href]="state().mmrUrl" (click)="hideMenu()">
          <img alt="" src="assets/images/logos/mmr-white.svg" />
          {{ 'mmrReport' | translate }}
        </a>
      </div>
    }
  `,
  styleUrl: './actions-bar-mobile.component.scss',
  host: { '(document:click)': 'closeFromOutside($event)' },
})
export class ActionsBarMobileComponent {
  private readonly barState = inject(ActionsBarStateService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly state = this.barState.selectSignal((state) => state);
  protected readonly showMenu = signal(false);

  constructor() {
    closeOnEscape(() => this.hideMenu(), this.showMenu);
  }

  protected toggleMenu(): void {
    this.showMenu.update((isShown) => !isShown);
  }

  protected hideMenu(): void {
    this.showMenu.set(false);
  }

  protected copyVin(): void {
    void this.barState.copyVin();
    this.toggleMenu();
  }

  protected closeFromOutside({ target }: Event): void {
    if (!this.element.contains(target as Node)) this.hideMenu();
  }
}
