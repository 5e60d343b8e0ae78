/*
 * Takes people through password reset, sign-up, account upgrade and the checks that follow
 * sign-in, and looks at the page or address where they end up. The steps go through labels and
 * buttons as a person would. What the page can't show is read from the sandbox's world: the outbox
 * holds the links and codes of messages, the journal the requests that were sent. Tests that
 * provoke errors name them in expected.consoleErrors before the first step, and faults laid in the
 * world make a chosen answer go missing.
 */
import type { Page } from '@playwright/test';
import { people } from '../sandbox/seeds/people.ts';
import { beUser, expect, test } from './fixtures.ts';

// People come here by a link, in a browser that knows nobody.
test.use({ fresh: true });

const newPassword = 'fresh-start-1';

/**
 * Goes by the input type and not by labels, so it serves a form with a password and its repetition
 * whatever they are called. With a single password input, first and last are the same element,
 * which is filled twice with the same text.
 */
async function typePasswords(page: Page) {
  const fields = page.locator('input[type=password]');
  await fields.first().fill(newPassword);
  await fields.last().fill(newPassword);
}

test('a forgotten password is replaced through the link in the message', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/400/);
  await page.goto('/auth/reset-password');
  await page.getByLabel('Email Address').fill('sales');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByRole('alert')).toHaveText('Enter a valid email address.');
  await page.getByLabel('Email Address').fill('sales@quorvane.test');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('Please check your email')).toBeVisible();

  // The sandbox keeps the message in its outbox, and the link is taken from there. The
  // confirmation has to be seen first: before it the message may not exist yet.
  await page.goto(sandbox.world.outbox.last('sales@quorvane.test')?.link ?? '');
  await typePasswords(page);
  await page.getByRole('button', { name: 'Update' }).click();
  await page.getByRole('button', { name: 'Continue using Quorvane' }).click();
  await expect(page).toHaveURL(/report\/active/);
});

test('an invited person keeps what was typed when the back end refuses a field', async ({
  page,
  expected,
}) => {
  expected.consoleErrors.push(/400/);
  await page.goto('/auth/signup/invitation/902/dealership');
  // Emptied on purpose, to bring on the refusal below. The empty name doesn't hold the button
  // back: it is disabled until the passwords are typed, then takes the press.
  await page.getByLabel('First Name').fill('');
  await page.getByLabel('Mobile').fill('(614) 555-0133');
  const submit = page.getByRole('button', { name: 'Complete Registration' });
  await expect(submit).toBeDisabled();
  await typePasswords(page);
  await submit.click();
  // Asks more than toBeVisible would: a message that is scrolled out of sight fails here.
  await expect(page.getByText('This field is required.')).toBeInViewport();
  await expect(page.getByLabel('Mobile')).toHaveValue('(614) 555-0133');

  await page.getByLabel('First Name').fill('Sam');
  // The passwords are not typed again, so this succeeds only if the form has kept them along with
  // the mobile number.
  await submit.click();
  await page.getByRole('button', { name: 'Start using Quorvane' }).click();
  await expect(page).toHaveURL(/dashboard/);
});

test('an account of the former service is checked, then completed', async ({ page }) => {
  await page.goto('/auth/account-upgrade');
  await page.getByLabel('User ID').fill('lbrandt');
  await page.getByLabel('Account').fill('4410');
  await page.getByLabel('Password').fill('wrong');
  await page.getByRole('button', { name: 'Verify' }).click();
  await expect(page.getByRole('alert')).toHaveText('User ID, password and account do not match.');
  // User ID and account are not repeated: the refusal must leave them in the form.
  await page.getByLabel('Password').fill('old-secret');
  await page.getByRole('button', { name: 'Verify' }).click();
  await expect(page).toHaveURL('/auth/signup/tavren/903/moved');
  await expect(page.getByLabel('Email')).toBeEditable();
});

