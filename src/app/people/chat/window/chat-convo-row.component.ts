/*
 * Draws one conversation as a row named after its people, for choosing among several about the
 * same vehicle. The name is computed from the channel's users and the signed-in user's profile.
 * The row handles no click itself; the surrounding button in the choice does.
 */
import { Component, computed, inject, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { MobileRowShellComponent } from '@app/ui/grid/view/tiles/mobile-row-shell.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconStyle } from '@app/ui/icons/icon-style';
import { UserThumbnailComponent } from '@app/ui/icons/user-thumbnail.component';
import { TimeAgoPipe } from '../channel/time-ago.pipe';
import type { EnrichedChannel } from '../store/enriched-channel';
import { UnreadCountIndicatorComponent } from './unread-count-indicator.component';

/** One of several conversations about a vehicle, by the people in it. */
@Component({
  selector: 'chat-convo-row',
  imports: [
    BrontIconComponent,
    MobileRowShellComponent,
    TimeAgoPipe,
    TranslatePipe,
    UnreadCountIndicatorComponent,
    UserThumbnailComponent,
  ],
  templateUrl: './chat-convo-row.component.html',
  styleUrl: './chat-convo-row.component.scss',
})
export class ChatConvoRowComponent {
  readonly channel = input.required<EnrichedChannel>();

  private readonly vexaService = inject(VexaService);

  protected readonly usersDisplay = computed(() => this.getUsersDisplay());
  protected readonly peopleIcon: IconStyle = {
    iconName: 'people',
    fontSize: 32,
    color: BrontideColor.White,
    backgroundColor: BrontideColor.Malibu,
    isCircle: true,
    circleDiameter: '48px',
  };

  /**
   * More than two users give the ready-made count text. With two, the one whose name differs from
   * the signed-in user's is shown: for Ann, the pair Ann and Bob reads 'Bob'. A single user is
   * shown even if it is the signed-in one, and an empty list gives undefined.
   */
  private getUsersDisplay() {
    const { users, userCountDisplay } = this.channel();
    if (users.length > 2) return userCountDisplay;
    const ownName = this.vexaService.currentUser()?.profile.contact_name;
    // People are told apart by name, not by id. If both names equal the own one, nothing is found
    // and the first user is shown.
    const other = users.find(({ friendlyName }) => friendlyName !== ownName);
    return (users.length === 2 && other ? other : users[0])?.friendlyName;
  }
}
