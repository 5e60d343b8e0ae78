import { Component, input, signal } from '@angular/core';
import { ClickOutsideDirective } from '../inputs/click-outside.directive';
import { UiText } from '../ui-text';
import { IconButtonComponent } from './icon-button.component';

/** An icon button that opens a panel with the content placed inside this element. */
@Component({
  selector: 'icon-button-menu',
  imports: [ClickOutsideDirective, IconButtonComponent],
  template: `
    <div (clickOutside)="isOpen.set(false)">
      <icon-button icon="list" [text]="text()" [highlighted]="isOpen()" (onClick)="toggle()" />
      @if (isOpen()) {
        <div class="panel"><ng-content /></div>
      }
    </div>
  `,
  styleUrl: './icon-button-menu.component.scss',
  host: { '[class.clicked]': 'isOpen()', '(keydown.escape)': 'isOpen.set(false)' },
})
export class IconButtonMenuComponent {
  readonly text = input<UiText>();

  protected readonly isOpen = signal(false);

  protected toggle(): void {
    this.isOpen.update((isOpen) => !isOpen);
  }
}
