import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';
import { DockListComponent } from '../dock-list.component';

@Component({
  selector: 'vhr-dock-list',
  imports: [BrontIconComponent, DockListComponent, TranslatePipe],
  template: `
    <dock-list
      [class.bad]="isBad()"
      [title]="'badVhr' | translate"
      [adjustment]="isBad() ? state().adjustments.badVhr : 0"
      [expandable]="false"
    >
      @if (isBad()) {
        <bront-icon class="prefix" name="warning" [fontSizePx]="18" />
      }
    </dock-list>
  `,
  styles: `
    .prefix {
      height: 18px;
      color: var(--color-red);
    }
  `,
})
export class VhrDockListComponent {
  protected readonly state = inject(VehicleHistoryStateService).selectSignal((state) => state);
  protected readonly isBad = computed(() => this.state().values.badVhr === 1);
}
