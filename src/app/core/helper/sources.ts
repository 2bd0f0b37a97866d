import { EventEmitter } from '@angular/core';
import { filter, Observable, ReplaySubject, skipUntil, Subject, timer } from 'rxjs';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { toast } from './dialogs';
import { hostInfo } from './host-info';

/** A press of the phone's back button, or a step back in a browser. */
export const backbuttonSource = new EventEmitter<unknown>();

/** Every message that reaches the window. */
export const windowMsgSource = new EventEmitter<MessageEvent>();

export const getWindowMsgSource = (): Observable<MessageEvent> => windowMsgSource;

const networkStatus = new ReplaySubject<boolean>(1);

/** Whether there is a network: the last report, then every change. */
export const getNetWorkStatus$: Observable<boolean> = networkStatus;

/** Emits when a network comes; the last report, which comes at once, is no news. */
export const networkBack = (): Observable<boolean> =>
  networkStatus.pipe(skipUntil(timer(0)), filter(Boolean));

const eventSource = new Subject<AppEvent>();

/** What parts of the app tell each other. */
export interface AppEvent {
  type: string;
  data?: unknown;
}
export const getEventSource = (): Subject<AppEvent> => eventSource;

/** Requests beside the request road that ask for the loading overlay. */
export interface LoadingEvent {
  isLoading: boolean;
  msg: string;
  method: string;
}
export const loadingSubject = new Subject<LoadingEvent>();

export function listenWindowMessages(): void {
  window.addEventListener('message', (event) => windowMsgSource.emit(event));
}

/** In a browser the step back has already happened: the event only tells of it. */
export function listenBackbutton(): void {
  if (hostInfo.host === 'app') {
    void PluginHelper.App.addListener('backButton', (event) => backbuttonSource.emit(event));
  } else {
    window.addEventListener('popstate', (event) => backbuttonSource.emit(event));
  }
}

let lastReport: boolean | undefined;

/** Android tells the state anew with every change of the signal and each return to the app. */
function report(isOnline: boolean): void {
  if (isOnline === lastReport) return;
  lastReport = isOnline;
  networkStatus.next(isOnline);
  if (!isOnline) void toast('网络中断，请检查网络设置', 2000, 'top');
}

interface DingtalkBridge {
  device?: {
    connection?: {
      getNetworkType(options: { onSuccess(reply: { result?: string }): void }): void;
    };
  };
}

export function listenNetworkStatus(): void {
  if (hostInfo.host !== 'dingtalk') {
    void PluginHelper.Network.addListener('networkStatusChange', ({ connected }) =>
      report(connected),
    );
    return;
  }
  const { dd } = window as { dd?: DingtalkBridge };
  dd?.device?.connection?.getNetworkType({ onSuccess: ({ result }) => report(result !== 'none') });
}

/** Posts a record to the pages shown in the app's frames. It carries no secrets: any may read it. */
export function postMessage(message: { type: string; payload?: unknown }): void {
  for (const frame of document.querySelectorAll('iframe')) {
    frame.contentWindow?.postMessage(message, '*');
  }
}
