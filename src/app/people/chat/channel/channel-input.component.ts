import {
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  afterRenderEffect,
  computed,
  inject,
  input,
  model,
  output,
  viewChild,
} from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { getIosVersion } from '@app/core/platform/device-tests';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';

const ENTER = 'Enter';
/** Its keyboard stays over the page until the field loses the focus. */
const IOS_WITH_STICKY_KEYBOARD = 13;

/** The field for a reply: Enter sends, Enter with Shift begins a line. */
@Component({
  selector: 'channel-input',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <textarea
      #area
      rows="1"
      data-qa="chat-input"
      [placeholder]="'chat.channelInput.placeholder' | translate"
      [attr.aria-label]="'chat.channelInput.placeholder' | translate"
      (input)="text.set(area.value); typing.emit()"
      (keydown)="handleKeydown($event)"
    ></textarea>
    <bront-icon
      name="send"
      label="chat.channelInput.send"
      data-qa="chat-send"
      isClickable
      [fontSizePx]="22"
      [color]="BrontideColor.Blue"
      [disabled]="disabled() || isBlank()"
      (onClick)="submit()"
    />
  `,
  styleUrl: './channel-input.component.scss',
})
export class ChannelInputComponent {
  /** Nothing can be sent for now, but typed all the same. */
  readonly disabled = input(false, { transform: flag });

  readonly text = model('');

  readonly textSubmitted = output<string>();
  readonly typing = output();

  protected readonly BrontideColor = BrontideColor;
  protected readonly isBlank = computed(() => !this.text().trim());

  private readonly area = viewChild.required<ElementRef<HTMLTextAreaElement>>('area');
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    afterNextRender({ write: () => (this.area().nativeElement.value = this.text()) });
    afterRenderEffect(() => {
      this.text();
      this.fitHeight();
    });
  }

  /** Gives back what couldn't be sent, before what has been typed since, unless the user has left. */
  restore(text: string): boolean {
    if (this.destroyRef.destroyed) return false;
    const typed = this.text();
    this.setText(typed ? `${text}\n${typed}` : text);
    return true;
  }

  protected handleKeydown(event: KeyboardEvent): void {
    // Enter also ends the choice of a character in some languages.
    if (event.key !== ENTER || event.isComposing || hasModifier(event)) return;
    event.preventDefault();
    if (event.repeat) return;
    this.submit();
    if (getIosVersion() === IOS_WITH_STICKY_KEYBOARD) this.area().nativeElement.blur();
  }

  protected submit(): void {
    if (this.disabled() || this.isBlank()) return;
    const text = this.text();
    this.textSubmitted.emit(text);
    this.setText('');
  }

  /** At once: a binding would miss a text that is typed and sent between two redraws. */
  private setText(text: string): void {
    this.text.set(text);
    this.area().nativeElement.value = text;
  }

  private fitHeight(): void {
    const area = this.area().nativeElement;
    area.style.height = '0';
    area.style.height = `${area.scrollHeight + 2}px`;
  }
}

const hasModifier = ({ shiftKey, ctrlKey, altKey, metaKey }: KeyboardEvent): boolean =>
  shiftKey || ctrlKey || altKey || metaKey;
