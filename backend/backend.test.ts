// @vitest-environment node
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { signDigest } from '../src/app/core/api/sign-digest.ts';
import { sign, token } from './sign.ts';

let server: ChildProcess;
let origin: string;

beforeAll(async () => {
  server = spawn('node', [`${import.meta.dirname}/server.ts`], {
    env: { ...process.env, PORT: '0', DIST: 'dist' },
    stdio: ['ignore', 'pipe', 'ignore'],
  });
  const [printed] = await once(server.stdout!, 'data');
  origin = /http:\S+/.exec(String(printed))![0];
});

afterAll(() => server.kill());

const steer = async (verb: string, path: string, session = 'one', body?: unknown) => {
  const reply = await fetch(`${origin}/stand-in/${path}`, {
    method: verb,
    headers: { 'x-stand-in': session },
    body: body === undefined ? undefined : JSON.stringify(body),
  });
  return reply.json();
};

const now = () => String(Math.floor(Date.now() / 1000));

const post = (method: string, fields: Record<string, string>, session = 'one') =>
  fetch(`${origin}/api/${method.replaceAll('-', '/')}`, {
    method: 'POST',
    headers: { 'x-stand-in': session },
    body: new URLSearchParams(fields),
  });

const call = async (method: string, data?: unknown, { session = 'one', ticket = 'staff' } = {}) => {
  const Data = data === undefined ? '' : JSON.stringify(data);
  const Timestamp = now();
  const Sign = sign(Data, Timestamp);
  return (await post(method, { Timestamp, Ticket: ticket, Data, Sign }, session)).json();
};

const notices = 'TmcApiHomeUrl-Agent-GetNotices';
const firstPage = { PageIndex: 0 };

beforeEach(() => steer('POST', 'reset'));

test('signs as the app does', () => {
  expect(sign('{"Name":"李雨桐"}', '1790000000')).toBe(
    signDigest(`{"Name":"李雨桐"}1790000000${token}`),
  );
});

test.each([
  ['no signature', {}, { Message: '签名错误' }],
  ['an old time', { Timestamp: '1', Sign: sign('', '1') }, { Message: '请求时间不正确' }],
  ['no ticket', { Timestamp: now(), Sign: sign('', now()) }, { Code: 'NOLOGIN' }],
])('refuses a call with %s', async (_, fields, refusal) => {
  const reply = await (await post(notices, fields)).json();
  expect(reply).toMatchObject({ Status: false, ...refusal });
});

test('an unknown method is an error', async () => {
  expect(await call('ApiHomeUrl-Home-Nothing')).toEqual({
    Status: false,
    Message: 'No such method: ApiHomeUrl-Home-Nothing',
  });
});

test('a ticket ends with its logout, a device logs in again', async () => {
  const login = { Name: 'staff', Password: 'Travel123' };
  const { Data: identity } = await call('ApiLoginUrl-Home-Login', login, { ticket: '' });
  const { Ticket: ticket, Token } = identity;
  expect(await call(notices, firstPage, { ticket })).toMatchObject({ Status: true });
  await post('ApiLoginUrl-Home-Logout', { Data: JSON.stringify({ Ticket: ticket }) });
  expect(await call(notices, firstPage, { ticket })).toMatchObject({ Code: 'NOLOGIN' });
  const again = await call('ApiLoginUrl-Home-DeviceLogin', { Token }, { ticket: '' });
  expect(again.Data).toMatchObject({ Id: identity.Id });
});

test('a set reply holds for its session and its number of times', async () => {
  await steer('PUT', `replies/${notices}`, 'one', { Message: '系统繁忙', Status: false, times: 1 });
  expect(await call(notices, firstPage, { session: 'two' })).toMatchObject({ Status: true });
  expect(await call(notices, firstPage)).toEqual({ Status: false, Message: '系统繁忙' });
  expect(await call(notices, firstPage)).toMatchObject({ Status: true });

  await steer('PUT', `replies/${notices}`, 'one', { httpStatus: 503 });
  expect((await post(notices, { Timestamp: now(), Sign: sign('', now()) })).status).toBe(503);
  await steer('DELETE', 'replies');
  expect(await call(notices, firstPage)).toMatchObject({ Status: true });
});

test('requests are listed by method, for their session alone', async () => {
  await call(notices, firstPage);
  await call('ApiHomeUrl-Home-Nothing');
  await call(notices, firstPage, { session: 'two' });
  const listed = await steer('GET', `requests?method=${notices}`);
  expect(listed).toEqual([
    { method: notices, data: firstPage, fields: expect.anything(), at: expect.any(Number) },
  ]);
  expect(listed[0].fields).toMatchObject({ Ticket: 'staff' });
  await steer('DELETE', 'requests');
  expect(await steer('GET', 'requests')).toEqual([]);
});

test('a pushed message reaches the sockets of its session', async () => {
  const open = async (session: string) => {
    const headers = { 'x-stand-in': session };
    const socket = new WebSocket(`${origin.replace('http', 'ws')}/ws?ticket=staff`, { headers });
    const frames: string[] = [];
    socket.on('message', (frame) => frames.push(String(frame)));
    await once(socket, 'open');
    return { socket, frames };
  };
  const [one, two] = [await open('one'), await open('two')];
  const message = { Type: 'MessageCount', Count: 3 };
  expect(await steer('POST', 'messages', 'one', message)).toEqual({ sockets: 1 });
  one.socket.send('');
  two.socket.send('');
  await vi.waitFor(() => expect(two.frames).toEqual(['']));
  await vi.waitFor(() => expect(one.frames).toEqual([JSON.stringify(message), '']));
  one.socket.close();
  two.socket.close();
});
