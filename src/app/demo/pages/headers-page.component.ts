/*
 * Lays out header rows, section headers, list items and the report buttons side by side, for
 * looking at their variants. The class is empty because the template holds fixed values and
 * handles no events. Cases with headers take the full viewport width, while the list items sit in
 * a narrow 280px column.
 */
import { Component } from '@angular/core';
import { IconButtonComponent } from '@app/ui/buttons/icon-button.component';
import { ListHeaderRowComponent } from '@app/ui/display/list-header-row.component';
import { ListItemComponent } from '@app/ui/display/list-item.component';
import { ReportMobilePrintButtonComponent } from '@app/ui/display/report-mobile-print-button.component';
import { SectionHeaderComponent } from '@app/ui/display/section-header.component';
import { ReportBackButtonComponent } from '@app/vehicle/frame/report-back-button.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

/**
 * An attribute without brackets hands over a string, and a bare one such as mobileRowOnly hands
 * over an empty string. That is why buttonHiddenDesktop is bound in brackets: written plainly, its
 * value would be the text "false", which is truthy. The two icon buttons in the first header row
 * are passed as its content, and the attributes on them belong to the buttons, not to the row. The
 * three list items differ in their flags, two with nextArrow and one with disabled, so both looks
 * can be compared at the same margin.
 */
@Component({
  imports: [
    DemoCaseComponent,
    DemoGroupComponent,
    IconButtonComponent,
    ListHeaderRowComponent,
    ListItemComponent,
    ReportBackButtonComponent,
    ReportMobilePrintButtonComponent,
    SectionHeaderComponent,
  ],
  template: `
    <demo-group name="list-header-row">
      <demo-case of="title, description" width="100vw">
        <list-header-row title="demo.label" description="demo.longText">
          <icon-button quickAccessFiltersContent text="demo.label" />
          <icon-button mobileRightContent icon="add" />
        </list-header-row>
      </demo-case>
      <demo-case of="buttonType BACK, buttonHiddenDesktop false, backgroundColor" width="100vw">
        <list-header-row
          title="demo.label"
          buttonType="BACK"
          backgroundColor="#E2EFF7"
          [buttonHiddenDesktop]="false"
        />
      </demo-case>
      <demo-case of="mobileRowOnly" width="100vw">
        <list-header-row title="demo.label" mobileRowOnly />
      </demo-case>
    </demo-group>

    <demo-group name="section-header">
      <demo-case of="title, description" width="100vw">
        <section-header title="demo.label" description="demo.longText" />
      </demo-case>
    </demo-group>

    <demo-group name="list-item">
      <demo-case width="280px">
        <list-item nextArrow marginLeft="12px">2024</list-item>
        <list-item nextArrow marginLeft="12px">2023</list-item>
        <list-item disabled marginLeft="12px">2022</list-item>
      </demo-case>
    </demo-group>

    <demo-group name="report-back-button">
      <demo-case><report-back-button text="ui.back" /></demo-case>
      <demo-case of="report-mobile-print-button"><report-mobile-print-button /></demo-case>
      <demo-case of="report-mobile-print-button spinner"
        ><report-mobile-print-button spinner
      /></demo-case>
    </demo-group>
  `,
})
export default class HeadersPageComponent {}
