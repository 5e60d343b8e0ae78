/*
 * Shows the title and text of a template for reading, with buttons that pass an action to the
 * store. An archived template can only be unarchived here, so it has to be brought back before the
 * edit button appears. A click passes the action without the template, which means that the store
 * decides which record is meant.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { GridActionId } from '@app/ui/forms/base/actions';
import type { VdpTemplate } from './vdp-template';
import { VdpTemplatesStore } from './vdp-templates.store';

@Component({
  selector: 'vdp-template-display',
  imports: [PillButtonComponent, TranslatePipe],
  template: `
    @if (vdpTemplate(); as shown) {
      <div class="buttons" data-qa="archive-edit-buttons">
        @if (shown.archived) {
          <pill-button
            label="common.unarchive"
            isBoxy
            minWidth="88px"
            height="26px"
            (onClick)="store.handleAction(actions.Unarchive)"
          />
        } @else {
          <pill-button
            label="common.archive"
            isBoxy
            minWidth="68px"
            height="26px"
            (onClick)="store.handleAction(actions.Archive)"
          />
          <pill-button
            label="common.edit"
            flavorKey="cancel"
            isBoxy
            minWidth="68px"
            height="26px"
            (onClick)="store.handleAction(actions.Edit)"
          />
        }
      </div>
      <h2>{{ 'common.title' | translate }}</h2>
      <p>{{ shown.title }}</p>
      <h2>{{ 'templateBuilder.vdp.editor.template.label' | translate }}</h2>
      <p>{{ shown.template }}</p>
    }
  `,
  styleUrl: '../../ui/records/record-detail.scss',
  styles: `
    :host {
      display: block;
      max-width: 720px;
    }

    .buttons {
      display: flex;
      gap: var(--space-2);
    }
  `,
})
export class VdpTemplateDisplayComponent {
  /**
   * With null or undefined nothing is drawn, neither the headings nor the buttons.
   */
  readonly vdpTemplate = input<VdpTemplate | null>();

  /**
   * The record it acts on should be the one passed to the input, since nothing here compares the
   * two.
   */
  protected readonly store = inject(VdpTemplatesStore);
  /**
   * A template reaches members of its class but not imports, so the action ids are offered as a
   * field.
   */
  protected readonly actions = GridActionId;
}
