/*
 * Chooses between a picture and a coloured initial. The address passes through a check and a
 * memory of the one that failed; the initial and the colour's seed are linked signals that hold on
 * to earlier values when the name changes or goes away. The seed is turned into a number, and that
 * into a place in the colour list.
 */
import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { isInvalidImageUrl } from '@app/core/platform/image-url';
import { flag } from '../input-transforms';

const DISABLED = 'disabled-gray';

/** A person as a round picture, or as an initial on a disc whose colour follows from a text. */
@Component({
  selector: 'avatar',
  templateUrl: './avatar.component.html',
  styleUrl: './avatar.component.scss',
  host: { '[class.large]': 'large()', '[class.extralarge]': 'extralarge()' },
})
export class AvatarComponent {
  readonly imgUrl = input<string | null>();
  readonly name = input<string | null>();
  readonly colorSeed = input<string | null>();
  readonly disabled = input(false, { transform: flag });
  readonly diameter = input<string | null>();
  readonly fontSize = input<string | null>();
  readonly textualDivPaddingBottom = input<string | null>();
  readonly large = input(false, { transform: flag });
  readonly extralarge = input(false, { transform: flag });
  readonly showEmptyCircleIfNoTextOrPhoto = input(false, { transform: flag });

  /**
   * The order matters: a colour is picked by index, so moving, adding or removing an entry
   * recolours people.
   */
  readonly colorMap = [
    'sortofgreen',
    'veryred',
    'veryblue',
    'blue',
    'gold',
    'sortofblue',
    'purple',
    'sortofpink',
    'violet',
    'green',
    'lessred',
    'brown',
  ];

  /**
   * Holds the address that failed rather than a flag, so a different address gets its own try.
   */
  private readonly brokenUrl = signal<string | null>(null);

  protected readonly picture = computed(() => {
    const url = this.imgUrl();
    return !url || isInvalidImageUrl(url) || url === this.brokenUrl() ? null : url;
  });

  protected readonly initial = linkedSignal<string | null | undefined, string>({
    source: this.name,
    // A name that becomes empty leaves the last initial standing; before any name it is an empty
    // text.
    computation: (name, previous) => (name ? firstLetter(name) : (previous?.value ?? '')),
  });

  /** Once taken from a name it stays, so that a person who is renamed keeps the colour. */
  private readonly seed = linkedSignal<string, string>({
    // While disabled, the name isn't offered as a seed, so it can't fix the colour before the
    // avatar is enabled.
    source: () => this.colorSeed() || (this.disabled() ? '' : this.name()) || '',
    // An explicit seed wins over the kept one, and is itself kept if it is later taken away.
    computation: (given, previous) => this.colorSeed() || previous?.value || given,
  });

  protected readonly backgroundClass = computed(() =>
    this.name() && !this.disabled()
      ? this.colorMap[this.getPosition(this.seed()) % this.colorMap.length]
      : DISABLED,
  );

  /** The sum of the letters' places in the alphabet. */
  getPosition(seed: string): number {
    // Digits, blanks and accented letters add nothing, and a seed without letters gives 0, the
    // first colour. "Bea" gives 2 + 5 + 1 = 8, and 8 % 12 picks "violet".
    return [...seed.toUpperCase()]
      .filter((letter) => letter >= 'A' && letter <= 'Z')
      .reduce((sum, letter) => sum + letter.charCodeAt(0) - 64, 0);
  }

  protected dropPicture(): void {
    this.brokenUrl.set(this.imgUrl() ?? null);
  }
}

function firstLetter(name: string): string {
  // Spreading splits by code point, so a character made of two UTF-16 units stays whole. A name of
  // blanks alone gives an empty text.
  return [...name.replaceAll(' ', '')][0]?.toUpperCase() ?? '';
}
