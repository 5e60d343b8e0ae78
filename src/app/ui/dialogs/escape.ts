import { DOCUMENT, ElementRef, Injectable, effect, inject } from '@angular/core';
import { GuardsCheckStart, Router } from '@angular/router';

/** Upright or turned: a dialog leaves little of the page there. */
export const isPhone = () => matchMedia('(max-width: 767px), (max-height: 479px)').matches;
/** Dialogs of the overlay know the key by its number. */
const ESCAPE = { key: 'Escape', keyCode: 27 };

interface Layer {
  host: HTMLElement;
  close: () => void;
  coversPage: () => boolean;
}

/**
 * Closes by the Escape key what the host shows. Of several open things the key closes the newest one
 * alone, and none where a field or a list inside has used it (`preventDefault`). "Back" closes what
 * covers the page, on a phone also a dialog: nobody would see where it leads.
 *
 *     constructor() {
 *       closeOnEscape(() => this.isOpen.set(false), this.isOpen);
 *     }
 */
export function closeOnEscape(
  close: () => void,
  isOpen: () => boolean = () => true,
  coversPage: () => boolean = () => false,
): void {
  const layers = inject(EscapeLayers);
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  effect((onCleanup) => {
    if (isOpen()) onCleanup(layers.add({ host, close, coversPage }));
  });
}

@Injectable({ providedIn: 'root' })
class EscapeLayers {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private layers: Layer[] = [];

  constructor() {
    // Before any guard asks whether the page may be left.
    this.router.events.subscribe((event) => event instanceof GuardsCheckStart && this.holdBack());
  }

  /** Answers what takes the layer away. */
  add(layer: Layer): () => void {
    // Inside a dialog of the overlay the key has to be taken before that dialog closes by it.
    const overlay = layer.host.closest<HTMLElement>('.cdk-overlay-pane');
    const root = overlay ?? this.document;
    const listen = (event: Event) => this.handle(event as KeyboardEvent, layer, !!overlay);
    this.layers.push(layer);
    root.addEventListener('keydown', listen);
    return () => {
      this.layers = this.layers.filter((other) => other !== layer);
      root.removeEventListener('keydown', listen);
    };
  }

  private holdBack(): void {
    const navigation = this.router.currentNavigation();
    if (navigation?.trigger !== 'popstate') return;
    const isUnderDialog = this.isUnderDialog();
    const layer = this.layers.findLast(({ coversPage }) => coversPage());
    if (isUnderDialog ? !isPhone() : !layer) return;
    navigation.abort();
    if (isUnderDialog) this.document.body.dispatchEvent(new KeyboardEvent('keydown', ESCAPE));
    else layer?.close();
  }

  private handle(event: KeyboardEvent, layer: Layer, isInOverlay: boolean): void {
    if (event.key !== 'Escape' || event.defaultPrevented || this.layers.at(-1) !== layer) return;
    if (!isInOverlay && this.isUnderDialog()) return;
    event.preventDefault();
    event.stopPropagation();
    layer.close();
  }

  /** One that refuses the key still lies over the page, but under the notice of a lost connection. */
  private isUnderDialog(): boolean {
    const { document } = this;
    return !document.querySelector('dialog') && !!document.querySelector('mat-dialog-container');
  }
}
