/*
 * Renders avatars, user thumbnails and sidebar profiles side by side, with one demo case for each
 * set of inputs. Everything is inline: the template loops over the sample names and passes the
 * sample profile on, and nothing changes after the page is made.
 */
import { Component } from '@angular/core';
import { CtaSidebarProfileComponent } from '@app/ui/dialogs/cta-sidebar-profile.component';
import { AvatarComponent } from '@app/ui/icons/avatar.component';
import { UserThumbnailComponent } from '@app/ui/icons/user-thumbnail.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

/**
 * Bare attributes such as large or showFlowIcon hand the input text and not the boolean true, so
 * those inputs must accept text and convert it. The second profile case passes an object with the
 * person alone, which shows the component without a dealership.
 */
@Component({
  imports: [
    AvatarComponent,
    CtaSidebarProfileComponent,
    DemoCaseComponent,
    DemoGroupComponent,
    UserThumbnailComponent,
  ],
  template: `
    <demo-group name="avatar">
      @for (name of names; track name) {
        <demo-case [of]="name"><avatar [name]="name" /></demo-case>
      }
      <demo-case of="imgUrl"><avatar imgUrl="assets/images/add_user.svg" name="Ann" /></demo-case>
      <demo-case of="disabled"><avatar name="Ann" disabled /></demo-case>
      <demo-case of="diameter, fontSize"
        ><avatar name="Ann" diameter="48px" fontSize="28px"
      /></demo-case>
      <demo-case of="large"><avatar name="Ann" large /></demo-case>
      <demo-case of="extralarge"><avatar name="Ann" extralarge /></demo-case>
      <demo-case of="showEmptyCircleIfNoTextOrPhoto"
        ><avatar showEmptyCircleIfNoTextOrPhoto
      /></demo-case>
    </demo-group>

    <demo-group name="user-thumbnail">
      <demo-case of="(the logged-in user)"
        ><user-thumbnail showEmptyCircleIfNoTextOrPhoto
      /></demo-case>
      <demo-case of="name, email, diameter">
        <user-thumbnail name="Zoe Marsh" email="zoe@dealer.example" diameter="48px" />
      </demo-case>
    </demo-group>

    <demo-group name="cta-sidebar-profile">
      <demo-case of="person, dealership" width="280px"
        ><cta-sidebar-profile [profile]="profile"
      /></demo-case>
      <demo-case of="showFlowIcon, hasPartialWidthBorder" width="280px">
        <cta-sidebar-profile
          showFlowIcon
          hasPartialWidthBorder
          [profile]="{ person: profile.person }"
        />
      </demo-case>
    </demo-group>
  `,
})
export default class PeoplePageComponent {
  /**
   * The template tracks the loop by name, so keep the names distinct. The last one starts with two
   * spaces and is in lower case, to show what the avatar makes of a name that is neither trimmed
   * nor capitalised.
   */
  protected readonly names = ['Ann', 'Zoe', 'Marc', 'Priya', '  luc'];
  /**
   * Both cta-sidebar-profile cases draw on this object: the first takes all of it, the second just
   * the person. The long email domain tries out how the text fits the 280px width of the case.
   * Domains ending in .example are reserved, so the addresses belong to nobody.
   */
  protected readonly profile = {
    person: {
      label: 'demo.label',
      name: 'Zoe Marsh',
      email: 'zoe.marsh@a-rather-long-dealer-name.example',
      phoneDisplay: '(555) 010-0199',
    },
    dealership: {
      label: 'demo.label',
      name: 'Lakeside Motors',
      phoneDisplay: '(555) 010-0100',
      addressStreet: '12 Shore Road',
      addressCityStateZip: 'Springfield, IL 62701',
    },
  };
}
