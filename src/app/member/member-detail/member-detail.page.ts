import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { withQuery } from '~/core/api/system-hosts';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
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
  private readonly uploading = new SingleRun();
  /** A new picture lies under the old address. */
  private readonly version = signal(Date.now());

  protected readonly config = toSignal(inject(ConfigService).getConfigSource());
  private readonly member = userData(() => this.memberService.getMember());
  private readonly staff = userData(async () => (await this.hrService.getStaffAsync()) ?? null);
  protected readonly memberDetails = computed(() => {
    const member = this.member.value();
    const staff = this.staff.value();
    const HeadUrl = member?.HeadUrl && withQuery(member.HeadUrl, { v: this.version() });
    const RealName = member?.RealName || staff?.Nickname;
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

  protected async upload(picture: PickedImage | undefined): Promise<void> {
    if (!picture?.fileValue) return;
    try {
      await this.uploading.run(() => this.send(picture));
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }

  protected openDocuments(): void {
    void CoreHelper.open('member-credential-list');
  }

  private async send({ fileName, fileValue }: PickedImage): Promise<void> {
    const file = { IsShowLoading: true, FileValue: fileValue.slice(fileValue.indexOf(',') + 1) };
    const method = 'ApiMemberUrl-Home-UploadHeadImage';
    await this.apiService.getPromiseData(requestFor(method, { FileName: fileName }, file));
    CoreHelper.setRouteData(true); // the "my" tab asks for the new picture, too
    await this.memberService.getMember(true);
    this.member.reload();
    this.version.set(Date.now());
  }
}

export const MemberDetailPageModule = screenRoutes(
  MemberDetailPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
