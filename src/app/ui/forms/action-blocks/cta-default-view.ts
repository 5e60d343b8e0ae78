/** The way back to the landing view of the action column, whose area provides it. */
export abstract class CtaDefaultView {
  abstract goToDefaultView(): unknown;
}
