import { Component, signal } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { AutocompleteMultiselectWithChipsComponent } from '@app/ui/forms/inputs/autocomplete-multiselect-with-chips.component';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { MultiSelectInputComponent } from '@app/ui/forms/inputs/multi-select-input.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

@Component({
  selector: 'autocomplete-demo',
  imports: [
    AutocompleteMultiselectWithChipsComponent,
    DemoCaseComponent,
    DemoGroupComponent,
    MultiSelectInputComponent,
  ],
  template: `
    <demo-group name="Email Field">
      <demo-case width="380px">
        <autocomplete-multiselect-with-chips
          isEmailField
          ariaLabel="common.email"
          [values]="emails"
          [choices]="emailChoices"
        />
      </demo-case>
    </demo-group>
    <demo-group name="Contact Group Field">
      <demo-case width="380px">
        <autocomplete-multiselect-with-chips
          ariaLabel="common.groupName"
          [values]="groupIds()"
          [choices]="groups"
          (onChange)="handleSelectedGroups($event)"
        />
      </demo-case>
    </demo-group>
    <demo-group name="Contact Group Field">
      <demo-case width="380px">
        <multi-select-input
          aria-label="common.groupName"
          [value]="groupIds()"
          [choices]="groups"
          (onChange)="groupIds.set($event)"
        />
      </demo-case>
    </demo-group>
  `,
})
export default class AutocompleteDemoComponent {
  protected readonly emails = ['zoe.marsh@dealer.example', 'buying@lakeside.example'];
  protected readonly emailChoices: Choice[] = [
    { id: 'zoe.marsh@dealer.example', label: 'Zoe Marsh' },
    { id: 'priya.nair@dealer.example', label: 'Priya Nair' },
  ];
  protected readonly groups: Choice[] = ['One', 'Two', 'Three', 'Four'].map((label, index) => ({
    id: String(index + 1),
    label,
  }));
  /** Both group fields show it. */
  protected readonly groupIds = signal<ChoiceId[]>(['1']);

  protected handleSelectedGroups(chosen: readonly Choice[]): void {
    this.groupIds.set(chosen.map(({ id }) => String(id)));
  }
}