test('a new dealer who followed an invitation lands on the listing', async ({
  page,
  sandbox,
  expected,
}) => {
  // The listing of this invitation has ended.
  expected.consoleErrors.push(/404/);
  // The address travels as base64, whose +, / and = have a meaning of their own in a query. Here
  // the 13 characters of the address leave two = signs at the end, which encodeURIComponent turns
  // into %3D.
  const invite = encodeURIComponent(btoa('zoe@cars.test'));
  await page.goto(`/auth/signup/marketplace?invite=${invite}&appraisal=12&listing=34&request=7`);
  await expect(page.getByLabel('Email')).toHaveValue('zoe@cars.test');
  const texts = {
    'First Name': 'Zoe',
    'Last Name': 'Arden',
    Mobile: '+1 614 555 0102',
    'Dealership Name': 'Arden Cars',
    'Street Address': '1 Main Street',
    'ZIP or Postal Code': 'M5V 2T6',
    City: 'Toronto',
  };
  for (const [label, text] of Object.entries(texts)) await page.getByLabel(label).fill(text);
  await page.getByLabel('Job Title').selectOption('BDC Manager');
  // Only there the postal code is a right one.
  const country = page.getByLabel('Country');
  const refusal = page.getByText('Please enter a valid ZIP or postal code.');
  // The code M5V 2T6 is typed once and then judged anew with each change of country: taken for
  // Canada, refused for the US, and taken again before the form is sent.
  await country.selectOption('Canada');
  await expect(refusal).toBeHidden();
  await country.selectOption('US');
  await expect(refusal).toBeVisible();
  await country.selectOption('Canada');
  await page.getByLabel('State or Province').selectOption('Ontario');
  await typePasswords(page);
  await page.getByRole('button', { name: 'Complete Registration' }).click();
  // The numbers come from the link: appraisal=12 and listing=34 have moved into the path,
  // request=7 has stayed in the query.
  await expect(page).toHaveURL(/\/appraisal\/12\/marketplace\/34\?.*request=7/);
  const [signup] = sandbox.world.journal.requests('/api/signup/', 'POST');
  // The mobile number was typed as +1 614 555 0102 and goes out as ten digits, without country
  // code and blanks. The dealer gets the same number, and a contact name joined from first and
  // last name.
  expect(signup?.body).toMatchObject({
    contact_cellphone: '6145550102',
    dealer: { contact_cellphone: '6145550102', contact_name: 'Zoe Arden' },
  });
});

test('users are held back until their records are complete', async ({ page, sandbox }) => {
  await page.goto('/');
  await page.getByLabel('Email').fill('unnamed@quorvane.test');
  // Without exact, getByLabel takes any label that contains the word.
  await page.getByLabel('Password', { exact: true }).fill('test-drive');
  await page.getByRole('button', { name: 'Sign In' }).click();
  await expect(page).toHaveURL('/auth/signup/complete-information');
  await expect(page.getByRole('button', { name: 'Log Out' })).toHaveCount(1);
  await page.getByLabel('Last Name').fill('Hood');
  await page.getByLabel('Mobile').fill('6145550188');
  await page.getByRole('button', { name: 'Complete Registration' }).click();

  // The new number has to be verified in its turn.
  await expect(page).toHaveURL('/auth/signup/verify-cellphone');
  await page.getByRole('button', { name: 'Send' }).click();
  await page.getByLabel('Verification Code').fill('nothing');
  await page.getByRole('button', { name: 'Verify' }).click();
  await expect(page.getByText('This code was not accepted.')).toBeVisible();
  // The outbox is asked by the number as it was typed above. The code goes in as lower case, which
  // has to be accepted too, and the wrong try before it must not have used it up.
  const code = sandbox.world.outbox.last('6145550188')?.code ?? '';
  await page.getByLabel('Verification Code').fill(code.toLowerCase());
  await page.getByRole('button', { name: 'Verify' }).click();
  await expect(page).toHaveURL(/report\/active/);
});

