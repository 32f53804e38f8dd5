/*
 * Shows the picked picture in a cropping component and sends the framed part off for upload. The
 * picture and the upload's progress live in two models that are mirrored into the state, and the
 * page changes them through notifications. Picking a file announces the image, framing it marks it
 * as changed, and applying it announces first the crop and then the upload. Only the mark for a
 * saved picture is kept in the page itself.
 */
import type { ComponentChildren, VNode } from "preact";
import { createRef } from "preact";
import { ModelEventType } from "#framework/BaseModel";
import { classNames } from "#framework/view/classNames";
import type { Mirrored } from "#framework/view/mirror";
import { mirror } from "#framework/view/mirror";
import type { CropImageComponent } from "#kit/CropImageComponent/CropImageComponent";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { AvatarPageContainer } from "./AvatarPageContainer";

/**
 * Lists the model fields that reach the state. A field read through this.screen must be named
 * here.
 */
const mirrors = {
  pokerWidgetChangeAvatarScreenModel: mirror(ModelType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_MODEL, [
    "image",
    "croppedImage",
    "prevUploadedImage",
    "isChangeUploadedCroppedImage",
  ]),
  pokerWidgetChangeAvatarModel: mirror(ModelType.POKER_WIDGET_CHANGE_AVATAR_MODEL, [
    "uploadMyAvatarRequested",
  ]),
};

type State = Mirrored<typeof mirrors> & { isSavedCurrentImage?: boolean };

/** The player picks a picture, frames and turns it, and uploads that part. */
export class PokerWidgetCustomizeAvatarsContainer extends AvatarPageContainer<object, State> {
  protected readonly pageClassName = "poker-widget-customize-avatars";
  /**
   * Empty until a picture is there, since the cropping component is drawn only then. That is why
   * each use allows for null.
   */
  private readonly cropView = createRef<CropImageComponent>();

  override models() {
    return mirrors;
  }

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.subscribeScopeModel(
      ModelType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_MODEL,
      ModelEventType.SEND_FORM_DATA,
      () => {
        // The host's "ok" passes the same test as the apply button, so it uploads nothing when the
        // button is disabled.
        if (this.enableApply()) this.apply();
      },
    );
  }

  protected get screen() {
    return this.state.pokerWidgetChangeAvatarScreenModel;
  }

  protected override isBusy(): boolean {
    return this.state.pokerWidgetChangeAvatarModel.uploadMyAvatarRequested;
  }

  /**
   * With a picked image, no crop and nothing uploaded, the image differs from null and can be
   * applied. Once croppedImage equals prevUploadedImage it cannot, until a new framing sets the
   * flag. Without a picture the result is false.
   */
  protected enableApply(): boolean {
    const { croppedImage, image, prevUploadedImage, isChangeUploadedCroppedImage } = this.screen;
    const picture = croppedImage || image;
    return Boolean(picture) && (picture !== prevUploadedImage || isChangeUploadedCroppedImage);
  }

  private apply = (): void => {
    const crop = this.cropView.current?.crop();
    // No crop, no upload: the component may be absent or have nothing to give.
    if (!crop) return;
    this.setState({ isSavedCurrentImage: true });
    // The crop must go first, because the upload notification carries no picture of its own.
    this.sendScopeNotification(NotificationType.PW_CH_AV_CHANGE_CROPPED_IMAGE, crop);
    this.sendScopeNotification(NotificationType.PW_CH_AV_UPLOAD_AVATAR);
  };

  private onFramingChanged = (isChanged: boolean): void => {
    this.sendScopeNotification(NotificationType.PW_CH_AV_CHANGE_UPLOADED_CROPPED_IMAGE, isChanged);
    // A change takes the saved mark away, but "unchanged" does not set it. Only apply and
    // onPictureLoaded do that.
    if (isChanged) this.setState({ isSavedCurrentImage: false });
  };

  /** On the way back to this page the same picture is framed anew, maybe just as it was uploaded. */
  private onPictureLoaded = (): void => {
    const { prevUploadedImage } = this.screen;
    // The new crop is compared as a string with the last upload, so only an identical result
    // counts as saved.
    if (prevUploadedImage && this.cropView.current?.crop() === prevUploadedImage)
      this.setState({ isSavedCurrentImage: true });
  };

  protected renderRotateButtons(): ComponentChildren {
    const Icon = this.getPrototypeComponent(ContainerType.ICON);
    // The key forms the class and the text name, and the value is the method to call: "left" gives
    // "rotate-to-left", "pw-change-avatar-rotate-left" and rotateToLeft.
    const turns = { left: "rotateToLeft", right: "rotateToRight" } as const;
    return Object.entries(turns).map(([side, turn]) =>
      this.renderButton({
        className: `pw-ch-av-button rotate-to-${side} takes-each-click`,
        wrapperClassName: "rotate",
        text: <Icon value="refresh" label={this.getLocalizedText(`pw-change-avatar-rotate-${side}`)} />,
        isEnabled: Boolean(this.screen.image),
        // The component is looked up at the tap, not while drawing, when the reference may still
        // be empty.
        onTap: () => this.cropView.current?.[turn](),
      }),
    );
  }

  /**
   * The phone design has the rotate buttons below the picture. In other designs renderPageButtons
   * puts them in the row, so they appear once.
   */
  protected renderContent(): VNode {
    const { image } = this.screen;
    return (
      <div className="crop-avatar-block">
        {image ? (
          this.createContainerByPrototype(BaseContainerType.CropImageComponent, {
            ref: this.cropView,
            className: "crop-image",
            src: image,
            ratio: 1,
            allowRotation: true,
            isSavedCurrentImage: this.state.isSavedCurrentImage,
            setChangeUploadedCroppedImage: this.onFramingChanged,
            onLoad: this.onPictureLoaded,
          })
        ) : (
          <p className="no-avatars">{this.getLocalizedText("pw-change-avatar-pick")}</p>
        )}
        {this.isPhoneDesign() && (
          <div className="rotate-buttons buttons-holder">{this.renderRotateButtons()}</div>
        )}
      </div>
    );
  }

  protected override renderPageButtons(): ComponentChildren {
    // The file field lives in the widgets scope, so its results are passed on as notifications in
    // this widget's own scope.
    const FileInput = this.getWidgetsScopePrototypeComponent(
      BaseContainerType.PokerWidgetFileInputFieldContainer,
    );
    // The emphasis moves with the picture: without one the file button has the "first-step" class,
    // and with one apply is the main button. In the phone design the middle entry is false, which
    // Preact draws as nothing.
    return [
      <div key="file" className={classNames("button-wrapper", !this.screen.image && "first-step")}>
        <FileInput
          scopeName={this.getWidgetsScopeName()}
          fileInputKey="customize-avatar-file-input"
          tabIndex={0}
          buttonText={this.getLocalizedText("common-select-file")}
          onChange={() => {}}
          onCompleteReadFile={(image) =>
            this.sendScopeNotification(NotificationType.PW_CH_AV_READ_FILE_COMPLETE, image)
          }
          onReadFileError={(error) =>
            this.sendScopeNotification(NotificationType.PW_CH_AV_READ_FILE_ERROR, error)
          }
        />
      </div>,
      !this.isPhoneDesign() && this.renderRotateButtons(),
      this.renderButton({
        className: "pw-ch-av-button apply-button",
        text: this.getLocalizedText("pw-change-avatar-apply"),
        isEnabled: this.enableApply(),
        isMain: Boolean(this.screen.image),
        onTap: this.apply,
      }),
    ];
  }
}
