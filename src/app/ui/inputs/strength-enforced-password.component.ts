import { Component, computed, inject, input, output, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import type { PasswordRule } from '@app/core/session/vexa/vexa-records';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { EMPTY, Subject, catchError, defer, of, switchMap } from 'rxjs';
import { or } from '../input-transforms';
import {
  PasswordReport,
  PasswordTag,
  PasswordWithTagsComponent,
} from './password-with-tags.component';

/** A new password, checked against the back end's rules while it is typed. */
@Component({
  selector: 'strength-enforced-password',
  imports: [PasswordWithTagsComponent, TranslatePipe],
  template: `
    <password-with-tags
      [placeholder]="placeholder()"
      [label]="label()"
      [tags]="tags()"
      [tagLabel]="'passwordMust' | translate"
      (onChange)="check($event)"
    />
  `,
  styles: `
    :host {
      display: block;
      // Of two rules, as most have: what stands below stays in place when they arrive.
      --tags-height: 40px;
    }
  `,
})
export class StrengthEnforcedPasswordComponent extends BaseComponent {
  readonly placeholder = input('', { transform: or('') });
  readonly label = input('', { transform: or('') });

  /** Not valid as long as the back end hasn't judged the text. */
  readonly onChange = output<PasswordReport>();

  private readonly vexaService = inject(VexaService);
  private readonly translation = inject(TranslationService);
  private readonly texts$ = new Subject<string>();
  private readonly rules = signal<readonly PasswordRule[]>([]);
  private readonly brokenRules = signal<ReadonlySet<string> | null>(null);

  protected readonly tags = computed(() => this.rules().map((rule) => this.toTag(rule)));

  constructor() {
    super();
    this.loadRules();
    this.takeUntilDestroyed(
      this.texts$.pipe(switchMap((token) => this.validate(token))),
    ).subscribe();
  }

  protected check(token: string): void {
    // The former verdict was on another text: a form sent now would save that one.
    this.onChange.emit({ token, valid: false });
    this.texts$.next(token);
  }

  private async loadRules(): Promise<void> {
    try {
      this.rules.set(await this.vexaService.getPasswordComplexityTemplate());
    } catch {
      // The field works without the list of rules: the back end still judges each text.
    }
  }

  private validate(token: string) {
    return defer(async () => {
      const reply: unknown = await this.vexaService.validatPassword(token);
      return Array.isArray(reply) ? (reply as PasswordRule[]) : [];
    }).pipe(
      // Nobody could tell: the back end judges the text once it is sent.
      catchError(() => of(null)),
      switchMap((broken) => {
        this.brokenRules.set(broken && new Set(broken.map(({ name }) => name)));
        this.onChange.emit({ token, valid: !broken?.length });
        return EMPTY;
      }),
    );
  }

  private toTag({ name, length }: PasswordRule): PasswordTag {
    return {
      id: name,
      text: this.translation.translate(`pw-${name}`, { value: length }),
      valid: this.brokenRules()?.has(name) === false,
      icon: 'info',
      validIcon: 'check_circle',
    };
  }
}
