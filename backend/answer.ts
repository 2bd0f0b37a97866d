import { setTimeout } from 'node:timers/promises';
import { methodOf } from './areas.ts';
import { Notice, Refusal, type Visit } from './methods.ts';
import type { Reply, SetReply } from './session.ts';
import { sign } from './sign.ts';

const day = 24 * 60 * 60;

/** Notes a call, checks it, and answers it by its handler and by what a test has set for it. */
export async function answer(name: string, text: string, visit: Visit): Promise<Response> {
  const { session, fields } = visit;
  const data: unknown = text ? JSON.parse(text) : undefined;
  session.note({ method: name, data, fields, at: Date.now() });

  const method = methodOf(name);
  const set = takeSetReply(name, visit);
  const problem =
    (method?.signed === false && !fields['Sign'] ? undefined : signProblem(text, fields)) ??
    (method || set ? undefined : `No such method: ${name}`);
  if (problem) {
    console.error(`${name}: ${problem}`);
    return Response.json({ Status: false, Message: problem });
  }

  // A call that is set to fail changes nothing here.
  const fails = set?.httpStatus || set?.reply.Status === false;
  const own = method && !fails ? await run(() => method.answer(data as never, visit), name) : {};
  const delay = set?.delay ?? session.replies.get('')?.delay;
  if (delay) await setTimeout(delay);
  if (set?.httpStatus) return new Response(null, { status: set.httpStatus });
  const reply = { Status: true, ...own, ...set?.reply };
  if (set?.base64) reply.Data = Buffer.from(JSON.stringify(reply.Data)).toString('base64');
  return Response.json(reply);
}

function takeSetReply(name: string, { session }: Visit): SetReply | undefined {
  const set = session.replies.get(name.toLowerCase());
  if (set?.times !== undefined && --set.times <= 0) session.replies.delete(name.toLowerCase());
  return set;
}

function signProblem(text: string, fields: Visit['fields']): string | undefined {
  const timestamp = fields['Timestamp'] ?? '';
  if (fields['Sign'] !== sign(text, timestamp)) return '签名错误';
  const late = Math.abs(Date.now() / 1000 - Number(timestamp));
  return late < day ? undefined : '请求时间不正确';
}

async function run(handler: () => unknown, name: string): Promise<Reply> {
  try {
    const result = await handler();
    return result instanceof Notice
      ? { Message: result.message, Data: result.data }
      : { Data: result };
  } catch (error) {
    if (error instanceof Refusal) {
      return { Status: false, Code: error.code, Message: error.message, Data: error.data };
    }
    console.error(`${name}:`, error);
    return { Status: false, Code: 'SystemError', Message: `${name}: ${error}` };
  }
}
