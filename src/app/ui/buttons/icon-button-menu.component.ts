import { Component, ElementRef, input, signal, viewChild } from '@angular/core';
import { ClickOutsideDirective } from '../inputs/click-outside.directive';
import { UiText } from '../ui-text';
import { IconButtonComponent } from './icon-button.component';

/** An icon button that opens a panel with the content placed inside this element. */
@Component({
  selector: 'icon-button-menu',
  imports: [ClickOutsideDirective, IconButtonComponent],
  template: `
    <div (clickOutside)="isOpen.set(false)">
      <icon-button
        #button
        icon="list"
        [text]="text()"
        [highlighted]="isOpen()"
        (onClick)="toggle()"
      />
      @if (isOpen()) {
        <div class="panel"><ng-content /></div>
      }
    </div>
  `,
  styleUrl: './icon-button-menu.component.scss',
  host: { '[class.clicked]': 'isOpen()', '(keydown.escape)': 'closeByKey()' },
})
export class IconButtonMenuComponent {
  readonly text = input<UiText>();

  protected readonly isOpen = signal(false);
  private readonly button = viewChild.required<unknown, ElementRef<HTMLElement>>('button', {
    read: ElementRef,
  });

  protected closeByKey(): void {
    if (!this.isOpen()) return;
    this.isOpen.set(false);
    this.button().nativeElement.querySelector('button')?.focus();
  }

  protected toggle(): void {
    this.isOpen.update((isOpen) => !isOpen);
  }
}
