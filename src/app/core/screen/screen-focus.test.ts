/*
 * Pins the name that a dialog gets from its markup: an empty title is passed over, a hidden
 * heading counts, and a paragraph gives `null`.
 */
import { expect, it } from 'vitest';
import { dialogName } from './screen-focus';

it.each([
  ['<ion-header aria-label="项目编号"></ion-header><h2>XM-2301</h2>', '项目编号'],
  ['<h2>XM-2301</h2><ion-title>编辑证件</ion-title>', '编辑证件'],
  ['<ion-title></ion-title><h2 hidden>短信验证码</h2><h2>手机</h2>', '短信验证码'],
  ['<p>退改规则</p>', null],
])('%s is read out as %s', (html, name) => {
  const dialog = document.createElement('div');
  dialog.innerHTML = html;
  expect(dialogName(dialog)).toBe(name);
});
