/*
 * Draws the page on which a picture is generated from a description, then saved or shared. It
 * makes no web call itself: what the player does goes out as notifications, and the outcome comes
 * back through two mirrored models. The picture's address and its data are separate fields, and
 * the time between them is shown as loading. Saving and sharing wait for the data, while editing
 * is locked during both generation and upload.
 */
import type { ComponentChildren, VNode } from "preact";
import { createRef } from "preact";
import type { Mirrored } from "#framework/view/mirror";
import { mirror } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { textOf } from "#shell/form/FieldsContainer";
import { AvatarPageContainer } from "./AvatarPageContainer";

/**
 * The page reads the models only through these fields, so one that is newly needed must be added
 * to the list.
 */
const mirrors = {
  pokerWidgetChangeAvatarScreenModel: mirror(ModelType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_MODEL, [
    "generateAvatarRequested",
    "generatedAvatar",
    "generatedAvatarUrl",
    "generateAvatarDescription",
    "sharePanelIsActive",
  ]),
  pokerWidgetChangeAvatarModel: mirror(ModelType.POKER_WIDGET_CHANGE_AVATAR_MODEL, [
    "uploadMyAvatarRequested",
  ]),
};

/** Where the share panel stands against its button. */
interface Placement {
  targetAnchor?: number;
  anchor?: number;
  offsetY?: number;
}

/** The player describes a picture, has it made, and keeps or shares it. */
export class PokerWidgetAiAvatarsContainer extends AvatarPageContainer<Placement, Mirrored<typeof mirrors>> {
  /**
   * A static field hides the parent's field of the same name, so the parent's defaults are spread
   * in first. The panel stands 8 away from its button unless the props say otherwise.
   */
  static override defaultProps = {
    ...AvatarPageContainer.defaultProps,
    targetAnchor: 0,
    anchor: 0,
    offsetY: 8,
  };

