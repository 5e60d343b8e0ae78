/** Paths on the Vexa back end. The local back ends read them too, so this file imports nothing. */
export const VexaEndpoints = {
  Login: '/api/auth/login',
  SessionStatus: '/api/auth/session_status/',
  FirebaseToken: '/api/auth/firebase_token/',
  UpdateProfile: '/api/auth/update_profile/',
  SwitchDealer: '/api/auth/switch_dealer/',
  UpdateDealerProfile: '/api/auth/update_dealer_profile/',
  DisconnectCarfax: '/api/auth/disconnect_carfax/',
  DisconnectMonroney: '/api/auth/disconnect_monroney/',

  ProspectProfile: '/partner/prospect_profile',
  SignupProfile: '/api/signup/profile/',
  Signup: '/api/signup/',
  SignupRequest: '/api/signup/request/',
  RegisterTavrenAccount: '/api/signup/register_tavren/',

  RequestPasswordReset: '/api/password/reset/',
  RenewPassword: '/api/password/renew/',
  UpdatePassword: '/api/password/update/',
  ValidatePassword: '/api/password/validate/',
  PasswordComplexity: '/api/password/complexity/',

  SendCellphoneCode: '/api/auth/cellphone/send_code/',
  VerifyCellphone: '/api/auth/cellphone/verify/',

  Countries: '/api/helper/countries/',
  States: '/api/helper/states/',

  RegisterDevice: '/api/notifications/devices/',
  Notifications: '/api/notifications/',
  ReadNotifications: '/api/notifications/read/',
} as const;
