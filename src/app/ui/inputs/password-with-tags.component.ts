/*
 * Shows a field for a new password with its rules listed below. It judges nothing itself: each
 * input event passes the text to the parent, which answers by handing in tags with their valid
 * flags changed. The rules are tied to the field by id, so that screen readers can read them out
 * with it.
 */
import { Component, input, output } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { BrontIconComponent } from '../icons/bront-icon.component';
import type { IconName } from '../icons/icon-names';
import { or } from '../input-transforms';

/** One rule that the password must meet. */
export interface PasswordTag {
  /**
   * Identifies the rule's element between renderings, so it must be unique within the list and
   * stay the same when valid changes.
   */
  id: string;
  text: string;
  valid?: boolean;
  icon?: IconName;
  validIcon?: IconName;
}

/**
 * For components that judge the password; the one below emits the bare text.
 */
export interface PasswordReport {
  token: string;
  valid: boolean;
}

/**
 * Shared by all instances on the page, so that no two rule lists get the same id.
 */
let fields = 0;

@Component({
  selector: 'password-with-tags',
  imports: [BrontIconComponent],
  template: `
    <input
      #field
      type="password"
      name="new-password"
      autocomplete="new-password"
      [placeholder]="placeholder()"
      [attr.aria-label]="label() || placeholder() || null"
      [attr.aria-describedby]="rulesId"
      (input)="onChange.emit(field.value)"
    />
    <section [id]="rulesId">
      @if (tagLabel()) {
        <div class="tag-label">{{ tagLabel() }}</div>
      }
      <div class="tags">
        @for (tag of tags(); track tag.id) {
          <div class="tag" [class.valid]="tag.valid">
            <bront-icon
              [name]="iconOf(tag)"
              [fontSizePx]="16"
              [color]="tag.valid ? BrontideColor.Green : BrontideColor.Gray"
            />
            <span>{{ tag.text }}</span>
          </div>
        }
      </div>
    </section>
  `,
  styleUrl: './password-with-tags.component.scss',
})
export class PasswordWithTagsComponent {
  readonly placeholder = input('', { transform: or('') });
  /** The field's name where its label stands outside. */
  readonly label = input('', { transform: or('') });
  readonly tags = input([], { transform: or<readonly PasswordTag[]>([]) });
  readonly tagLabel = input('', { transform: or('') });

  readonly onChange = output<string>();

  protected readonly BrontideColor = BrontideColor;
  protected readonly rulesId = `password-rules-${++fields}`;

  /**
   * A validIcon counts only beside an icon: without one the answer is "check", met or not. A met
   * rule that has just an icon keeps it.
   */
  protected iconOf({ icon, validIcon, valid }: PasswordTag): IconName {
    if (!icon) return 'check';
    return (valid && validIcon) || icon;
  }
}
