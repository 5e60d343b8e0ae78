/** What holds for all automated buying of the dealership. */
export interface GlobalRulesFormValue {
  /**
   * The types don't tie a switch to its number: the number can be null while the switch is on.
   */
  maximum_monthly_offers_enabled: boolean;
  maximum_monthly_offers: number | null;
  maximum_monthly_spend_enabled: boolean;
  maximum_monthly_spend: number | null;
  dsa_match_ma_rules_only: boolean;
}

export interface GlobalRulesSettings extends GlobalRulesFormValue {
  id: number;
}

export const GlobalRulesFormValue = {
  // Copies field by field instead of spreading, which keeps the record's id out of the form's
  // value. The return type demands each new setting here too.
  fromRecord(record: GlobalRulesSettings): GlobalRulesFormValue {
    return {
      maximum_monthly_offers_enabled: record.maximum_monthly_offers_enabled,
      maximum_monthly_offers: record.maximum_monthly_offers,
      maximum_monthly_spend_enabled: record.maximum_monthly_spend_enabled,
      maximum_monthly_spend: record.maximum_monthly_spend,
      dsa_match_ma_rules_only: record.dsa_match_ma_rules_only,
    };
  },
};
