/*
 * Folds projected content away behind a bar with a text button and an icon, both of which flip the
 * same signal. The content is hidden by attribute and not removed, so its components keep their
 * state. The bar stays visible in both states, since it is the way back.
 */
import { Component, OnInit, input, signal } from '@angular/core';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ToggleIconComponent } from '@app/ui/icons/toggle-icon.component';
import { flagOr, or } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

/** Folds its content away, which stays alive meanwhile. */
@Component({
  selector: 'content-collapser',
  imports: [TextButtonComponent, ToggleIconComponent],
  template: `
    <div [hidden]="!isExpanded()"><ng-content /></div>
    <div class="bar" [class.collapsed]="!isExpanded()">
      <text-button
        fontSize="13px"
        [label]="isExpanded() ? collapseButtonLabel() : expandButtonLabel()"
        (onClick)="toggleExpanded()"
      />
      <toggle-icon [fontSizePx]="22" [isActive]="isExpanded()" (onClick)="toggleExpanded()" />
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .bar {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      justify-content: flex-end;
      padding: var(--space-2) 0;
    }

    @media (pointer: coarse) {
      .bar {
        gap: var(--space-4);
      }
    }

    .collapsed {
      justify-content: space-between;
      padding: var(--space-2) var(--space-4);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
    }
  `,
})
export class ContentCollapserComponent implements OnInit {
  /**
   * Read once in ngOnInit; a later change of this input neither folds nor unfolds the content.
   */
  readonly initiallyExpanded = input(true, { transform: flagOr(true) });
  readonly expandButtonLabel = input('expand', { transform: or<UiText>('expand') });
  readonly collapseButtonLabel = input('collapse', { transform: or<UiText>('collapse') });

  protected readonly isExpanded = signal(true);

  /**
   * Inputs aren't bound yet when the fields are initialized, so the signal starts as true and
   * takes its real value here, before the first render.
   */
  ngOnInit(): void {
    this.isExpanded.set(this.initiallyExpanded());
  }

  /**
   * Public, so a parent holding a reference can toggle it as well.
   */
  toggleExpanded(): void {
    this.isExpanded.update((isExpanded) => !isExpanded);
  }
}
