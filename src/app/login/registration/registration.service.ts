import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { RequestEntity } from '~/core/api/request-entity';
import type { ResponseEntity } from '~/core/api/response-entity';
import { mayHaveTicket } from '~/core/api/system-hosts';
import { CoreHelper } from '~/core/helper/core-helper';
import { ScanService } from '~/platform/scan/scan.service';
import {
  isMobileField,
  type QrCodeRegisterInfo,
  type QrCodeRegisterResult,
} from './qr-code-records';

/** Whether a code can register somebody, and if not, why. */
export interface RegisterCheck {
  ok: boolean;
  errmsg?: string;
}

/**
 * Registration by the code that a company hands to its people. The backend turns the code into a form;
 * it is kept from a successful scan until the next one starts.
 */
@Injectable({ providedIn: 'root' })
export class RegistrationService {
  private readonly apiService = inject(ApiService);
  private readonly scanService = inject(ScanService);

  qrCodeModelResult?: QrCodeRegisterResult;

  /** The form's fields, which the screen fills in. */
  get qrCodeModels(): QrCodeRegisterInfo[] {
    return this.qrCodeModelResult?.Infos ?? [];
  }

  get getQrCodeKey(): string | undefined {
    return this.qrCodeModelResult?.QrCodeKey;
  }

  /** Scans a code in the installed app; elsewhere the text stands for it. */
  async getQrCodeRegisterResult(
    text = '',
  ): Promise<RegisterCheck & { qrCodeModelResult?: QrCodeRegisterResult }> {
    this.qrCodeModelResult = undefined;
    const code = CoreHelper.isApp() ? await this.scanService.getScanResultAsync() : text;
    if (CoreHelper.isApp() && !code) return { ok: false }; // the user has left the scanner
    const check = await this.checkIfCanRegister(code ?? '');
    return { ...check, qrCodeModelResult: this.qrCodeModelResult };
  }

  async checkIfCanRegister(text: string): Promise<RegisterCheck> {
    try {
      this.qrCodeModelResult = await this.registerCode(text);
      return { ok: !!this.getQrCodeKey && !!this.qrCodeModels.length };
    } catch (failure) {
      return { ok: false, errmsg: CoreHelper.reasonOf(failure, '扫码解析出错') };
    }
  }

  /** Has the backend read a code: at the address that the settings name, else at the code's own. */
  async registerCode(text: string): Promise<QrCodeRegisterResult> {
    const scanUrl = (await this.apiService.getAppConfig())?.ScanQrCodeUrl;
    const Url = scanUrl || text.split('?')[0]!;
    if (!scanUrl && !mayHaveTicket(Url)) throw ''; // anybody can print a code
    const content = scanUrl
      ? { Data: { ScanQrCodeUrl: text } }
      : { codeinfo: CoreHelper.getValueFromQueryString('codeinfo', text) };
    const request = Object.assign(new RequestEntity(), { Url, IsShowLoading: true }, content);
    return this.apiService.getPromiseData<QrCodeRegisterResult>(request);
  }

  /** Registers with the code's key and the number and SMS code of its form. */
  register(data: object): Observable<ResponseEntity> {
    const mobile = this.qrCodeModels.find(isMobileField);
    const { QrCodeKey, RegisterUrl = '' } = this.qrCodeModelResult ?? {};
    const proof = { QrCodeKey, Mobile: mobile?.Value, MobileCode: mobile?.MobileCode };
    return this.apiService.getResponse(
      requestFor(
        'ApiRegisterUrl-Home-RegisterMobile',
        { ...data, RegisterType: 'QrCode', ...proof },
        { IsShowLoading: true, ...(mayHaveTicket(RegisterUrl) && { Url: RegisterUrl }) },
      ),
    );
  }
}
