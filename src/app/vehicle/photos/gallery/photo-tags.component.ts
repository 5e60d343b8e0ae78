/*
 * Shows a button for each tag the service knows and puts tags on the shown photo or takes them
 * off. Which buttons look pressed comes from the photo, overlaid by changes still being saved. A
 * click writes to that overlay, saves through the photo service and hands the stored photo to the
 * parent. The photo input itself is not altered, so the parent has to pass the stored photo back
 * in.
 */
import { Component, OnInit, inject, input, linkedSignal, output, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { logError } from '@app/core/session/http/errors';
import { textOfError } from '@app/core/session/http/outcome';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { PhotoTag } from '@app/vehicle/record/api/photo-gallery.service';
import type { OwnerId } from '@app/vehicle/record/api/photos-on-their-way';
import type { Photo } from '@app/vehicle/record/model/photo';
import { finalize } from 'rxjs';
import { injectPhotoService } from './inject-photo-service';
import type { PhotoEvent } from './photo-event';
import type { PhotoOwnerType } from './photo-owner-type';

/** What the shown photo shows. Each click is saved at once. */
@Component({
  selector: 'photo-tags',
  imports: [LabelPipe, TranslatePipe],
  template: `
    <span class="label">{{ 'tags' | label }}</span>
    @for (tag of tags(); track tag.tag_id) {
      <button
        type="button"
        [class.selected]="has(tag)"
        [class.disabled]="readOnly()"
        [disabled]="readOnly()"
        [attr.aria-pressed]="has(tag)"
        (click)="toggle(tag)"
      >
        {{ tag.name | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 4px;
      align-items: center;
    }

    .label {
      margin-right: 4px;
      font-weight: 500;
    }

    button {
      padding: 4px 8px;
      border: 1px solid var(--color-iron);
      border-radius: 12px;
      background: var(--color-white);
      font-size: var(--text-small);
      cursor: pointer;
    }

    @media (pointer: coarse) {
      :host {
        row-gap: var(--space-4);
      }
    }

    .selected {
      border-color: var(--color-blue);
      background: var(--color-blue);
      color: var(--color-white);
    }

    .disabled {
      cursor: default;
    }
  `,
})
export class PhotoTagsComponent extends BaseComponent implements OnInit {
  readonly photo = input<Photo | null>();
  readonly readOnly = input(false, { transform: flag });
  readonly galleryType = input<PhotoOwnerType | null>();
  readonly ownerId = input<OwnerId>();

  /** With the photo as it is stored now. */
  readonly onPhotoChanged = output<PhotoEvent>();

  /** Of the shown photo, by tag: shown as pressed until the back end has it. */
  private readonly underWay = linkedSignal<unknown, ReadonlyMap<PhotoTag['tag_id'], boolean>>({
    // Another imageid empties the map, so a pending tag of one photo does not show on the next; a
    // new object for the same photo keeps it.
    source: () => this.photo()?.imageid,
    computation: () => new Map(),
  });
  protected readonly tags = signal<PhotoTag[]>([]);
  private readonly photoService = injectPhotoService(this.galleryType);
  private readonly notificationService = inject(NotificationService);

  ngOnInit(): void {
    // Read once, so a later galleryType does not load tags again, though toggle asks for the
    // service at each click.
    this.takeUntilDestroyed(this.photoService()?.getTags()).subscribe({
      next: (tags) => this.tags.set(tags ?? []),
      error: logError,
    });
  }

  protected has({ tag_id }: PhotoTag): boolean {
    // A pending false, for a tag being taken off, must win over the stored tag, hence ?? and not
    // ||.
    return this.underWay().get(tag_id) ?? !!this.photo()?.tags?.includes(tag_id);
  }

  protected toggle({ tag_id }: PhotoTag): void {
    const photo = this.photo();
    const service = this.photoService();
    if (!photo || !service || this.readOnly()) return;
    const isSet = !this.has({ tag_id, name: '' });
    this.underWay.update((changes) => new Map(changes).set(tag_id, isSet));
    // Works on the photo it is handed, with isSet fixed at the click. Filtering before appending
    // keeps a tag from standing twice: for tag 5, [3, 5] becomes [3, 5] when set and [3] when not.
    const change = ({ tags = [] }: Photo) => {
      const others = tags.filter((id) => id !== tag_id);
      return { tags: isSet ? [...others, tag_id] : others };
    };
    // The subscription is not tied to the component, so leaving does not cancel a save. After a
    // failure, too, finalize drops the pending entry, and the button falls back to what the photo
    // says.
    service
      .updatePhoto(photo, change, this.ownerId())
      .pipe(finalize(() => this.settle(photo, tag_id, isSet)))
      .subscribe({
        next: (stored) => {
          // An output may not emit once its component is destroyed, and the answer can come later
          // than that.
          if (!this.destroyed$.closed) this.onPhotoChanged.emit({ photo: stored });
        },
        error: (error: unknown) => {
          logError(error);
          this.notificationService.showError(textOfError(error, 'photoChangeNotSaved'));
        },
      });
  }

  private settle({ imageid }: Photo, tag: PhotoTag['tag_id'], isSet: boolean): void {
    // After a quick on and off, the first save finds false where it had written true, and leaves
    // the entry to the second.
    if (this.photo()?.imageid !== imageid || this.underWay().get(tag) !== isSet) return;
    this.underWay.update((changes) => new Map([...changes].filter(([id]) => id !== tag)));
  }
}
