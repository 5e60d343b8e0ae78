import { Component, ElementRef, computed, inject, input, output, viewChild } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
// Apart, or the build can't put off loading the tooltip.
import type { MatTooltip as OpenTooltip, TooltipPosition } from '@angular/material/tooltip';
import { BrontideColor } from '@app/shell/common/colors';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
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

  /** Values for the inputs that aren't given. A text is ordinary inline style of the element. */
  private readonly record = computed<IconStyle>(() => {
    const style = this.style();
    return style && typeof style === 'object' ? style : {};
  });
  protected readonly inlineStyle = computed(() => {
    const style = this.style();
    return typeof style === 'string' ? style : null;
  });

  private readonly iconName = computed(() => this.name() || this.record().iconName);
  private readonly size = computed(() => this.record().fontSize || this.fontSizePx());

  protected readonly glyph = computed(() => {
    const name = this.iconName();
    return name ? String.fromCodePoint(ICON_CODE_POINTS[name]) : '';
  });
  protected readonly drawing = computed(() => {
    const name = this.svgIcon() || this.record().svgIcon;
    const address = name && this.registry.getAddress(name);
    return address ? `${address}#icon` : null;
  });

  protected readonly height = computed(
    () => this.heightPx() || this.record().height || this.size() || null,
  );
  protected readonly width = computed(
    () => this.widthPx() || this.record().width || this.size() || null,
  );
  protected readonly lineHeight = computed(
    () => this.lineHeightPx() || this.record().lineHeight || null,
  );
  protected readonly fontSize = computed(() => this.fontSizePx() || this.record().fontSize || null);
  protected readonly radius = computed(() => this.borderRadius() || this.record().borderRadius);
  protected readonly background = computed(
    () => this.backgroundColor() || this.record().backgroundColor,
  );
  protected readonly shownColor = computed(() =>
    this.disabled() ? this.disabledColor() : this.color() || this.record().color,
  );
  protected readonly circle = computed(() => this.isCircle() ?? !!this.record().isCircle);
  protected readonly diameter = computed(() =>
    this.circle() ? this.circleDiameter() || this.record().circleDiameter : null,
  );

  protected readonly role = computed(() => {
    if (this.isClickable()) return 'button';
    return this.spoken() ? 'img' : null;
  });
  protected readonly spoken = computed(() => {
    const given = this.label() || this.tooltip();
    return given || !this.isClickable() ? given : this.iconName()?.replaceAll('_', ' ');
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
