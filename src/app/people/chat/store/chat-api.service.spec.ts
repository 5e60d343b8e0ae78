/*
 * Checks how the chat API turns answers of the back ends into channels and errors, using the HTTP
 * mock of the appraisal test bed, where take picks out the expected request.
 */
import { TestBed } from '@angular/core/testing';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { ChatApiService } from './chat-api.service';

function setUp() {
  const { take } = setUpAppraisal();
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  return { take, api: TestBed.inject(ChatApiService) };
}

it('says why the user gets no token', async () => {
  const { api, take } = setUp();
  const token = api.getTwilioToken();
  take('GET', 'api/auth/twilio/').flush(
    { error_code: 'chat_disabled' },
    { status: 403, statusText: 'Forbidden' },
  );
  await expect(token).rejects.toMatchObject({
    frontendCode: 'fe.GTT',
    backendCode: 'chat_disabled',
  });
});

it('takes a refusal that comes as a good answer for a failure', async () => {
  const { api, take } = setUp();
  // The space and the slash have to be encoded, or the slash would split the code into two path
  // segments.
  const started = api.createTolvanTokenByOfferCode('Q 1/2');
  const data = { status_code: 'chat.user_not_at_appraisals_dealership' };
  take('POST', 'chat/initiate/Q%201%2F2').flush({ status: 1, data });
  await expect(started).rejects.toMatchObject({
    frontendCode: 'fe.CTBOC',
    backendCode: 'chat.error.UserNotAtAppraisalDealership',
  });
});

it('trusts the list more than the record on what is archived', async () => {
  const { api, take } = setUp();
  const channels = api.fetchArchivedChannels();
  // The record says false on purpose: the endpoint it came from decides, so the channel still has
  // to come out as archived.
  take('GET', 'channel/archived/').flush([
    { sid: 'a', unique_name: 'a', is_archived_for_current_user: false },
  ]);
  expect((await channels)[0]?.isArchivedForCurrentUser).toBe(true);
});
