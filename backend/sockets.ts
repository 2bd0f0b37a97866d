import type { Server } from 'node:http';
import { WebSocket, WebSocketServer } from 'ws';
import { accountOf } from './accounts.ts';
import { type Session, sessionOf } from './session.ts';

/** The message web socket: an empty frame is answered by an empty frame. */
export function openSockets(server: Server): void {
  new WebSocketServer({ server, path: '/ws' }).on('connection', (socket, request) => {
    const ticket = new URL(request.url ?? '', 'http://localhost').searchParams.get('ticket') ?? '';
    const session = sessionOf(request.headers, ticket);
    socket.on('error', (error) => console.error('Web socket:', error.message));
    if (!accountOf(session, ticket)) return socket.close(1008, 'No such ticket');
    session.sockets.add(socket);
    socket.on('close', () => session.sockets.delete(socket));
    socket.on('message', () => socket.send(''));
  });
}

/** Sends a record to whoever listens in this session, and tells how many do. */
export function push(session: Session, record: unknown): number {
  const open = [...session.sockets].filter((socket) => socket.readyState === WebSocket.OPEN);
  for (const socket of open) socket.send(JSON.stringify(record));
  return open.length;
}
