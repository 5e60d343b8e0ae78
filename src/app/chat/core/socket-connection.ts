/*
 * Turns a WebSocket into promises for calls and a stream for events. A call waits for the socket
 * to open, sends its request under a new number and settles with the reply of the same number.
 * Replies may therefore arrive in any order.
 */
import { Subject, firstValueFrom, filter } from 'rxjs';
import type { SocketCalls, SocketEvent, SocketReply, SocketRequest } from './conversation-socket';

/** One socket with numbered calls; what comes without a number is an event. */
export class SocketConnection {
  readonly events$ = new Subject<SocketEvent>();

  private readonly replies$ = new Subject<SocketReply>();
  private readonly socket: WebSocket;
  private readonly opened: Promise<void>;
  private calls = 0;

  constructor(url: string) {
    this.socket = new WebSocket(url);
    this.opened = new Promise((resolve, reject) => {
      this.socket.addEventListener('open', () => resolve());
      this.socket.addEventListener('error', () => reject(new Error('No connection.')));
    });
    this.socket.addEventListener('message', ({ data }) => this.receive(String(data)));
    // Ends the calls that still wait.
    this.socket.addEventListener('close', () => this.replies$.complete());
  }

  async call<Name extends keyof SocketCalls>(
    call: Name,
    args: SocketCalls[Name][0],
  ): Promise<SocketCalls[Name][1]> {
    await this.opened;
    const request: SocketRequest<Name> = { id: ++this.calls, call, with: args };
    // Subscribed before sending: `replies$` is a plain Subject and would not repeat a reply that
    // came earlier.
    const reply = firstValueFrom(this.replies$.pipe(filter(({ id }) => id === request.id)));
    this.socket.send(JSON.stringify(request));
    const answer = await reply;
    if ('error' in answer) throw new Error(answer.error);
    return answer.data as SocketCalls[Name][1];
  }

  close(): void {
    this.socket.close();
  }

  private receive(text: string): void {
    const message = JSON.parse(text) as SocketReply | SocketEvent;
    if ('event' in message) this.events$.next(message);
    else this.replies$.next(message);
  }
}
