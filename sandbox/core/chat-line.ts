/*
 * Carries the chat over WebSockets. A client's message is a request whose `id` comes back with the
 * answer or error, while `tell` pushes events that nobody asked for. A socket belongs to a person
 * only after its `connect` request brought a token that `identityOf` accepts; until then other
 * calls fail. The hooks and `answers` do nothing until they are assigned from outside, so that has
 * to happen before anybody connects.
 */
import type { Server } from 'node:http';
import { WebSocketServer, type WebSocket } from 'ws';
import type {
  SocketCalls,
  SocketEvents,
  SocketRequest,
} from '../../src/app/people/chat/store/conversation-socket.ts';

const CHAT_PATH = '/conversations';

export type Answers = {
  [Name in Exclude<keyof SocketCalls, 'connect'>]: (
    identity: string,
    args: SocketCalls[Name][0],
  ) => SocketCalls[Name][1];
};

/** The open lines of the people who chat. What is said on them stands in `seeds/chat.ts`. */
export class ChatLine {
  private readonly sockets = new WebSocketServer({ noServer: true });
  /**
   * One entry for each connected socket. Somebody with two tabs has two entries: `tell` reaches
   * both, and the person stays online until the second is gone.
   */
  private readonly identities = new Map<WebSocket, string>();

  identityOf: (token: string) => string | null = () => null;
  onPresence: (identity: string) => void = () => {};
  onConnect: (identity: string, missedSince?: string | null) => void = () => {};
  answers: Partial<Answers> = {};

  attach(server: Server): void {
    server.on('upgrade', (request, socket, head) => {
      if (request.url !== CHAT_PATH) return;
      this.sockets.handleUpgrade(request, socket, head, (client) => {
        client.on('message', (data) => this.receive(client, String(data)));
        client.on('close', () => this.leave(client));
      });
    });
  }

  close(): void {
    for (const client of this.sockets.clients) client.terminate();
    this.sockets.close();
  }

  isOnline(identity: string): boolean {
    return [...this.identities.values()].includes(identity);
  }

  tell<Name extends keyof SocketEvents>(
    identity: string,
    event: Name,
    data: SocketEvents[Name],
  ): void {
    for (const [client, owner] of this.identities) {
      if (owner === identity) client.send(JSON.stringify({ event, data }));
    }
  }

  private receive(client: WebSocket, text: string): void {
    const request = JSON.parse(text) as SocketRequest;
    const { id } = request;
    try {
      // The result is serialised at once, so an answer has to be a plain value and not a promise.
      // JSON would drop `undefined`, hence the `null`.
      client.send(JSON.stringify({ id, data: this.answer(client, request) ?? null }));
    } catch (error) {
      client.send(JSON.stringify({ id, error: String(error) }));
    }
  }

  private answer(client: WebSocket, { call, with: args }: SocketRequest): unknown {
    if (call === 'connect') return this.connect(client, args as SocketCalls['connect'][0]);
    const identity = this.identities.get(client);
    const answer = this.answers[call] as ((identity: string, args: unknown) => unknown) | undefined;
    if (!identity || !answer) throw new Error('Not connected.');
    return answer(identity, args);
  }

  private connect(
    client: WebSocket,
    { token, missedSince }: SocketCalls['connect'][0],
  ): { identity: string } {
    const identity = this.identityOf(token);
    if (!identity) throw new Error('The token is not valid.');
    // Must come before the hooks: `isOnline` and `tell` look in this map, and what `onConnect`
    // sends would otherwise reach nobody. Those events arrive ahead of the reply to `connect`
    // itself.
    this.identities.set(client, identity);
    this.onPresence(identity);
    this.onConnect(identity, missedSince);
    return { identity };
  }

  private leave(client: WebSocket): void {
    const identity = this.identities.get(client);
    // Removed before presence is reported, so that `isOnline` no longer counts this socket.
    this.identities.delete(client);
    if (identity) this.onPresence(identity);
  }
}
