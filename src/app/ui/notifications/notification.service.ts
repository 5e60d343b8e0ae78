/*
 * Creates toast components in code and puts them into a `notification-outlet` element. The typed
 * shortcuts add default options, the page variants also pick a target page, and both end in
 * `showMessage`, which builds the toast, removes an equal standing error, wires the callbacks,
 * starts the timer and places the toast. The two Corvask methods skip `showMessage` but share
 * `create` and `place`. A toast enters `shown` when placed and leaves it when destroyed; the
 * replacing of equal errors and the clearing at the end of a user scope both work through that
 * set.
 */
import {
  ApplicationRef,
  ComponentRef,
  DOCUMENT,
  EnvironmentInjector,
  Injectable,
  Type,
  createComponent,
  inject,
} from '@angular/core';
import { Translatable, TranslatableParams } from '@app/core/common/translatable';
import { UserScope } from '@app/core/state/user-scope';
import { TextInput, TranslationService } from '@app/core/translation/translation.service';
import { isEqualDeep } from '@app/core/utils/records';
import { assertRequired } from '@app/core/utils/values';
import { CorvaskErrorNotificationComponent } from './corvask-error-notification.component';
import { CorvaskMessageNotificationComponent } from './corvask-message-notification.component';
import { raise } from './notification-outlet.component';
import {
  NotificationClassName,
  NotificationHandle,
  NotificationInput,
  NotificationOptions,
  NotificationType,
} from './notification-types';
import { NotificationComponent } from './notification.component';

/**
 * In milliseconds: the default limit of the typed shortcuts and the fixed time of a Corvask
 * message.
 */
const TIMEOUT = 2500;
/** Milliseconds for a character, for whoever has to read more than a few words. */
const READING_PACE = 60;
/**
 * `closeOnceRead` listens for these on the document; the first one starts the countdown.
 */
const SIGNS_OF_USER = ['pointermove', 'pointerdown', 'keydown', 'wheel'];

/**
 * Merged in by `show` alone, so direct calls of `showMessage` don't get them.
 */
const DEFAULT_OPTIONS: NotificationOptions = {
  className: NotificationClassName.StandardAlert,
  timeoutInMs: TIMEOUT,
};

/**
 * Consulted when the options leave `showCloseButton` null or undefined; an explicit false hides
 * the button for these types too.
 */
const TYPES_WITH_CLOSE_BUTTON: readonly NotificationType[] = [
  NotificationType.ACTION_REQUIRED,
  NotificationType.ACTION_REQUIRED_ERROR,
];

/**
 * Tag names, handed to `querySelector` as they stand.
 */
type PageElement = 'appraisal' | 'inventory' | 'condition-report';

