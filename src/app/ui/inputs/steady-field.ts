import { DOCUMENT, ElementRef, effect, inject } from '@angular/core';

/**
 * Keeps a text field at the given text, but never changes it under somebody's hands: a value that
 * arrives while the field has focus shows when it is left, unless more was typed since.
 */
export function showSteadily(text: () => string): void {
  const field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  const document = inject(DOCUMENT);
  let late: string | null = null;

  effect(() => {
    const next = text();
    if (document.activeElement === field) late = next;
    else field.value = next;
  });
  field.addEventListener('input', () => (late = null));
  field.addEventListener('blur', () => {
    if (late !== null) field.value = late;
    late = null;
  });
}
