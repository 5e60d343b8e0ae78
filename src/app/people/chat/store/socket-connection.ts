/*
 * Keeps a WebSocket open and matches the answers on it to the calls that wait for them. Opening
 * waits for the socket and then sends the token with a connect call; other calls wait for the
 * first opening and fail if the line is down. A loss fails the waiting calls and leads to a new
 * attempt after a pause, until close is called.
 */
import { Subject, filter, firstValueFrom, map, merge } from 'rxjs';
import type { SocketCalls, SocketEvent, SocketReply, SocketRequest } from './conversation-socket';

const PAUSE_BEFORE_RETRY = 1_000;

/**
 * One line with numbered calls; what comes without a number is an event. A line that breaks is
 * opened again, and the server then tells what has been missed.
 */
export class SocketConnection {
  readonly events$ = new Subject<SocketEvent>();

  private readonly replies$ = new Subject<SocketReply>();
  private readonly lost$ = new Subject<void>();
  private readonly ready: Promise<void>;
  private socket: WebSocket | null = null;
  /**
   * Goes on counting across reconnections, so a new call can't get the number of one from before
   * the loss.
   */
  private calls = 0;
  /**
   * The start of the gap, null while nothing has been missed.
   */
  private lostAt: string | null = null;
  private isEnded = false;

  constructor(
    private readonly url: string,
    private token: string,
  ) {
    this.ready = this.open();
  }

  /** Settles when the server has taken the token. */
  whenReady(): Promise<void> {
    return this.ready;
  }

  /** Fails at once while the line is broken, so that whoever calls can say so. */
  async call<Name extends keyof SocketCalls>(
    call: Name,
    args: SocketCalls[Name][0],
  ): Promise<SocketCalls[Name][1]> {
    await this.ready;
    return this.ask(call, args);
  }

  async updateToken(token: string): Promise<void> {
    // Stored before the call, so that a later reconnection uses the new token even if this call
    // fails.
    this.token = token;
    await this.call('connect', { token });
  }

  close(): void {
    // Set before closing, because the close event leads to handleLoss, whose timer would otherwise
    // open the line again. It also stops an attempt that is already waiting.
    this.isEnded = true;
    this.socket?.close();
  }

  private async open(): Promise<void> {
    const socket = new WebSocket(this.url);
    this.socket = socket;
    socket.addEventListener('message', ({ data }) => this.receive(String(data)));
    socket.addEventListener('close', () => this.handleLoss());
    await new Promise<void>((resolve, reject) => {
      socket.addEventListener('open', () => resolve());
      // After the socket has opened, this rejection has no effect, as the promise is settled; it
      // matters only for an attempt that fails.
      socket.addEventListener('close', () => reject(noConnection()));
    });
    // Uses ask and not call: call waits for ready, which is this very method on the first opening,
    // so neither would ever finish.
    await this.ask('connect', { token: this.token, missedSince: this.lostAt });
    // Cleared only after the server has answered, so a failed attempt still asks for everything
    // since the first loss.
    this.lostAt = null;
  }

  private handleLoss(): void {
    // Failed attempts also end in a close event; keeping the first time stops them from shortening
    // the gap.
    this.lostAt ??= new Date().toISOString();
    this.lost$.next();
    setTimeout(() => {
      // Another loss leads back here.
      if (!this.isEnded) this.open().catch(() => undefined);
    }, PAUSE_BEFORE_RETRY);
  }

  private async ask<Name extends keyof SocketCalls>(
    call: Name,
    args: SocketCalls[Name][0],
  ): Promise<SocketCalls[Name][1]> {
    // A socket that is closing or closed discards what is sent without an error, and the call
    // would then wait for an answer that can't come.
    if (this.socket?.readyState !== WebSocket.OPEN) throw noConnection();
    const request: SocketRequest<Name> = { id: ++this.calls, call, with: args };
    // Listens before sending, as the subjects don't repeat what came earlier. Whichever comes
    // first settles the call: the reply with its number or the loss of the line, which is given
    // the form of an error reply.
    const reply = firstValueFrom(
      merge(
        this.replies$.pipe(filter(({ id }) => id === request.id)),
        this.lost$.pipe(map(() => ({ error: noConnection().message }))),
      ),
    );
    this.socket.send(JSON.stringify(request));
    const answer = await reply;
    if ('error' in answer) throw new Error(answer.error);
    return answer.data as SocketCalls[Name][1];
  }

  private receive(text: string): void {
    const message = JSON.parse(text) as SocketReply | SocketEvent;
    if ('event' in message) this.events$.next(message);
    else this.replies$.next(message);
  }
}

const noConnection = () => new Error('No connection.');