/** Short messages that close themselves: toasts in the page's first `notification-outlet`. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly application = inject(ApplicationRef);
  private readonly injector = inject(EnvironmentInjector);
  private readonly document = inject(DOCUMENT);
  private readonly translation = inject(TranslationService);
  /** What stands on the screen, or on a page that has gone. */
  private readonly shown = new Set<ComponentRef<unknown>>();

  constructor() {
    const userScope = inject(UserScope);
    // They tell of a user's work, and some wait for an answer. What has failed he reads in another
    // dealership, too.
    userScope.onEnd(() =>
      this.shown.forEach((toast) => {
        // While the scope is forgetting, plain errors go as well. `destroy` takes the toast out of
        // the set during the loop, which a `Set` allows.
        if (userScope.isForgetting || !isMereFailure(toast)) toast.destroy();
      }),
    );
  }

  showSuccess(text: TextInput, options: NotificationOptions = {}): NotificationHandle {
    return this.show(NotificationType.SUCCESS, text, options);
  }

  showError(text: TextInput, options: NotificationOptions = {}): NotificationHandle {
    return this.show(NotificationType.ERROR, text, options);
  }

  showWarning(text: TextInput, options: NotificationOptions = {}): NotificationHandle {
    return this.show(NotificationType.WARNING, text, options);
  }

  showActionRequiredError(text: TextInput, options: NotificationOptions = {}): NotificationHandle {
    return this.show(NotificationType.ACTION_REQUIRED_ERROR, text, options);
  }

  showActionRequiredErrorRedBg(
    text: TextInput,
    options: NotificationOptions = {},
  ): NotificationHandle {
    // The type is `ACTION_REQUIRED` here and `ACTION_REQUIRED_ERROR` in the method above; both get
    // a close button by default.
    return this.show(NotificationType.ACTION_REQUIRED, text, options);
  }

  readonly showSuccessMessageOnAppraisal = this.onPage('appraisal', NotificationType.SUCCESS);
  readonly showErrorMessageOnAppraisal = this.onPage('appraisal', NotificationType.ERROR);
  readonly showActionRequiredErrorMessageOnAppraisal = this.onPage(
    'appraisal',
    NotificationType.ACTION_REQUIRED_ERROR,
  );
  readonly showSuccessMessageOnInventory = this.onPage('inventory', NotificationType.SUCCESS);
  readonly showErrorMessageOnInventory = this.onPage('inventory', NotificationType.ERROR);
  readonly showErrorMessageOnCR = this.onPage('condition-report', NotificationType.ERROR);

  /** Without default options: no time limit and no class. */
  showFromInput(input: NotificationInput | null | undefined): NotificationHandle {
    assertRequired(input, 'notification input is required.');
    return this.showMessage(input.type, input.text, NotificationOptions.create(input.options));
  }

  /** Of a key, the text may come later. */
  showMessage(
    type: NotificationType,
    message: TextInput,
    options = NotificationOptions.create(),
  ): NotificationHandle {
    // `context` becomes `this` in `linkHandler` and `onClose`, so a method can be passed unbound.
    const { linkText, linkHandler, onClose, context, timeoutInMs } = options;
    const showCloseButton = options.showCloseButton ?? TYPES_WITH_CLOSE_BUTTON.includes(type);
    const componentRef = this.create(NotificationComponent, {
      type,
      message,
      showCloseButton,
      linkText,
      styles: options.styles,
      style: options.style,
      className: options.className,
      preformatted: options.preformatted,
      showIcon: options.showIcon ?? false,
      textAfterLink: options.textAfterLink,
    });
    // The same failure once more, as of a second try, takes the place of the first.
    this.shown.forEach((toast) => {
      // The new toast isn't in the set yet, so it can't remove itself. Only the old toast has to
      // be a plain error: a success with an equal message removes it too. The message inputs are
      // compared, not their translations.
      if (isMereFailure(toast) && isEqualDeep(toast.instance.message(), message)) toast.destroy();
    });
    const handle: NotificationHandle = { componentRef };
    if (showCloseButton) {
      handle.closeSubscriptionRef = componentRef.instance.onClose.subscribe(() => {
        // This only schedules the removal, so `onClose` runs while the toast still exists.
        this.closeNotification(handle);
        onClose?.call(context);
      });
    }
    if (linkText && linkHandler) {
      handle.actionSubscriptionRef = componentRef.instance.onLinkClick.subscribe((event) =>
        linkHandler.call(context, event),
      );
    }
    // A success counts down from now, the other types from the first sign of the user. A timeout
    // of 0, null or undefined starts no timer.
    if (timeoutInMs && type === NotificationType.SUCCESS) this.closeAfter(timeoutInMs, handle);
    else if (timeoutInMs) this.closeOnceRead(message, timeoutInMs, handle);
    this.place(componentRef, options.targetElement);
    return handle;
  }

  /** Stays until its close icon is used. */
  showCorvaskError({ category, message }: { category: string; message: string }) {
    const componentRef = this.create(CorvaskErrorNotificationComponent, {
      title: category,
      description: message,
    });
    const handle: NotificationHandle = { componentRef };
    componentRef.instance.onClose.subscribe(() => this.closeNotification(handle));
    this.place(componentRef);
    return handle;
  }

  showCorvaskMessage({ message }: { message: string }): NotificationHandle {
    const handle = { componentRef: this.create(CorvaskMessageNotificationComponent, { message }) };
    // Counts down at once, without waiting for a sign of the user.
    this.closeAfter(TIMEOUT, handle);
    this.place(handle.componentRef);
    return handle;
  }

  /** Waits for the next turn, so that a click that caused it has finished. */
  closeNotification(handle: NotificationHandle | null | undefined): void {
    if (!handle) return;
    setTimeout(() => {
      handle.closeSubscriptionRef?.unsubscribe();
      handle.actionSubscriptionRef?.unsubscribe();
      handle.componentRef.destroy();
    });
  }

  private show(type: NotificationType, text: TextInput, options: NotificationOptions) {
    // The caller's options win, even when undefined: `{ timeoutInMs: undefined }` lifts the limit
    // of 2500 ms.
    return this.showMessage(type, text, { ...DEFAULT_OPTIONS, ...options });
  }

  /** While the top of that page isn't in sight, the toast goes to the document's first outlet. */
  private onPage(element: PageElement, type: NotificationType) {
    return (
      key: string | Translatable,
      params: TranslatableParams = {},
      options: NotificationOptions = {},
    ): NotificationHandle => {
      // A ready `Translatable` is used as it is; `params` matters only with a string key.
      const text = key instanceof Translatable ? key : new Translatable(key, params);
      // Looked up at each call, because the functions are made once with the service while pages
      // come and go.
      const page = this.document.querySelector(element);
      // Some pages hold an appraisal that they don't show.
      const isShown = page?.checkVisibility?.() !== false;
      const outlet = page?.querySelector('notification-outlet');
      const isScrolledAway = !!outlet && outlet.getBoundingClientRect().top < 0;
      // A page that is absent gives no target either. Without `checkVisibility` in the browser the
      // page counts as shown. An outlet whose top is at -1 has scrolled away, one at 0 has not.
      const targetElement = isShown && !isScrolledAway ? page : null;
      // A `targetElement` in the caller's options replaces the one found here.
      return this.show(type, text, { targetElement, ...options });
    };
  }

  /** The time of a failure runs while somebody is there: whoever looked elsewhere finds it still. */
  private closeOnceRead(message: TextInput, time: number, handle: NotificationHandle): void {
    // One signal removes the listeners for all the signs together, so the countdown starts once.
    const signs = new AbortController();
    const begin = () => {
      signs.abort();
      // Measured at the first sign, not when the toast is made, since the text of a key may have
      // arrived in between.
      const { length } = this.translation.translateInput(message);
      // With a limit of 2500, a text of 30 characters (1800 ms) stays 2500 ms and one of 100
      // characters stays 6000 ms.
      this.closeAfter(Math.max(time, length * READING_PACE), handle);
    };
    // Capturing on the document hears the event before a handler further down can stop it; passive
    // listeners don't hold up scrolling.
    const options = { signal: signs.signal, capture: true, passive: true };
    for (const sign of SIGNS_OF_USER) this.document.addEventListener(sign, begin, options);
    // A toast closed before the first sign must not leave its listeners on the document.
    handle.componentRef.onDestroy(() => signs.abort());
  }

  private closeAfter(time: number, handle: NotificationHandle): void {
    setTimeout(() => {
      // The toast may have been closed by hand, replaced or cleared with the user scope since the
      // timer began.
      if (handle.componentRef.hostView.destroyed) return;
      // Only this component is given the input; a Corvask message goes straight to closing.
      if (handle.componentRef.instance instanceof NotificationComponent) {
        handle.componentRef.setInput('isMarkedForDelete', true);
      }
      this.closeNotification(handle);
    }, time);
  }

  private create<T>(component: Type<T>, inputs: Record<string, unknown>): ComponentRef<T> {
    const componentRef = createComponent(component, { environmentInjector: this.injector });
    // The keys must be the names of inputs that the component declares.
    for (const [name, value] of Object.entries(inputs)) componentRef.setInput(name, value);
    return componentRef;
  }

  private place(componentRef: ComponentRef<unknown>, target?: Element | null): void {
    // There is no second search: a given target without an outlet throws, even if the document has
    // one elsewhere.
    const outlet = (target ?? this.document).querySelector('notification-outlet');
    if (!outlet) throw new Error('notification-outlet not found in target element.');
    // A component made by `createComponent` belongs to no template, so without this change
    // detection wouldn't reach it.
    this.application.attachView(componentRef.hostView);
    this.shown.add(componentRef);
    // Covers each way a toast can end, so that the set holds no destroyed ones.
    componentRef.onDestroy(() => this.shown.delete(componentRef));
    const toast = componentRef.location.nativeElement as Element;
    toast.classList.add('toast');
    outlet.append(toast);
    // Otherwise nobody sees it take the place of the same one.
    toast.animate?.({ opacity: [0, 1] }, 300);
    if (outlet instanceof HTMLElement && outlet.popover) raise(outlet);
  }
}

/**
 * An error that offers neither a link nor a close button, and so asks nothing of the user. Only
 * such toasts are replaced by an equal message or outlast a scope that ends without forgetting.
 */
const isMereFailure = (
  toast: ComponentRef<unknown>,
): toast is ComponentRef<NotificationComponent> =>
  toast.instance instanceof NotificationComponent &&
  toast.instance.type() === NotificationType.ERROR &&
  !toast.instance.linkText() &&
  !toast.instance.showCloseButton();
