import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type { GridAction } from '@app/ui/forms/base/actions';
import { SwipeCode, SwipeDirective } from '@app/ui/gestures/swipe.directive';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import type { IconStyle } from '@app/ui/icons/icon-style';
import { flag, flagOr } from '@app/ui/input-transforms';
import type { StyleRecord } from '@app/ui/ui-text';
import { GridPhotoComponent } from '../table/grid-photo.component';

const DEFAULT_IMAGE = 'assets/images/car-placeholder2.svg';

/**
 * The frame of a record on phones: a photo, two or three columns and a footer, each filled by the
 * list. Drawn to the left it uncovers actions, drawn to the right further details.
 */
@Component({
  selector: 'mobile-row-shell',
  imports: [BrontIconComponent, GridPhotoComponent, SwipeDirective, TranslationComponent],
  templateUrl: './mobile-row-shell.component.html',
  styleUrl: './mobile-row-shell.component.scss',
})
export class MobileRowShellComponent {
  readonly imageUrl = input<string | null>();
  /** Null for rows that bring a picture of their own. */
  readonly defaultImage = input<string | null>(DEFAULT_IMAGE);
  readonly imageStyle = input<StyleRecord | null>();
  readonly iconName = input<IconName | '' | null>();
  readonly iconStyle = input<IconStyle | string | null>();
  readonly actions = input<readonly GridAction[] | null>();
  readonly isShiftedLeft = input(false, { transform: flag });
  readonly isShiftedRight = input(false, { transform: flag });
  readonly hasColumnThree = input(true, { transform: flagOr(true) });
  readonly hasFooter = input(false, { transform: flag });
  readonly mainStyle = input<StyleRecord | null>();
  readonly columnOneStyle = input<StyleRecord | null>();
  readonly height = input<string | null>();
  readonly width = input<string | null>();
  readonly borderRadius = input<string | null>();
  readonly padding = input<string | null>();

  readonly onSwipeEvent = output<{ direction: SwipeCode }>();
  readonly onMainSectionClick = output();
  readonly onAction = output<string>();
}