  protected readonly pageClassName = "poker-widget-ai-avatars";
  /**
   * Serves twice: the popup is placed against this block, and the focus returns into it when the
   * panel is closed by key.
   */
  private readonly shareBlock = createRef<HTMLDivElement>();

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pokerWidgetChangeAvatarScreenModel;
  }

  /**
   * Generation and upload lock each other out, so the picture cannot be replaced while it is being
   * saved.
   */
  protected override allowEdit(): boolean {
    return (
      !this.screen.generateAvatarRequested && !this.state.pokerWidgetChangeAvatarModel.uploadMyAvatarRequested
    );
  }

  /** While the picture that was made is fetched. */
  protected override allowSpinner(): boolean {
    // An address without data means loading. With both the picture is shown, and with neither the
    // hint.
    const { generatedAvatarUrl, generatedAvatar } = this.screen;
    return Boolean(generatedAvatarUrl) && !generatedAvatar;
  }

  /**
   * An empty description keeps the button disabled, even when nothing else is running.
   */
  protected enableGenerate(): boolean {
    return this.allowEdit() && Boolean(this.screen.generateAvatarDescription);
  }

  /**
   * Whether the panel is open is kept in the screen model, so this only announces the wish and the
   * mirrored field brings it back.
   */
  private showSharePanel(isActive: boolean): void {
    this.sendScopeNotification(NotificationType.PW_CH_AV_SHOW_SHARE_PANEL, isActive);
  }

  /** The key must not close the whole widget, too. */
  private closeSharePanelByKey = (): false => {
    this.showSharePanel(false);
    // The focused element goes away with the panel, so the focus is moved to the first element in
    // the share block that has a tabindex, which is meant to be the share button.
    this.shareBlock.current?.querySelector<HTMLElement>("[tabindex]")?.focus();
    return false;
  };

  private generateOnEnter = (event: KeyboardEvent): void => {
    if (event.key !== "Enter") return;
    // Enter adds no line break, even when nothing can be generated at the moment.
    event.preventDefault();
    // The text is taken from the event, so it does not depend on the model having caught up with
    // the typing. Ignoring repeats keeps a held key from sending one request after another.
    if (textOf(event) && this.allowEdit() && !event.repeat)
      this.sendScopeNotification(NotificationType.PW_CH_AV_GENERATE);
  };

  private shareLink = (): void => {
    const { generatedAvatar, generatedAvatarUrl } = this.screen;
    // The picture's data goes out with the share notification, while the clipboard gets the
    // address. Both are read before the panel is closed.
    this.sendNotification(NotificationType.PW_CH_AV_SHARE_LINK, { generatedAvatar });
    this.sendWidgetsScopeNotification(NotificationType.PW_COPY_TO_CLIPBOARD, generatedAvatarUrl);
    this.showSharePanel(false);
  };

  /**
   * The panel is drawn into the widget's root element through a portal, yet placed against the
   * share block. That block must already be in the page, as it is when the panel is opened by its
   * button. In the phone design it opens upwards, otherwise downwards.
   */
  protected renderSharePanel(): VNode {
    const Portal = this.getPrototypeComponent(BaseContainerType.PortalComponent);
    const Popup = this.getPrototypeComponent(BaseContainerType.PopupComponent);
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    const { targetAnchor, anchor, offsetY } = this.props;
    return (
      <Portal target={document.querySelector(".poker-widget-change-avatar")}>
        <Popup
          className="change-avatar-share-buttons"
          target={this.shareBlock.current}
          place={this.isPhoneDesign() ? "top" : "bottom"}
          {...{ targetAnchor, anchor, offsetY }}
        >
          <Panel
            className="change-avatar-share-select-panel"
            tabIndex={0}
            hotKeysMap={this.getParam(ParamType.popupHotKeys)}
            hotKeysHandlers={{ closePopup: this.closeSharePanelByKey }}
            onClickOutside={() => this.showSharePanel(false)}
          >
            <div className="change-avatar-share-panel-content">
              <Button
                className="change-avatar-share-item"
                contentClassName="share-item-span share-item-link"
                tabIndex={0}
                autoFocus
                onTouchTap={this.shareLink}
              >
                {this.getLocalizedText("pw-change-avatar-share-link")}
              </Button>
            </div>
          </Panel>
        </Popup>
      </Portal>
    );
  }

  protected renderHint(): VNode {
    return <p className="no-avatars">{this.getLocalizedText("pw-change-avatar-ai-preview")}</p>;
  }

  /**
   * While there is no picture the loader shows a spinner or the hint, as allowSpinner decides, and
   * the share button stays disabled.
   */
  protected renderPreview(): VNode {
    const Picture = this.getPrototypeComponent(ContainerType.IMAGE_LOADER_COMPONENT);
    const Button = this.getPrototypeComponent(ContainerType.SIMPLE_BUTTON);
    const { generatedAvatar, sharePanelIsActive } = this.screen;
    return (
      <div className="avatar-preview-block">
        <Picture
          className="avatar-preview"
          src={generatedAvatar}
          pendingComponent={this.allowSpinner() ? this.renderSpinner() : this.renderHint()}
        />
        <div className="poker-widget-ai-avatars-share-panel" ref={this.shareBlock}>
          <Button
            className="poker-widget-ai-avatars__simple_button poker-widget-ai-avatars__share-button"
            label={this.getLocalizedText("pw-change-avatar-share")}
            tabIndex={0}
            useText={false}
            useIcon
            icon="shareAvatar"
            disabled={!generatedAvatar}
            onTouchTap={() => this.showSharePanel(true)}
          />
        </div>
        {sharePanelIsActive && this.renderSharePanel()}
      </div>
    );
  }

  protected renderContent(): ComponentChildren {
    const TextArea = this.getPrototypeComponent(BaseContainerType.TextArea);
    // One text serves as both the label and the placeholder of the description field.
    const hint = this.getLocalizedText("pw-change-avatar-ai-description");
    // The field shows the model's value and reports each change as a notification. Its length
    // limit is a scope parameter, 512 unless it is set otherwise.
    return [
      this.renderPreview(),
      <div key="description" className="description-block">
        <TextArea
          className="field-value"
          label={hint}
          placeholder={hint}
          value={this.screen.generateAvatarDescription}
          maxLength={this.getScopeParam(ParamType.aiDescriptionMaxLength)}
          disabled={!this.allowEdit()}
          onChange={(event) =>
            this.sendScopeNotification(NotificationType.PW_CH_AV_GENERATE_DESCRIPTION_CHANGE, textOf(event))
          }
          onKeyPress={this.generateOnEnter}
        />
      </div>,
    ];
  }

  protected override renderPageButtons(): ComponentChildren {
    // Moves the emphasis: without a picture generate is the main button, and afterwards save is.
    // Each button shows its own progress, while allowEdit disables both during either task.
    const hasPicture = Boolean(this.screen.generatedAvatar);
    return [
      this.renderNoticeButton(
        "generate-button",
        "pw-change-avatar-generate",
        NotificationType.PW_CH_AV_GENERATE,
        {
          isEnabled: this.enableGenerate(),
          isMain: !hasPicture,
          isWorking: this.screen.generateAvatarRequested,
        },
      ),
      this.renderNoticeButton(
        "save-button",
        "pw-change-avatar-save",
        NotificationType.PW_CH_AV_APPLY_GENERATED,
        {
          isEnabled: hasPicture && this.allowEdit(),
          isMain: hasPicture,
          isWorking: this.state.pokerWidgetChangeAvatarModel.uploadMyAvatarRequested,
        },
      ),
    ];
  }
}
