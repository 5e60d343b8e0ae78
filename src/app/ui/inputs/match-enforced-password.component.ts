/*
 * Compares a repeated password with the first one and reports the result. The typed text goes into
 * a signal, from which the validity and the single tag are computed, and an effect emits both text
 * and validity to the host.
 */
import {
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { or } from '../input-transforms';
import {
  PasswordReport,
  PasswordTag,
  PasswordWithTagsComponent,
} from './password-with-tags.component';

/** The second field of a new password: it must repeat the first. */
@Component({
  selector: 'match-enforced-password',
  imports: [PasswordWithTagsComponent, TranslatePipe],
  template: `
    <password-with-tags
      [placeholder]="placeholder()"
      [label]="label()"
      [tags]="tags()"
      [tagLabel]="'confirmPasswordMust' | translate"
      (onChange)="text.set($event)"
    />
  `,
  styles: ':host { display: block; }',
})
export class MatchEnforcedPasswordComponent {
  readonly match = input('', { transform: or('') });
  readonly placeholder = input('', { transform: or('') });
  readonly label = input('', { transform: or('') });

  /** Also reports when the first password changes. */
  readonly onChange = output<PasswordReport>();

  protected readonly text = signal('');
  /**
   * Two empty fields are equal but not valid, hence the first test.
   */
  private readonly isValid = computed(() => !!this.text() && this.text() === this.match());
  private readonly translation = inject(TranslationService);

  protected readonly tags = computed<PasswordTag[]>(() => [
    {
      id: 'match',
      text: this.translation.translate('pw-matching'),
      valid: this.isValid(),
      icon: 'info',
      validIcon: 'check_circle',
    },
  ]);

  constructor() {
    effect(() => {
      // Read only to be tracked: with an empty text isValid never reads it, and from one mismatch
      // to another isValid stays false, so the effect wouldn't run again.
      this.match();
      const report = { token: this.text(), valid: this.isValid() };
      // Signals read by the host's listener must not become triggers of this effect.
      untracked(() => this.onChange.emit(report));
    });
  }
}
