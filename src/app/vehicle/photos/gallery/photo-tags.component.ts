import { Component, OnInit, inject, input, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { logError } from '@app/core/session/http/errors';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { PhotoTag } from '@app/vehicle/record/api/photo-gallery.service';
import type { Photo } from '@app/vehicle/record/model/photo';
import { injectPhotoService } from './inject-photo-service';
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

  protected readonly tags = signal<PhotoTag[]>([]);
  private readonly photoService = injectPhotoService(this.galleryType);
  private readonly notificationService = inject(NotificationService);

  ngOnInit(): void {
    this.takeUntilDestroyed(this.photoService()?.getTags()).subscribe({
      next: (tags) => this.tags.set(tags ?? []),
      error: logError,
    });
  }

  protected has({ tag_id }: PhotoTag): boolean {
    return !!this.photo()?.tags?.includes(tag_id);
  }

  protected toggle(tag: PhotoTag): void {
    const photo = this.photo();
    if (!photo || this.readOnly()) return;
    const wasSet = this.has(tag);
    set(photo, tag, !wasSet);
    this.photoService()
      ?.updatePhoto(photo)
      .subscribe({
        error: (error: unknown) => {
          logError(error);
          set(photo, tag, wasSet);
          this.redraw();
          this.notificationService.showError('photoChangeNotSaved');
        },
      });
  }
}

function set(photo: Photo, { tag_id }: PhotoTag, isSet: boolean): void {
  const others = (photo.tags ?? []).filter((id) => id !== tag_id);
  photo.tags = isSet ? [...others, tag_id] : others;
}
