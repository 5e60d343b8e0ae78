/*
 * Holds what a tab shows and whether it is active, and serves as the token by which the bar finds
 * it: TabComponent provides itself as TabBase, and TabsBase queries for that.
 */
import { Directive, input, model, output } from '@angular/core';
import type { IconName } from '../icons/icon-names';
import type { SvgIconName } from '../icons/icon-registry.service';
import type { UiText } from '../ui-text';

/** One entry of a content tab bar. The bar sets `active`. */
@Directive({ host: { '[attr.title]': 'null' } })
export abstract class TabBase {
  readonly title = input<UiText>();
  readonly icon = input<IconName | '' | null>();
  readonly svgIcon = input<SvgIconName | null>();
  readonly id = input<string | number | null>();
  readonly active = model(false);

  /**
   * Emitted by the bar after a user's choice, once `active` is set.
   */
  readonly onSelect = output<TabBase>();
}
