/*
 * Shows a bookmark button and creates the Material select only while it is wanted. A press makes
 * sure the tags are loaded, then renders the select, opens its panel and moves the focus there;
 * closing the panel removes the select again. A new selection is emitted but not applied here, so
 * the caller must hand it back as selectedTagNames.
 */
import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { MatOption } from '@angular/material/core';
import { MatSelect } from '@angular/material/select';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { or } from '@app/ui/input-transforms';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { difference } from 'lodash-es';
import { injectTags } from './inject-tags';
import { TagStore } from './tag.store';

/** A bookmark that opens the list of tags. */
@Component({
  selector: 'tags-multiselect',
  imports: [BrontIconComponent, MatOption, MatSelect, SimpleSpinnerComponent, TranslatePipe],
  template: `
    <bront-icon
      #bookmark
      name="bookmark"
      tooltip="tagSelect.tooltip"
      isClickable
      [fontSizePx]="15"
      [color]="BrontideColor.Black"
      (onClick)="openSelect()"
    />
    @if (isAwaited()) {
      <simple-spinner hasOverlay [diameter]="20" />
    }
    <!-- No stop of the Tab key: it goes as it closes, and would take the focus along. -->
    @if (isSelectShown()) {
      <mat-select
        multiple
        panelClass="tags-multiselect-panel"
        [tabIndex]="-1"
        [aria-label]="'tagSelect.tooltip' | translate"
        [value]="selectedTagNames()"
        (selectionChange)="handleChoice($event.value)"
        (closed)="hideSelect()"
      >
        @for (choice of tags().choices; track choice.id) {
          <mat-option [value]="choice.id">{{ choice.id }}</mat-option>
        }
      </mat-select>
    }
  `,
  styleUrl: './tags-multiselect.component.scss',
})
export class TagsMultiselectComponent {
  readonly selectedTagNames = input([], { transform: or<readonly string[]>([]) });

  readonly onChange = output<string[]>();

  private readonly injector = inject(Injector);
  private readonly tagStore = inject(TagStore);
  private readonly notificationService = inject(NotificationService);
  private readonly select = viewChild(MatSelect);
  private readonly bookmark = viewChild.required<unknown, ElementRef<HTMLElement>>('bookmark', {
    read: ElementRef,
  });

  protected readonly BrontideColor = BrontideColor;
  protected readonly tags = injectTags();
  protected readonly isSelectShown = signal(false);

  /** Pressed before there was anything to show. */
  protected readonly isAwaited = signal(false);

  protected async openSelect(): Promise<void> {
    // Further presses during a wait are ignored, so one load opens the select once.
    if (this.isAwaited()) return;
    // True only if there are no tags yet: the spinner shows for a load, not when the list is at
    // hand.
    this.isAwaited.set(!this.tags().choices.length);
    try {
      await this.tagStore.fetchTags();
    } catch {
      this.notificationService.showError('tags.loadFailed');
    }
    // An empty list can't open. Whoever has gone on to something else meanwhile is left alone there.
    const isWanted = !this.isAwaited() || this.bookmark().nativeElement.matches(':focus-within');
    // Reset only after isWanted has been worked out, since that reads it. A failed load gets here
    // too, so the spinner goes and the bookmark can be pressed again.
    this.isAwaited.set(false);
    if (!isWanted || !this.tags().choices.length) return;
    this.isSelectShown.set(true);
    // The select exists only once the template has been rendered with isSelectShown true; before
    // that the view query gives undefined. The injector is passed because the code after an await
    // runs outside an injection context.
    afterNextRender(
      () => {
        this.select()?.open();
        this.select()?.focus();
      },
      { injector: this.injector },
    );
  }

  /** Tags that the dealership no longer has can't be chosen: they stay. */
  protected handleChoice(names: string[]): void {
    const offered = this.tags().choices.map(({ id }) => id);
    // With Offsite and Favorite on offer, ['own'] selected and ['Favorite'] chosen, this emits
    // ['Favorite', 'own']. Without 'own' the change would count as taking that tag away.
    this.onChange.emit([...names, ...difference(this.selectedTagNames(), offered)]);
  }

  protected hideSelect(): void {
    this.isSelectShown.set(false);
    // The select that held the focus is about to be removed, so the focus goes back to the button
    // inside the bookmark.
    this.bookmark().nativeElement.querySelector<HTMLElement>('[role=button]')?.focus();
  }
}
