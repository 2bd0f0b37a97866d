/*
 * Shows who the user is and lets him replace his picture. Two independent loads, the member and
 * the staff record, are merged into memberDetails, which the template can read before either has
 * arrived. upload sends a cropped picture, and showNew then brings the member record and the
 * picture's address up to date.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { withQuery } from '~/core/api/system-hosts';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { userData } from '~/core/load/user-data';
import { MemberService } from '~/core/member/member.service';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { ConfigService } from '~/core/storage/config.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { ImgControlComponent, type PickedImage } from '~/widgets/img-control/img-control.component';
import type { CropperOptions } from '~/widgets/img-control/img-picker.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { ShowtipDirective } from '~/widgets/showtip/showtip.directive';

/** Who the user is, and his picture, which he can replace. */
@Component({
  selector: 'app-member-detail',
  imports: [BackButtonComponent, ImgControlComponent, Ionic, LazyLoadDirective, ShowtipDirective],
  templateUrl: './member-detail.page.html',
  styleUrl: './member-detail.page.css',
})
export class MemberDetailPage {
  private readonly apiService = inject(ApiService);
  private readonly memberService = inject(MemberService);
  private readonly hrService = inject(HrService);
  /** A new picture lies under the old address. */
  private readonly version = signal(Date.now());

  protected readonly config = toSignal(inject(ConfigService).getConfigSource());
  private readonly member = userData(() => this.memberService.getMember());
  private readonly staff = userData(async () => (await this.hrService.getStaffAsync()) ?? null);
  /**
   * Recomputed whenever the member, the staff record or the version changes.
   */
  protected readonly memberDetails = computed(() => {
    const member = this.member.value();
    const staff = this.staff.value();
    // The version goes into the address as v, so that the browser takes a replaced picture for a
    // new one. Without a HeadUrl nothing is appended, and the empty value goes through.
    const HeadUrl = member?.HeadUrl && withQuery(member.HeadUrl, { v: this.version() });
    // An empty name falls through to the nickname as well, which ?? would not allow. The mobile
    // number below has the opposite order: the staff record's comes first.
    const RealName = member?.RealName || staff?.Nickname;
    // The staff fields are spread first, so the ones named after them win even when undefined.
    // Until the member is loaded, Name is therefore empty, although the staff record may have one.
    return {
      ...staff,
      Name: member?.Name,
      RealName,
      HeadUrl,
      Mobile: staff?.Mobile || member?.Mobile,
    };
  });

  /** A square of 400 pixels, whatever the photo. */
  protected readonly cropperOptions: CropperOptions = {
    aspectRatio: 1,
    minCropBoxWidth: 0.7 * innerWidth,
    minCropBoxHeight: 0.7 * innerWidth,
    minWidth: 400,
    maxWidth: 400,
    minHeight: 400,
    maxHeight: 400,
    imageSmoothingEnabled: false,
  };

  /** One that the server refuses is done with; one that could not be sent can be sent again. */
  protected readonly upload = async ({ fileName, fileValue }: PickedImage): Promise<boolean> => {
    // Sends just what follows the comma of a data URL: 'data:image/png;base64,AAAA' becomes
    // 'AAAA'. Without a comma indexOf gives -1, the slice starts at 0 and the text stays whole.
    const file = { IsShowLoading: true, FileValue: fileValue.slice(fileValue.indexOf(',') + 1) };
    const method = 'ApiMemberUrl-Home-UploadHeadImage';
    try {
      const request = requestFor(method, { FileName: fileName }, file);
      const { Status, Message } = await this.apiService.getPromise(request);
      // showNew is not awaited, so a slow reload of the member does not hold up the result for the
      // picker. A refusal, however, is awaited until the user has closed its alert.
      if (Status) void this.showNew();
      else await CoreHelper.alert(CoreHelper.reasonOf(Message));
      return true;
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
      return false;
    }
  };

  protected openDocuments(): void {
    void CoreHelper.open('member-credential-list');
  }

  /**
   * The order matters: the forced getMember comes first, because the reload after it asks without
   * the flag. If the forced call fails, the steps below still run.
   */
  private async showNew(): Promise<void> {
    CoreHelper.setRouteData(true); // the "my" tab asks for the new picture, too
    await this.memberService.getMember(true).catch(() => undefined);
    this.member.reload();
    // Needed even after the reload: when the server keeps the same HeadUrl, this number is the one
    // part of the address that changes.
    this.version.set(Date.now());
  }
}

export const MemberDetailPageModule = screenRoutes(
  MemberDetailPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