test('a new dealership gives a phone number and a postal code that its contact page takes', async ({
  page,
}) => {
  await beUser(page, 'newdealer');
  await page.goto('/report/active');
  const save = page.getByRole('button', { name: 'Save' });
  // Mobile stands here twice, once for words and once for a number without area code: 555 0100 has
  // seven digits, 614 555 0100 has ten. It is put right before the ZIP has its turn, so that the
  // focus can move on to the ZIP.
  for (const [label, wrong, right] of [
    ['Mobile', 'call me any time', '614 555 0100'],
    ['Mobile', '555 0100', '614 555 0100'],
    ['ZIP', 'somewhere', '43215'],
  ] as const) {
    const field = page.getByLabel(label);
    await field.fill(wrong);
    await save.click();
    await expect(field).toBeFocused();
    await field.fill(right);
  }
  await page.getByLabel('Contact Name').fill('Ida Moss');
  await page.getByLabel('Address').fill('12 Harbor Street');
  await page.getByLabel('City').fill('Columbus');
  await save.click();
  await expect(page).toHaveURL('/auth/signup/verify-cellphone');
});

test('a cell phone counts however it was written when it was saved', async ({ page, sandbox }) => {
  // The number is written into the stored profile before the person signs in. If nobody had this
  // email, the assignment would go to the spare object and change nothing, and the test would fail
  // further down.
  const person = sandbox.world.use(people).find(({ email }) => email === 'unnamed@quorvane.test');
  Object.assign(person?.profile ?? {}, { contact_cellphone: '(614) 555-0177' });
  await beUser(page, 'unnamed');
  await page.goto('/');
  await page.getByLabel('Last Name').fill('Hood');
  await page.getByRole('button', { name: 'Complete Registration' }).click();
  // No mobile number was typed, so none has to be verified: the saved one counts in spite of its
  // brackets and dash. In the test before the last, a newly typed number leads to the verification
  // page instead.
  await expect(page).toHaveURL(/report\/active/);
});

test('an account is made, verified and given a new password though the answers get lost', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/status|ERR_/);
  // Loses the answer to one call of the given path, but not the work behind it: the code whose
  // answer is lost below is in the outbox all the same. It is called right before the press it is
  // meant for, and times: 1 lets a repeated call through.
  const lose = (path: string) =>
    sandbox.world.faults.add({ path: `/vexa/api/${path}/`, answer: 'lost', times: 1 });
  await page.goto('/auth/signup/invitation/902/dealership');
  await page.getByLabel('Mobile').fill('(614) 555-0133');
  await typePasswords(page);
  lose('signup');
  await page.getByRole('button', { name: 'Complete Registration' }).click();
  await expect(page.getByRole('button', { name: 'Start using Quorvane' })).toBeVisible();

  await page.goto('/');
  await page.getByLabel('Email').fill('unverified@quorvane.test');
  await page.getByLabel('Password', { exact: true }).fill('test-drive');
  await page.getByRole('button', { name: 'Sign In' }).click();
  lose('auth/cellphone/send_code');
  await page.getByRole('button', { name: 'Send' }).click();
  // With the answer lost, the page can't tell whether the code was sent, and words it as an "if".
  await expect(page.getByRole('status').first()).toContainText('If you get a code at (');
  // Takes the newest message of the whole outbox, as the test doesn't know this person's number.
  // Nothing else may send a message in between.
  const code = sandbox.world.outbox.all.at(-1)?.code ?? '';
  // The blank at the end, easily copied along with a code, must not spoil it.
  await page.getByLabel('Verification Code').fill(`${code} `);
  lose('auth/cellphone/verify');
  await page.getByRole('button', { name: 'Verify' }).click();
  await expect(page).toHaveURL(/dashboard|report/);

  await page.goto('/auth/logout');
  await page.getByText('Forgot your password?').click();
  await page.getByLabel('Email Address').fill('unverified@quorvane.test');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('Please check your email')).toBeVisible();
  await page.goto(sandbox.world.outbox.last('unverified@quorvane.test')?.link ?? '');
  await typePasswords(page);
  // Laid after the form is filled and just before the press. The page must still reach its closing
  // button.
  lose('password/renew');
  await page.getByRole('button', { name: 'Update' }).click();
  await page.getByRole('button', { name: 'Continue using Quorvane' }).click();
  await expect(page).toHaveURL(/dashboard|report/);
});
