/*
 * Shows one photo and saves the changes made to it here, its turns and its caption. Both go
 * through `save`, which hands the stored photo to the owner and leaves it to the owner to pass it
 * in again. Typed captions wait in a map by photo id, and `captioned` names the photo whose text
 * has yet to be sent. `saveCaption` sends it after a pause, and earlier when the photo changes,
 * the page's visibility changes, a deletion is asked for or the editor goes. Deleting and stepping
 * are only announced through outputs.
 */
import {
  Component,
  OnDestroy,
  OnInit,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { SidebarCalls } from '@app/core/navigation/sidebar-calls';
import { cssUrl } from '@app/core/platform/image-url';
import { logError } from '@app/core/session/http/errors';
import { textOfError } from '@app/core/session/http/outcome';
import { HAND_OVER } from '@app/core/state/user-scope';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { SwipeCode, SwipeDirective } from '@app/ui/gestures/swipe.directive';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { PhotoChange } from '@app/vehicle/record/api/photo-gallery.service';
import type { OwnerId } from '@app/vehicle/record/api/photos-on-their-way';
import type { Photo } from '@app/vehicle/record/model/photo';
import { finalize, fromEvent } from 'rxjs';
import { injectPhotoService } from './inject-photo-service';
import { describeImageType } from './photo-description';
import type { PhotoEvent } from './photo-event';
import type { PhotoOwnerType } from './photo-owner-type';
import { PhotoTagsComponent } from './photo-tags.component';

/**
 * Degrees as the back end takes them: turning left sends 90.
 */
type Turn = 90 | -90;

/**
 * Milliseconds since the last key, not since the first.
 */
const CAPTION_PAUSE = 1000;

/** One photo in large, with all that can be done to it. The owner moves, deletes and chooses covers. */
@Component({
  selector: 'photo-editor',
  imports: [
    BrontIconComponent,
    LoaderComponent,
    PhotoTagsComponent,
    SwipeDirective,
    TextInputComponent,
    TranslatePipe,
  ],
  templateUrl: './photo-editor.component.html',
  styleUrl: './photo-editor.component.scss',
  host: {
    '(document:visibilitychange)': 'saveCaption()',
    '(window:keyup.arrowleft)': 'step($event, onSelectPreviousPhoto)',
    '(window:keyup.arrowright)': 'step($event, onSelectNextPhoto)',
  },
})
export class PhotoEditorComponent extends BaseComponent implements OnInit, OnDestroy {
  /** A mere viewer gets an address. */
  readonly photo = input<Photo | string | null>();
  readonly readOnly = input(false, { transform: flag });
  /** Hides the caption as well. */
  readonly tagsHidden = input(false, { transform: flag });
  readonly fullscreenSelectEnabled = input(false, { transform: flag });
  readonly fullScreenOnInit = input(false, { transform: flag });
  readonly fullScreenLocked = input(false, { transform: flag });
  readonly previousButtonEnabled = input(false, { transform: flag });
  readonly nextButtonEnabled = input(false, { transform: flag });
  readonly galleryType = input<PhotoOwnerType | null>();
  /** The appraisal's id, or the VIN of an inventory vehicle. */
  readonly ownerId = input<OwnerId>();

  readonly onDeletePhoto = output<PhotoEvent>();
  readonly onCoverPhotoSet = output<PhotoEvent>();
  readonly onRotatePhoto = output<PhotoEvent>();
  /** With the photo as it is stored now. */
  readonly onPhotoChanged = output<PhotoEvent>();
  readonly onSelectNextPhoto = output();
  readonly onSelectPreviousPhoto = output();
  readonly onMainImageClicked = output();
  readonly onEnableFullScreenSelected = output();
  readonly onDisableFullscreenSelected = output();

  /**
   * Gets the signal and not its value, because inputs aren't set yet while the fields are
   * initialised. The service is read at each use and may be missing.
   */
  private readonly photoService = injectPhotoService(this.galleryType);
  private readonly sidebar = inject(SidebarCalls);
  private readonly notificationService = inject(NotificationService);
  private readonly translation = inject(TranslationService);

  protected readonly fullscreenMode = signal(false);
  protected readonly rotatingImage = signal(false);
  /**
   * Part of the picture's address. A new number makes the browser fetch the picture again.
   */
  private readonly cacheBuster = signal(randomNumber());

  /**
   * Null for a mere address and undefined without a photo. Whatever changes a photo starts from
   * here, so a viewer can't turn or caption anything.
   */
  protected readonly record = computed(() => {
    const photo = this.photo();
    return typeof photo === 'string' ? null : photo;
  });
  protected readonly picture = computed(() => {
    const photo = this.photo();
    const address = typeof photo === 'string' ? photo : photo?.org_img;
    return cssUrl(withQuery(address ?? '', this.cacheBuster()));
  });

  /** Whose caption waits for a pause in typing. */
  private captioned: Photo | null = null;
  private pause?: ReturnType<typeof setTimeout>;
  /** What was typed and isn't stored yet, by photo. */
  private readonly captions = signal<ReadonlyMap<Photo['imageid'], string>>(new Map());

  constructor() {
    super();
    closeOnEscape(() => this.leaveFullScreen(), this.fullscreenMode, this.fullscreenMode);
    this.takeUntilDestroyed(fromEvent(window, HAND_OVER)).subscribe(() => this.saveCaption());
    // What was typed belongs to the photo that is being left.
    effect(() => {
      // Read just to make the effect depend on it. `saveCaption` runs untracked because it reads
      // `captions`: as a dependency that would start the effect at each key and send the caption
      // without a pause.
      this.photo();
      untracked(() => this.saveCaption());
    });
  }

  ngOnInit(): void {
    if (this.fullScreenOnInit()) this.enterFullScreen();
  }

  /**
   * The request isn't tied to the life of the editor and may be answered after it. `save` then
   * skips the output.
   */
  override ngOnDestroy(): void {
    this.saveCaption();
    // Nobody else would bring back the sidebar that this editor has hidden.
    if (this.fullscreenMode()) this.sidebar.show();
    super.ngOnDestroy();
  }

  protected description(): string {
    // A key without a text is dropped before joining, so that no dash is left hanging at either
    // end.
    return describeImageType(this.record()?.imageType)
      .map((key) => this.translation.translate(key))
      .filter(Boolean)
      .join(' - ');
  }

  protected handleClick(): void {
    this.onMainImageClicked.emit();
    if (this.fullscreenSelectEnabled()) this.enterFullScreen();
  }

  protected handleSwipe(direction: SwipeCode): void {
    // Swiping left moves on, as when turning a page. A swipe respects the two button flags; the
    // arrow keys go through `step`, which doesn't ask for them.
    if (direction === SwipeCode.LEFT && this.nextButtonEnabled()) this.onSelectNextPhoto.emit();
    if (direction === SwipeCode.RIGHT && this.previousButtonEnabled()) {
      this.onSelectPreviousPhoto.emit();
    }
  }

  /** In a field the arrows move the cursor. */
  protected step({ target }: Event, direction: { emit(): void }): void {
    // `closest` also finds a field around the target, such as the select around an option. A
    // target that is no HTML element, the document for example, counts as not typing.
    const isTyping =
      target instanceof HTMLElement &&
      (target.isContentEditable || !!target.closest('input, textarea, select'));
    if (!isTyping) direction.emit();
  }

  protected leaveFullScreen(): void {
    this.fullscreenMode.set(false);
    this.sidebar.show();
    this.onDisableFullscreenSelected.emit();
  }

  protected rotate(angle: Turn): void {
    const photo = this.record();
    if (!photo) return;
    this.rotatingImage.set(true);
    this.save(photo, () => ({ angle }), {
      // Runs after `save` has emitted `onPhotoChanged`, so the owner has the stored photo before
      // it hears of the turn.
      next: (stored) => {
        // The turned picture may keep its address, and the browser would go on showing the old one
        // from its cache.
        this.cacheBuster.set(randomNumber());
        if (!this.destroyed$.closed) this.onRotatePhoto.emit({ photo: stored });
      },
      // Called from `finalize`, thus after a refusal as well as after success.
      complete: () => this.rotatingImage.set(false),
    });
  }

  /**
   * Typed text goes before the stored caption. An emptied field counts as typed: '' stays '' and
   * doesn't fall back to the old caption.
   */
  protected captionOf({ imageid, caption }: Photo): string {
    return this.captions().get(imageid) ?? caption ?? '';
  }

  protected typeCaption(text: string): void {
    const photo = this.record();
    // The same text again is no change: with "Dent" in the field, another event with "Dent"
    // doesn't start the pause anew.
    if (!photo || text === this.captionOf(photo)) return;
    // A new map each time, since a signal doesn't notice a change inside the old one.
    this.captions.update((captions) => new Map(captions).set(photo.imageid, text));
    // Keeps the photo itself, because `record` may already be the next one when the caption is
    // saved.
    this.captioned = photo;
    clearTimeout(this.pause);
    this.pause = setTimeout(() => this.saveCaption(), CAPTION_PAUSE);
  }

  /** What is typed and goes later would meet a photo that has gone. */
  protected deletePhoto(photo: Photo): void {
    this.saveCaption();
    this.onDeletePhoto.emit({ photo });
  }

  private enterFullScreen(): void {
    this.fullscreenMode.set(true);
    this.sidebar.hide();
    this.onEnableFullScreenSelected.emit();
  }

  /**
   * May be called at any time and as often as one likes. The timer and `captioned` are cleared
   * before sending, so a second call finds nothing to do. The check is for null and not for an
   * empty text, as '' has to be sent to remove a caption.
   */
  protected saveCaption(): void {
    clearTimeout(this.pause);
    const photo = this.captioned;
    this.captioned = null;
    const caption = photo && this.captions().get(photo.imageid);
    if (!photo || caption == null) return;
    this.save(photo, () => ({ caption }), { next: () => this.dropCaption(photo, caption) });
  }

  /** One that was refused stays in its field, and goes with the next key. */
  private dropCaption({ imageid }: Photo, stored: string): void {
    // The user has typed on while the request was under way. If "Dent" was stored and the map
    // holds "Dented", the entry must stay, as it still has to be saved.
    if (this.captions().get(imageid) !== stored) return;
    this.captions.update((captions) => new Map([...captions].filter(([id]) => id !== imageid)));
  }

  private save(
    photo: Photo,
    change: PhotoChange,
    then: { next(stored: Photo): void; complete?(): void },
  ): void {
    this.photoService()
      ?.updatePhoto(photo, change, this.ownerId())
      .pipe(finalize(() => then.complete?.()))
      .subscribe({
        next: (stored) => {
          // An output may not emit once its component is destroyed. The owner hears first, so it
          // can already hold the new caption when `dropCaption` removes the typed one.
          if (!this.destroyed$.closed) this.onPhotoChanged.emit({ photo: stored });
          then.next(stored);
        },
        error: (error: unknown) => {
          logError(error);
          this.notificationService.showError(textOfError(error, 'photoChangeNotSaved'));
        },
      });
  }
}

/**
 * Stands below the class that uses it, which works because fields are initialised only when an
 * editor is created, after the module has run.
 */
const randomNumber = () => Math.floor(Math.random() * 100_000_000);

function withQuery(address: string, query: number): string {
  // Data and blob addresses hold or name the picture itself, and a query would spoil them. An
  // empty address stays empty. Otherwise `/1` becomes `/1?123` and `/1?key=x` becomes
  // `/1?key=x&123`.
  if (!address || /^(data|blob):/.test(address)) return address;
  return `${address}${address.includes('?') ? '&' : '?'}${query}`;
}
