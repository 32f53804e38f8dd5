/*
 * Draws the avatar dialog: the current picture on top, tabs if there is more than one page, and
 * below them the container of the chosen page. What it shows comes from three mirrored models, and
 * a tap on a tab only sends a notice; the page changes once the screen model does. The request
 * flags decide when the picture looks disabled and when a spinner lies over the page. The one
 * thing the view remembers itself is the address of the last picture that loaded.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { AnyView } from "#framework/view/components";
import type { Mirrored } from "#framework/view/mirror";
import { mirror, mirrorWidgets } from "#framework/view/mirror";
import { cssUrl } from "#kit/logic/cssUrl";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as DesignType from "#registry/codes/DesignType";
import * as PlayerGender from "#registry/codes/PlayerGender";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { FormContainer } from "#shell/form/FormContainer";
import type { AvatarPage } from "./models";
import { ChangeAvatarPageType } from "./models";
import "./styles.css";

/**
 * The type of the component's state is derived from this table, so a model field has to be listed
 * here before a method can read it from the state.
 */
const mirrors = {
  pokerWidgetChangeAvatarScreenModel: mirror(ModelType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_MODEL, [
    "pages",
    "page",
    "avatarUrl",
    "screenReady",
  ]),
  pokerWidgetChangeAvatarModel: mirror(ModelType.POKER_WIDGET_CHANGE_AVATAR_MODEL, [
    "avatarPresetsRequested",
    "changeAvatarRequested",
    "removeAvatarRequested",
    "clubId",
  ]),
  pokerWidgetClientModel: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, ["userDetails"]),
};

/** A skin may list a page that isn't here; it stays empty. */
const tabs: Partial<Record<AvatarPage, { view: string; icon: string }>> = {
  [ChangeAvatarPageType.PREDEFINED]: { view: "PokerWidgetPredefinedAvatarsContainer", icon: "picture" },
  [ChangeAvatarPageType.CUSTOMIZE]: { view: "PokerWidgetCustomizeAvatarsContainer", icon: "upload" },
  [ChangeAvatarPageType.AI_AVATARS]: { view: "PokerWidgetAiAvatarsContainer", icon: "wand" },
  [ChangeAvatarPageType.MY_AVATARS]: { view: "PokerWidgetMyAvatarsContainer", icon: "person" },
};

/** The current picture, the tabs, and the page of the chosen one. */
export class PokerWidgetChangeAvatarContainer extends FormContainer<Mirrored<typeof mirrors>> {
  protected readonly pageClassName = "poker-widget-change-avatar";
  /**
   * Kept outside the state, so setting it causes no new rendering. It is only read the next time
   * the picture is drawn.
   */
  private shownUrl: string | null = null;

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pokerWidgetChangeAvatarScreenModel;
  }

  protected override allowEdit(): boolean {
    const { avatarPresetsRequested, changeAvatarRequested } = this.state.pokerWidgetChangeAvatarModel;
    return this.screen.screenReady && !avatarPresetsRequested && !changeAvatarRequested;
  }

  /**
   * A removal brings up the spinner but leaves editing allowed, so the current picture isn't
   * marked as disabled meanwhile.
   */
  protected override allowSpinner(): boolean {
    return !this.allowEdit() || this.state.pokerWidgetChangeAvatarModel.removeAvatarRequested;
  }

  /**
   * Icons need both the parameter and the phone design.
   */
  protected allowTabIcons(): boolean {
    return (
      this.getScopeParam(ParamType.changeAvatarDisplayIconWithTab) &&
      this.getWidgetsScopeParam(ParamType.design) === DesignType.PHONE
    );
  }

  /** It stays until the new one is there. */
  private renderFormerAvatar(): VNode | null {
    // Null until a first picture has loaded; the caller then falls back to the spinner.
    return this.shownUrl ? (
      <div className="image" style={{ backgroundImage: cssUrl(this.shownUrl) }} />
    ) : null;
  }

  protected renderCurrentAvatar(): VNode {
    const Picture = this.getPrototypeComponent(ContainerType.IMAGE_LOADER_COMPONENT);
    // Any other gender, and details that aren't there yet, give the male placeholder.
    const isFemale = this.state.pokerWidgetClientModel.userDetails?.gender === PlayerGender.FEMALE;
    const { avatarUrl, screenReady } = this.screen;
    // Forgets the old picture once there is none, or it would turn up again while the next one
    // loads.
    if (!avatarUrl) this.shownUrl = null;
    return (
      <div
        className={classNames(
          "current-avatar-block",
          !this.allowEdit() && "disabled",
          screenReady && !avatarUrl && "no-picture",
          isFemale ? "female" : "male",
        )}
      >
        <Picture
          className={`avatar-image ${isFemale ? "female" : "male"}`}
          src={avatarUrl}
          preloaderComponent={this.renderFormerAvatar() ?? this.renderSpinner()}
          onLoad={() => {
            // Takes the address this rendering was made with. After "1.png" has loaded and the
            // model changes to "2.png", "1.png" serves as the preloader until "2.png" is there.
            this.shownUrl = avatarUrl;
          }}
        />
      </div>
    );
  }

  protected renderTab(page: AvatarPage): VNode {
    const Tab = this.getPrototypeComponent(BaseContainerType.MenuItem_deprecated);
    const Icon = this.getPrototypeComponent(ContainerType.ICON);
    // With icons, only the current tab also shows its text; the others pass it to the icon as its
    // label. Without icons every tab shows its text.
    const [withIcon, isCurrent] = [this.allowTabIcons(), page === this.screen.page];
    const text = this.getLocalizedText(`pw-change-avatar-${page}-page`);
    return (
      <Tab
        key={page}
        className={classNames("tab-button", page, withIcon && "withIcon")}
        select={isCurrent}
        tabIndex={0}
        onTouchTap={() => this.sendScopeNotification(NotificationType.PW_CH_AV_CHANGE_PAGE, page)}
      >
        {withIcon && (
          <Icon
            className={`tab-button-icon ${page}`}
            value={tabs[page]?.icon}
            label={isCurrent ? undefined : text}
          />
        )}
        {(!withIcon || isCurrent) && text}
      </Tab>
    );
  }

  protected override getClassName(): string {
    // Only null means no club, so an id of 0 would still set the class.
    return classNames(
      super.getClassName(),
      this.state.pokerWidgetChangeAvatarModel.clubId !== null && "club",
    );
  }

  protected renderForm(): ComponentChildren {
    const { page } = this.screen;
    // Without a chosen page, or with one that has no entry in tabs, there is no view and nothing
    // is drawn.
    const view = page && tabs[page]?.view;
    // The page as key makes a change of tab build a new container, so no state is carried from one
    // page to the next.
    return (
      view &&
      this.createScopeContainerByPrototype<AnyView>(view, { key: page, scopeName: this.getScopeName() })
    );
  }

  protected override renderContent(): VNode {
    const { pages } = this.screen;
    // The key on the page's content rebuilds it when the number of pages changes, say from 3 to 4;
    // other pages in the same number leave it in place.
    return (
      <div className="poker-widget-change-avatar-content">
        {this.renderCurrentAvatar()}
        {pages.length > 1 && <div className="tab-buttons">{pages.map((page) => this.renderTab(page))}</div>}
        <div key={pages.length} className="change-avatar-page-content">
          {this.renderForm()}
          {this.allowSpinner() && this.renderSpinner()}
        </div>
      </div>
    );
  }
}
