import { Directive, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { flag, or } from '@app/ui/input-transforms';
import type { StyleRecord, UiText } from '@app/ui/ui-text';

/** What the text-like fields have in common. `Value` is what they report: a text or a number. */
@Directive({
  // The field inside bears the name, not the element around it.
  host: { '[attr.aria-label]': 'null' },
})
export abstract class TextFieldBase<Value> extends BaseComponent {
  readonly placeholder = input<UiText>('');
  readonly hasError = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });
  readonly inputStyle = input({}, { transform: or<StyleRecord>({}) });
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  readonly onChange = output<Value>();
  readonly onKeyup = output<Value>();
  readonly onEnterKeyup = output<Value>();
  readonly onEscapeKeyup = output();
  readonly onFocus = output();
}
