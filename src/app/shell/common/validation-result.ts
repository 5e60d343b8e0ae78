/*
 * Collects the failures of a validation; it starts out valid, and one failure makes it invalid for
 * good.
 */
import { Translatable, TranslatableParams } from './translatable';

export class ValidationResult {
  constructor(
    public isValid = true,
    public messages: Translatable[] = [],
  ) {}

  /** Answers this same result, so that checks chain. */
  fail(message: string | Translatable, params: TranslatableParams = {}): this {
    const failure = message instanceof Translatable ? message : new Translatable(message, params);
    // Builds a new array, so a list passed to the constructor stays unchanged.
    this.messages = [...this.messages, failure];
    this.isValid = false;
    return this;
  }
}
