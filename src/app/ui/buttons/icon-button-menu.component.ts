/*
 * Opens and closes a panel under a button and keeps it inside the window. The isOpen signal is the
 * shared state: the template, the Escape handler and the handling of outside clicks depend on it.
 * Each toggle measures the position first, so the panel already has its place when it appears.
 */
import { Component, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { closeOnEscape } from '../dialogs/escape';
import { swallowOutsideClicks } from '../dialogs/outside-clicks';
import { ClickOutsideDirective } from '../inputs/click-outside.directive';
import { UiText } from '../ui-text';
import { IconButtonComponent } from './icon-button.component';

const PANEL_WIDTH = 190;
const MARGIN = 8;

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
        <div class="panel" [style.left.px]="left()" [style.--arrow-left.px]="arrowLeft()">
          <ng-content />
        </div>
      }
    </div>
  `,
  styleUrl: './icon-button-menu.component.scss',
  host: { '[class.clicked]': 'isOpen()' },
})
export class IconButtonMenuComponent {
  readonly text = input<UiText>();

  protected readonly isOpen = signal(false);
  protected readonly left = signal(0);
  protected readonly arrowLeft = signal(0);

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Without the read option the query would return the component instance rather than its host
   * element.
   */
  private readonly button = viewChild.required<unknown, ElementRef<HTMLElement>>('button', {
    read: ElementRef,
  });

  constructor() {
    closeOnEscape(() => this.closeByKey(), this.isOpen);
    swallowOutsideClicks(this.isOpen);
  }

  private closeByKey(): void {
    this.isOpen.set(false);
    // The panel is gone after Escape, so focus returns to the native button inside the host
    // element.
    this.button().nativeElement.querySelector('button')?.focus();
  }

  protected toggle(): void {
    this.place();
    this.isOpen.update((isOpen) => !isOpen);
  }

  /** Centred below the button, as far as the window allows. */
  private place(): void {
    const { left, width } = this.element.getBoundingClientRect();
    // The largest offset that leaves MARGIN free at the right edge of the window. Offsets count
    // from this element's left edge, hence the subtraction of left.
    const most = window.innerWidth - PANEL_WIDTH - MARGIN - left;
    // With left 20, width 40 and a wide window, centring gives -75, but the left margin allows no
    // less than -12, so -12 is used. In a window too narrow for both margins the left one wins, as
    // the outer max comes last.
    const offset = Math.max(MARGIN - left, Math.min((width - PANEL_WIDTH) / 2, most));
    this.left.set(offset);
    // Moves the arrow against the panel's shift so that it stays under the button: an offset of
    // -12 gives 20 + 12 - 10 = 22.
    this.arrowLeft.set(width / 2 - offset - 10);
  }
}
