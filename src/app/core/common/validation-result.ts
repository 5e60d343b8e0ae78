/*
 * Collects the failures of a check as texts to translate, starting out valid; fail marks the
 * result invalid.
 */
import { Translatable, TranslatableParams } from './translatable';

export class ValidationResult {
  isValid: boolean;
  messages: Translatable[];

  constructor(isValid = true, messages: Translatable[] = []) {
    this.isValid = isValid;
    this.messages = messages;
  }

  /** Answers this same result, so that checks chain. */
  fail(message: string | Translatable, params: TranslatableParams = {}): this {
    const failure = message instanceof Translatable ? message : new Translatable(message, params);
    // A new array, so the list handed to the constructor stays unchanged.
    this.messages = [...this.messages, failure];
    this.isValid = false;
    return this;
  }
}
