/*
 * Wraps a text area and puts a chosen tag in at the caret. The button or a typed '{{' sets
 * isAsked, and once there are tags as well isPicking turns true; when the select then appears, an
 * effect opens and focuses it. New text is only emitted through onKeyup, because the value belongs
 * to the parent.
 */
import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  afterRenderEffect,
  computed,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { MatOption } from '@angular/material/core';
import { MatSelect } from '@angular/material/select';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { TextFieldBase } from '@app/ui/forms/inputs/text-field.base';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flagOr } from '@app/ui/input-transforms';
import { VdpTemplatesStore } from './vdp-templates.store';

/** A text area that offers the tags of a template: by its button, or when "{{" is typed. */
@Component({
  selector: 'vdp-template-editor',
  imports: [BrontIconComponent, MatOption, MatSelect, TextAreaComponent, TranslatePipe],
  templateUrl: './vdp-template-editor.component.html',
  styleUrl: './vdp-template-editor.component.scss',
})
export class VdpTemplateEditorComponent extends TextFieldBase<string> {
  readonly value = input<string | null>();
  readonly maxLength = input<number | null>(null);
  readonly greyOutWhenDisabled = input(true, { transform: flagOr(true) });

  readonly onBlur = output<string>();

  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly textArea = viewChild.required(TextAreaComponent);
  private readonly tagSelect = viewChild(MatSelect);
  private readonly selectElement = viewChild<unknown, ElementRef<HTMLElement>>(MatSelect, {
    read: ElementRef,
  });

  private readonly store = inject(VdpTemplatesStore);
  protected readonly variables = this.store.selectSignal(
    ({ templateVariables }) => templateVariables,
  );
  /**
   * May be true while the tags are still loading, so that the picker appears when they come.
   */
  private readonly isAsked = signal(false);
  /** An empty list would take the keys of whoever types and offer nothing. */
  protected readonly isPicking = computed(() => this.isAsked() && this.variables().length > 0);

  constructor() {
    super();
    // Runs again whenever the select comes or goes, and after rendering, since the select must be
    // in the document to be opened and focused.
    afterRenderEffect({ write: () => this.offerTags(this.tagSelect()) });
  }

  protected type(text: string): void {
    // Measured before the emit, which may change the value. Deleting from 'A {{m' back to 'A {{'
    // makes the text shorter, so the picker doesn't open again.
    const isLonger = text.length > (this.value() ?? '').length;
    this.onKeyup.emit(text);
    const caret = this.textArea().textAreaElement?.selectionStart;
    if (isLonger && text.slice(0, caret).endsWith('{{')) this.openPicker();
    else this.isAsked.set(false);
  }

  protected openPicker(): void {
    this.isAsked.set(true);
    if (!this.variables().length) void this.store.fetchTemplateVariables();
  }

  private offerTags(select?: MatSelect): void {
    if (!select) return;
    // Tags that come late don't take the focus from another field.
    const focused = document.activeElement;
    // The body has the focus when no field does, which counts as free. Withdrawing the request
    // also turns isPicking false.
    if (focused !== document.body && !this.host.contains(focused)) return this.isAsked.set(false);
    // Signals read while opening would otherwise become dependencies of the effect and could run
    // it again.
    untracked(() => select.open());
    this.selectElement()?.nativeElement.focus();
  }

  protected insertTag(key: string): void {
    const field = this.textArea().textAreaElement;
    if (!field) return;
    // The start of the selection: selected text is kept and follows the tag.
    const caret = field.selectionStart;
    const [before, after] = [field.value.slice(0, caret), field.value.slice(caret)];
    // With 'Hi {{' before the caret and the key 'make', the braces are reused and end is 'Hi
    // {{make}}', so the caret goes to 11.
    const start = before.endsWith('{{') ? before : `${before}{{`;
    const end = `${start}${key}}}`;
    this.onKeyup.emit(end + after);
    // Until the parent's new value is rendered the field holds the old text, and a position beyond
    // its length would be cut back.
    this.onNextRender(() => field.setSelectionRange(end.length, end.length));
  }

  protected closePicker(): void {
    this.isAsked.set(false);
    this.onNextRender(() => this.textArea().textAreaElement?.focus());
  }

  private onNextRender(action: () => void): void {
    // The injector is passed along because event handlers run outside an injection context, where
    // afterNextRender would throw without it.
    afterNextRender({ write: action }, { injector: this.injector });
  }
}
