/** Adapts the app to DingTalk's web view. */
export class DingtalkHelper {
  /** Coming back after a long absence leads to the home screen. */
  static listenResumePause(): Promise<void> {
    return Promise.reject(new Error('Not built yet: listenResumePause'));
  }
}
