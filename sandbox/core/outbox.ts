export interface Message {
  kind: 'email' | 'text' | 'push';
  to: string;
  subject: string;
  body: string;
  /** The address that the message asks to open, when there is one. */
  link?: string;
  /** What a person would read off the message and type: a verification code. */
  code?: string;
  sentAt: string;
}

/** What the back ends would have sent to people. */
export class Outbox {
  private messages: Message[] = [];

  get all(): readonly Message[] {
    return this.messages;
  }

  send(message: Omit<Message, 'sentAt'>): void {
    this.messages.push({ ...message, sentAt: new Date().toISOString() });
  }

  last(to: string): Message | undefined {
    return this.messages.findLast((message) => message.to === to);
  }

  clear(): void {
    this.messages = [];
  }
}
