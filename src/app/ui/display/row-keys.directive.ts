import { Directive, ElementRef, inject, input } from '@angular/core';

const FIELDS = 'input, select, textarea';

/**
 * The keys of long lists: up and down lead from row to row, or from one box to the next. Tab leaves the
 * list after the present row, and comes back to it.
 *
 *     <div rowKeys=".row">…</div>
 */
@Directive({
  selector: '[rowKeys]',
  host: { '(keydown)': 'move($event)', '(focusin)': 'keepRow($event)' },
})
export class RowKeysDirective {
  /** What the rows match. */
  readonly rowKeys = input.required<string>();

  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private present: HTMLElement | null = null;

  private get rows(): HTMLElement[] {
    return [...this.list.querySelectorAll<HTMLElement>(this.rowKeys())];
  }

  protected move(event: KeyboardEvent): void {
    const control = event.target as HTMLElement;
    const row = control.closest<HTMLElement>(this.rowKeys());
    if (!row) return;
    if (event.key === 'Tab') return this.passOthers(control, row);
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (!step || event.defaultPrevented || control.matches(FIELDS)) return;
    const { rows } = this;
    const next = rows[rows.indexOf(row) + step];
    if (!next) return;
    event.preventDefault();
    (controlsOf(next)[controlsOf(row).indexOf(control)] ?? next).focus();
  }

  /** Where the browser looks for the next control, the other rows don't count. */
  private passOthers(control: HTMLElement, row: HTMLElement): void {
    const others = this.rows.filter((other) => other !== row);
    const free = () => others.forEach((other) => other.removeAttribute('inert'));
    others.forEach((other) => other.setAttribute('inert', ''));
    control.addEventListener('blur', free, { once: true });
    setTimeout(free);
  }

  protected keepRow({ target, relatedTarget }: FocusEvent): void {
    const control = target as HTMLElement;
    const row = control.closest<HTMLElement>(this.rowKeys());
    const present = this.present?.isConnected ? this.present : this.rows[0];
    if (!row || !present || row === present) return;
    const isFromOutside = !!relatedTarget && !this.list.contains(relatedTarget as Node);
    const isByTab = control !== row && control.matches(`:focus-visible:not(${FIELDS})`);
    if (isFromOutside && isByTab) return controlsOf(present)[0]?.focus();
    this.present = row;
    if (!row.hasAttribute('tabindex')) return;
    present.tabIndex = -1;
    row.tabIndex = 0;
  }
}

/** The row itself comes first where it takes the focus. */
function controlsOf(row: HTMLElement): HTMLElement[] {
  const controls = row.querySelectorAll<HTMLElement>('a, button, [tabindex]');
  return row.hasAttribute('tabindex') ? [row, ...controls] : [...controls];
}
