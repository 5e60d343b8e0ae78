/*
 * Checks that withPatterns reduces addresses anywhere in a nested report to patterns and passes
 * script names and numbers through.
 */
import { withPatterns } from './address-patterns';

it('leaves nothing in a report that opens an account, a report or a vehicle', () => {
  const report = {
    request: { url: 'https://app.test/auth/renew-password/42/topsecret?next=topsecret' },
    transaction: '/cr/view/topsecret',
    breadcrumbs: [
      { data: { from: '/appraisal/5007/report?token=topsecret', to: '/report/active' } },
    ],
    exception: {
      values: [{ stacktrace: { frames: [{ filename: 'https://app.test/main-A1.js' }] } }],
    },
    message: 'Refused: https://app.test/auth/signup/invitation/902/topsecret (403)',
    timestamp: 5,
  };
  const sent = withPatterns(report);
  expect(JSON.stringify(sent)).not.toContain('topsecret');
  // 5007 becomes ":id" while "report" stays as a plain word. "main-A1.js" would become ":id" too,
  // but nothing below "stacktrace" is touched.
  expect(sent).toMatchObject({
    request: { url: 'https://app.test/auth/renew-password/:id' },
    breadcrumbs: [{ data: { from: '/appraisal/:id/report', to: '/report/active' } }],
    exception: report.exception,
    timestamp: 5,
  });
});
