/*
 * Feeds an avatar with a picture, a name and an email as the seed of its colour. ngOnInit decides
 * once whether to follow the session's user; if so, each user with a profile goes into a signal,
 * and person prefers that signal to the inputs. The size of the initials is derived from the
 * diameter unless a font size is bound.
 */
import { Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { digitsOnly } from '@app/core/utils/texts';
import { flag } from '../input-transforms';
import { AvatarComponent } from './avatar.component';

type Optional = string | null | undefined;
type Person = { image: Optional; name: Optional; email: Optional };

const INITIAL_TO_DIAMETER = 1.666;

/** A given person or, when none is given, the logged-in user. Null counts as given. */
@Component({
  selector: 'user-thumbnail',
  imports: [AvatarComponent],
  template: `
    <avatar
      [imgUrl]="person().image"
      [name]="person().name"
      [colorSeed]="person().email"
      [large]="large()"
      [extralarge]="extralarge()"
      [diameter]="diameter()"
      [fontSize]="initialSize()"
      [textualDivPaddingBottom]="textualDivPaddingBottom()"
      [showEmptyCircleIfNoTextOrPhoto]="showEmptyCircleIfNoTextOrPhoto()"
    />
  `,
  styles: `
    :host {
      display: inline-block;
      cursor: pointer;
    }
  `,
})
export class UserThumbnailComponent extends BaseComponent implements OnInit {
  readonly image = input<string | null>();
  readonly name = input<string | null>();
  readonly email = input<string | null>();
  readonly diameter = input<string | null>();
  readonly fontSize = input<string | null>();
  readonly textualDivPaddingBottom = input<string | null>();
  readonly large = input(false, { transform: flag });
  readonly extralarge = input(false, { transform: flag });
  readonly showEmptyCircleIfNoTextOrPhoto = input(false, { transform: flag });

  private readonly vexaService = inject(VexaService);
  private readonly user = signal<Person | null>(null);

  protected readonly person = computed<Person>(
    () => this.user() ?? { image: this.image(), name: this.name(), email: this.email() },
  );

  /**
   * A bound fontSize wins, and without a diameter there is nothing to derive from. Otherwise the
   * digits are divided and rounded to one decimal: 32 / 1.666 is 19.207, which gives "19.2px".
   */
  protected readonly initialSize = computed(() => {
    const diameter = this.diameter();
    if (this.fontSize() || !diameter) return this.fontSize();
    const size = Number(digitsOnly(diameter)) / INITIAL_TO_DIAMETER;
    return `${Math.round(size * 10) / 10}px`;
  });

  /**
   * Inputs have no bound values yet in the constructor, so the choice waits until here. An email
   * alone doesn't count as a given person.
   */
  ngOnInit(): void {
    if (this.image() === undefined && this.name() === undefined) this.followUser();
  }

  private followUser(): void {
    this.takeUntilDestroyed(this.vexaService.user$).subscribe((user) => {
      // A user without a profile leaves the person shown so far in place.
      if (!user?.profile) return;
      const { profile_picture_url: image, contact_name: name } = user.profile;
      this.user.set({ image, name, email: user.email });
    });
  }
}
