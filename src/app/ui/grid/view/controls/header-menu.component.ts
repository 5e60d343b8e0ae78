/*
 * Draws a clickable icon that opens a dropdown of choices, and reports the chosen one to the
 * parent. Whether it is open is its only state; which choice is marked comes in as selectedId, so
 * the parent has to update that after a pick. A click on the icon toggles the dropdown, and a
 * click outside or a pick closes it. The list's greatest height of 306px equals eight and a half
 * rows of 36px, so a new row height needs a new limit.
 */
import {
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { OVERLAY_CLICK_CLASSES } from '@app/ui/dialogs/dropdown-config';
import { DropdownComponent } from '@app/ui/dialogs/dropdown.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';

export interface HeaderMenuChoice {
  /**
   * Has to be unique within a menu, since it tracks the rows and is compared with selectedId.
   */
  id: string;
  label: string | null;
}

/** An icon in a list's header and the choices that hang under it. */
@Component({
  selector: 'header-menu',
  imports: [BrontIconComponent, DropdownComponent, TranslationComponent],
  template: `
    @if (choices().length) {
      <bront-icon
        isClickable
        [name]="icon()"
        [label]="label()"
        [fontSizePx]="24"
        [attr.data-qa]="qa()"
        (onClick)="isOpen.set(!isOpen())"
      />
    }
    @if (isOpen()) {
      <dropdown
        [initialConfig]="config()"
        [ignoreableCloseClickClasses]="ignoredClasses"
        (onOutsideClick)="isOpen.set(false)"
      >
        <div class="choices">
          @for (choice of choices(); track choice.id) {
            <button
              type="button"
              [attr.aria-current]="choice.id === selectedId() || null"
              (click)="choose(choice)"
            >
              <translation [t]="choice.label" />
              @if (choice.id === selectedId()) {
                <bront-icon name="check_circle" [fontSizePx]="18" />
              }
            </button>
          }
        </div>
      </dropdown>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
    }

    .choices {
      overflow-y: auto;
      /* The last one in sight is cut in the middle, so that one sees that there are more. */
      max-height: 306px;
    }

    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: 36px;
      padding: 0 var(--space-3);
      cursor: pointer;

      &:hover {
        background: var(--color-aquahaze);
      }
    }

    @media (pointer: coarse) {
      :host {
        margin: 0 8px;
      }

      button {
        min-height: 40px;
      }
    }
  `,
})
export class HeaderMenuComponent<Item extends HeaderMenuChoice = HeaderMenuChoice> {
  readonly icon = input.required<IconName>();
  readonly label = input.required<string>();
  readonly qa = input<string>();
  /**
   * Goes into the dropdown's config and doesn't touch the icon.
   */
  readonly padding = input('0px 0px');
  /**
   * Generic, so that extra fields, such as the data of a sort choice, come back typed in the
   * output.
   */
  readonly choices = input.required<readonly Item[]>();
  readonly selectedId = input<string | null>();

  readonly chosen = output<Item>();

  protected readonly isOpen = signal(false);
  protected readonly ignoredClasses = [...OVERLAY_CLICK_CLASSES, 'grid-controls-filters-sidebar'];
  protected readonly config = computed(() => ({
    hasArrow: true,
    arrowPositionFromRight: '5px',
    arrowPositionFromTop: '26px',
    positionFromRight: '0px',
    positionFromTop: '36px',
    width: '188px',
    padding: this.padding(),
    isFullScreenMobile: false,
  }));

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Runs after rendering, because the buttons don't exist until the dropdown has been drawn. It
    // depends on isOpen alone, so a mark that moves while the menu is open doesn't scroll the
    // list.
    afterRenderEffect(() => {
      // Only the marked button carries aria-current, as null removes the attribute from the
      // others. Without a marked choice nothing is found and nothing scrolls.
      if (this.isOpen()) host.querySelector('[aria-current]')?.scrollIntoView({ block: 'center' });
    });
  }

  protected choose(choice: Item): void {
    // Closed before the output fires, so the menu is already shut for whatever the parent does
    // with the choice.
    this.isOpen.set(false);
    this.chosen.emit(choice);
  }
}
