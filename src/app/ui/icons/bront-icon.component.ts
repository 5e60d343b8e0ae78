import { Component, ElementRef, computed, inject, input, output, viewChild } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
// Apart, or the build can't put off loading the tooltip.
import type { MatTooltip as OpenTooltip, TooltipPosition } from '@angular/material/tooltip';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { Flag, flag, or } from '../input-transforms';
import { UiText } from '../ui-text';
import { ICON_CODE_POINTS } from './icon-code-points';
import type { IconName } from './icon-names';
import { IconRegistryService, SvgIconName } from './icon-registry.service';
import type { IconStyle } from './icon-style';

/** An icon of the icon font, or one of the application's own drawings. */
@Component({
  selector: 'bront-icon',
  imports: [MatTooltip, TranslatePipe],
  templateUrl: './bront-icon.component.html',
  styleUrl: './bront-icon.component.scss',
})
export class BrontIconComponent {
  readonly name = input<IconName | '' | null>();
  readonly svgIcon = input<SvgIconName | null>();
  readonly heightPx = input<number | null>();
  readonly widthPx = input<number | null>();
  readonly lineHeightPx = input<number | null>();
  readonly fontSizePx = input<number | null>();
  readonly borderRadius = input<string | null>();
  readonly color = input<string | null>();
  readonly disabledColor = input(BrontideColor.GrayChateau, {
    transform: or<string>(BrontideColor.GrayChateau),
  });
  readonly backgroundColor = input<string | null>();
  readonly style = input<IconStyle | string | null>();
  readonly disabled = input(false, { transform: flag });
  readonly isClickable = input(false, { transform: flag });
  readonly isCircle = input<boolean | null, Flag>(null, {
    transform: (value) => (value == null ? null : flag(value)),
  });
  readonly circleDiameter = input<string | null>();
  readonly borderStyle = input<string | null>();
  readonly tooltip = input<UiText>();
  readonly tooltipPosition = input('above', { transform: or<TooltipPosition>('above') });
  /** What a screen reader says for a clickable icon; without it the tooltip, else the icon's name. */
  readonly label = input<UiText>();

  readonly onClick = output<Event>();

  private readonly registry = inject(IconRegistryService);
  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');
  private readonly openTooltip = viewChild<Pick<OpenTooltip, 'show' | 'hide'>>('openTooltip');

  /** One record for the template: icons stand by the hundred in lists. */
  protected readonly look = computed(() => {
    const given = this.style();
    // A text is ordinary inline style of the element; a record stands in for inputs not given.
    const style: IconStyle = given && typeof given === 'object' ? given : {};
    const size = style.fontSize || this.fontSizePx();
    const isCircle = this.isCircle() ?? !!style.isCircle;
    const background = this.backgroundColor() || style.backgroundColor;
    const color = this.disabled() ? this.disabledColor() : this.color() || style.color;
    const name = this.name() || style.iconName;
    const svgIcon = this.svgIcon() || style.svgIcon;
    return {
      name,
      svgAddress: svgIcon && this.registry.getAddress(svgIcon),
      glyph: name && glyphOf(name),
      isCircle,
      // Undefined rather than null, which would also undo the element's own style.
      diameter: (isCircle && (this.circleDiameter() || style.circleDiameter)) || undefined,
      circleBackground: (isCircle && background) || undefined,
      inlineStyle: typeof given === 'string' ? given : null,
      icon: {
        height: toPixels(this.heightPx() || style.height || size),
        width: toPixels(this.widthPx() || style.width || size),
        'line-height': toPixels(this.lineHeightPx() || style.lineHeight),
        'font-size': toPixels(this.fontSizePx() || style.fontSize),
        'border-radius': this.borderRadius() || style.borderRadius,
        'background-color': background,
        color,
      },
    };
  });

  protected readonly spoken = computed(() => {
    const given = this.label() || this.tooltip();
    return given || !this.isClickable() ? given : this.look().name?.replaceAll('_', ' ');
  });
  protected readonly role = computed(() => {
    if (this.isClickable()) return 'button';
    return this.spoken() ? 'img' : null;
  });

  protected press(event: Event): void {
    if (!this.disabled()) this.onClick.emit(event);
  }

  /** The browser's own click, so that listeners on the element hear the keyboard too. */
  protected pressByKey(event: Event): void {
    if (!this.isClickable()) return;
    event.preventDefault();
    this.box().nativeElement.click();
  }

  protected showTooltip(): void {
    if (this.box().nativeElement.matches(':focus-visible')) this.openTooltip()?.show();
  }

  protected hideTooltip(): void {
    this.openTooltip()?.hide();
  }
}

function glyphOf(name: IconName): string {
  const codePoint = ICON_CODE_POINTS[name];
  return codePoint ? String.fromCodePoint(codePoint) : '';
}

function toPixels(size: number | null | undefined): string | null {
  return size ? `${size}px` : null;
}
