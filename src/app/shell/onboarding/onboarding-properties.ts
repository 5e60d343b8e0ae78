/*
 * Flattens a user's profile, dealership and settings into one record for the tour client. Raw
 * codes travel beside readable text: user type and role come with a translated string, the
 * dealership's branding with a label, and the creation time in three forms. The rest includes
 * permission flags, some copied as the profile has them, others worked out here. Nothing is
 * cached, so a call reflects its arguments and the page at that moment.
 */
import { partnerTypeLabel } from '@app/core/common/branding';
import { Country } from '@app/core/common/country';
import { userRoleKey, userTypeKey } from '@app/core/common/roles';
import { environment } from '@app/core/platform/environment';
import type { VexaUser } from '@app/core/session/model/user';
import type { VexaService } from '@app/core/session/vexa/vexa.service';
import type { TranslationService } from '@app/core/translation/translation.service';
import { parseDate } from '@app/core/utils/dates';
import { format } from 'date-fns';

/**
 * Months count from zero here, so this is 8 July 2021 at local midnight.
 */
const CARFAX_CANADA_NOTICE_END = new Date(2021, 6, 8);

interface Context {
  vexaService: VexaService;
  translation: TranslationService;
  language: string;
  isPluginApp: boolean;
}

/** What the guided tours choose their audience by. */
export function onboardingProperties(user: VexaUser, context: Context): Record<string, unknown> {
  const { vexaService, translation, language, isPluginApp } = context;
  const { profile, created, username } = user;
  const { dealer } = profile;
  const createdAt = parseDate(created);
  // The spec's user, created '2024-03-05T10:00:00Z', gets created_at 1709632800000 and
  // created_string '03/05/2024'; without a creation date created_at is null.
  // show_carfax_usa_auth_change needs a dealership in the USA, a Carfax user id and permission,
  // and no connection yet.
  return {
    created,
    created_at: created ? Date.parse(created) : null,
    created_string: createdAt && format(createdAt, 'MM/dd/yyyy'),
    user_type: profile.user_type,
    user_type_string: translation.translate(userTypeKey(profile.user_type)),
    user_role: profile.user_role,
    user_role_string: translation.translate(userRoleKey(profile.user_role)),
    language,
    source_type: dealer.branding,
    partner_type: dealer.branding,
    partner_type_string: partnerTypeLabel(dealer.branding),
    country: dealer.country,
    username,
    dealerName: dealer.name,
    autocheck_allowed: profile.autocheck_allowed,
    carfax_allowed: profile.carfax_allowed,
    show_blackbook_valuation: profile.show_blackbook_valuation,
    show_kbb_valuation: profile.show_kbb_valuation,
    show_mmr_valuation: profile.show_mmr_valuation,
    enable_nada: profile.enable_nada,
    vauto_enabled: !!profile.send_to_vauto && !!dealer.is_allow_vauto,
    allow_carfax_lookup: vexaService.allowCarfaxLookup,
    carproof_allowed: vexaService.allowCarproofLookup,
    show_carfax_usa_auth_change:
      dealer.country === Country.USA &&
      !!profile.carfax_userid &&
      !!profile.carfax_allowed &&
      !profile.carfax_connected,
    carfax_ca_notification_expired: new Date() >= CARFAX_CANADA_NOTICE_END,
    extension_in_use: isPluginApp,
    extension_present: !!document.getElementById('brontExtensionPresent'),
    environment: environment.envName,
  };
}
