/** The sections of the reports, each with its reports. The first report opens with the section. */
const tab = (title: string, route: string) => ({ id: `/reports/${route}`, label: title });

/**
 * The order here is the order on the screen. Each id becomes a full path, as
 * 'leads/top-performers' becomes '/reports/leads/top-performers', which the header compares with
 * the start of the address. The first match wins, so within a section no id should begin with an
 * earlier one.
 */
export const ReportSections = {
  admin: {
    label: 'admin',
    tabs: [
      tab('dealerApiUsage', 'admin/dealer-api-usage'),
      tab('dealershipPerformanceReport', 'admin/dealership-performance'),
      tab('usersActivityReport', 'admin/user-activity'),
      tab('offerPerformanceReport', 'admin/offer-performance'),
    ],
  },
  valuations: {
    label: 'valuation',
    tabs: [
      tab('valuationHistory', 'valuations/history'),
      tab('mvdaReport', 'valuations/mvda'),
      tab('topUsers', 'valuations/top-users'),
      tab('valuationsByMake', 'valuations/valuations-by-make'),
    ],
  },
  leads: {
    label: 'prospects',
    tabs: [
      tab('topPerformers', 'leads/top-performers'),
      tab('pendingCloses', 'leads/pending-closes'),
      tab('replacementVehicleSummary', 'leads/replacement-vehicle-summary'),
    ],
  },
  appraisals: {
    label: 'appraisals',
    tabs: [
      tab('topPerformers', 'appraisals/top-performers'),
      tab('pendingCloses', 'appraisals/pending-closes'),
    ],
  },
};
/**
 * Follows the keys above, so a new section is at once a valid value for a report definition.
 */
export type ReportSection = keyof typeof ReportSections;
