import { HeaderButtonType } from '@app/ui/display/header-button-type';

/** The panel that a narrow screen shows. Also the value of the `currentMobileView` query key. */
export const ContactBrowserViewType = { Browser: 'browser', Detail: 'detail' } as const;
export type ContactBrowserViewType =
  (typeof ContactBrowserViewType)[keyof typeof ContactBrowserViewType];

/** Base of the state records of pages with a contact browser. */
export class ContactBrowserPageState {}

/** The left button of the phone header: back from the detail, else the sidebar. */
export function getMobileButtonType(
  isHidden: boolean,
  view: ContactBrowserViewType | null | undefined,
): HeaderButtonType {
  if (isHidden) return HeaderButtonType.NONE;
  return view === ContactBrowserViewType.Detail ? HeaderButtonType.BACK : HeaderButtonType.MENU;
}
