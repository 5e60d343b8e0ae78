/**
 * What every user needs right after the login, behind one import(): fetched apart, these would come
 * in many small files that weigh more together.
 */
export { MyProfileDealerSelectComponent } from '@app/people/account/dealer-select/my-profile-dealer-select.component';
export { MyAccountStore } from '@app/people/account/store/my-account.store';
export { AddressBookRequestsService } from '@app/people/address-book/store/address-book-requests.service';
export { CorvaskPluginService } from '@app/vehicle/scanner/plugin.service';
export { afterLogin } from '@app/shell/app/after-login';
export { openNewDealership } from '@app/shell/app/dealer-switch';
export { LostRights } from '@app/shell/app/lost-rights';
export {
  startDealershipServices,
  startLoginServices,
  stopLoginServices,
} from '@app/shell/app/login-services';
export { signedInRoutes } from './signed-in.routes';
