/*
 * Lets a caller steer one session: canned replies, the log of requests, pushed messages and a full
 * reset. Verb and third path part together choose the case, and undefined is kept for an address
 * that matches none.
 */
import type { Reply, Session, SetReply } from './session.ts';
import { push } from './sockets.ts';

/** What tests, and people at the keyboard, ask under /stand-in/. No answer: no such address. */
export function steer(session: Session, verb: string, url: URL, body: string): unknown {
  const [, , what, method = ''] = url.pathname.split('/');
  switch (`${verb} ${what}`) {
    case 'PUT replies': {
      const { httpStatus, delay, times, base64, ...reply } = JSON.parse(body) as SetReply & Reply;
      session.replies.set(method.toLowerCase(), { reply, httpStatus, delay, times, base64 });
      return {};
    }
    case 'DELETE replies':
      if (method) session.replies.delete(method.toLowerCase());
      else session.replies.clear();
      return {};
    case 'GET requests': {
      const wanted = url.searchParams.get('method')?.toLowerCase();
      return session.requests.filter((one) => !wanted || one.method.toLowerCase() === wanted);
    }
    case 'DELETE requests':
      session.requests = [];
      return {};
    case 'POST messages':
      return { sockets: push(session, JSON.parse(body)) };
    case 'POST reset':
      session.reset();
      return {};
    default:
      return undefined;
  }
}
