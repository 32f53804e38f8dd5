/*
 * Draws two of the avatar pages as grids of picture buttons. The abstract class turns a list of
 * tiles into markup, while each page below it only maps its own model data to tiles and names its
 * CSS classes. Taps change nothing here: choosing and removing go out as scope notifications, and
 * the tiles are worked out again from the mirrored models at the next render.
 */
import type { VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { Mirrored } from "#framework/view/mirror";
import { mirror } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { Questions } from "#shell/host/Questions";
import type { AvatarId } from "../models";
import { AvatarPageContainer } from "./AvatarPageContainer";

const mirrors = {
  pokerWidgetChangeAvatarScreenModel: mirror(ModelType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_MODEL, [
    "avatarUrl",
    "myAvatars",
  ]),
  pokerWidgetChangeAvatarModel: mirror(ModelType.POKER_WIDGET_CHANGE_AVATAR_MODEL),
};

/**
 * The common form to which both pages reduce their data, so that the drawing code needn't know
 * where a picture comes from.
 */
interface Tile {
  /** One without it can't be chosen. */
  avatarId?: AvatarId;
  url?: string;
  /**
   * Left out, it counts as false.
   */
  selected?: boolean;
  /**
   * Has an effect only together with an avatarId, as the removal is asked for by id.
   */
  removable?: boolean;
}

/** Pictures to choose from. */
abstract class AvatarGridContainer extends AvatarPageContainer<object, Mirrored<typeof mirrors>> {
  protected abstract readonly tileClassName: string;
  private readonly questions = new Questions(this);

  protected abstract getTiles(): Tile[];

  override models() {
    return mirrors;
  }

  /**
   * Any one of the three requests is enough to disable the tiles, so a second choice can't start
   * from here while a change or an upload is still under way.
   */
  protected override allowEdit(): boolean {
    const { avatarPresetsRequested, changeAvatarRequested, uploadMyAvatarRequested } =
      this.state.pokerWidgetChangeAvatarModel;
    return !avatarPresetsRequested && !changeAvatarRequested && !uploadMyAvatarRequested;
  }

  /**
   * The notification is sent from the confirm callback alone, so merely asking leaves the list as
   * it is.
   */
  private confirmRemoval(avatarId: AvatarId): void {
    this.questions.ask(avatarId, {
      content: this.getLocalizedText("pw-change-avatar-confirm-remove"),
      confirmText: this.getLocalizedText("pw-confirm-ok"),
      cancelText: this.getLocalizedText("pw-confirm-cancel"),
      confirm: () => this.sendScopeNotification(NotificationType.PW_CH_AV_REMOVE_AVATAR, { avatarId }),
    });
  }

  /**
   * The list key falls back to the URL for a tile without an id. Such a tile's button is disabled,
   * which is what the non-null assertion on avatarId in the tap handler relies on.
   */
  protected renderTile({ avatarId, url, selected = false, removable }: Tile, index: number): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    const Picture = this.getPrototypeComponent(ContainerType.IMAGE_LOADER_COMPONENT);
    const Icon = this.getPrototypeComponent(ContainerType.ICON);
    // Pictures have no names of their own, so they are numbered from 1: index 0 gives picture 1.
    // The removal label contains this name, which lets a screen reader tell the remove buttons
    // apart.
    const name = this.getLocalizedText("pw-change-avatar-picture", { 0: index + 1 });
    const removal = this.getLocalizedText("pw-change-avatar-remove", { 0: name });
    return (
      <li key={avatarId ?? url} className="avatar-tile">
        <Button
          className={classNames(this.tileClassName, selected && "selected")}
          tabIndex={0}
          aria={{ "aria-label": name, "aria-pressed": selected }}
          disable={!this.allowEdit() || avatarId === undefined}
          onTouchTap={() =>
            this.sendScopeNotification(NotificationType.PW_CH_AV_CHANGE_AVATAR_REQUEST, {
              avatarId: avatarId!,
            })
          }
        >
          <Picture className="avatar-image" src={url} preloaderComponent={this.renderSpinner()} />
          <div className="frame" />
          <div className="check-ico" />
        </Button>
        {removable && avatarId !== undefined && (
          <Button
            className="remove-button"
            tabIndex={0}
            aria={{ "aria-label": removal }}
            onTouchTap={() => this.confirmRemoval(avatarId)}
          >
            <Icon value="close_popup" />
          </Button>
        )}
      </li>
    );
  }

  /**
   * A list that hasn't arrived gives no tiles, just as an empty one does, so both end in the text
   * for no avatars.
   */
  protected renderContent(): VNode {
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    const tiles = this.getTiles();
    return (
      <div className="avatars">
        {tiles.length ? (
          <ScrollPanel>
            <ul className="avatar-tiles">{tiles.map((tile, index) => this.renderTile(tile, index))}</ul>
          </ScrollPanel>
        ) : (
          <p className="no-avatars">{this.getLocalizedText("pw-change-avatar-none")}</p>
        )}
      </div>
    );
  }
}

export class PokerWidgetPredefinedAvatarsContainer extends AvatarGridContainer {
  protected readonly pageClassName = "poker-widget-predefined-avatars";
  protected readonly tileClassName = "predefined-avatar";

  /**
   * Presets carry no selected flag, so the current one is found by comparing URLs. The Boolean
   * check matters when no picture is set: avatarUrl is then "", and a preset with an empty url
   * would otherwise look selected.
   */
  protected getTiles(): Tile[] {
    const { avatarUrl } = this.state.pokerWidgetChangeAvatarScreenModel;
    const presets = this.state.pokerWidgetChangeAvatarModel.avatarPresets ?? [];
    return presets.map(({ avatarId, url }) => ({
      avatarId,
      url,
      selected: Boolean(url) && url === avatarUrl,
    }));
  }
}

export class PokerWidgetMyAvatarsContainer extends AvatarGridContainer {
  protected readonly pageClassName = "poker-widget-my-avatars";
  protected readonly tileClassName = "my-avatar";

  /**
   * Here the list itself says which picture is selected, so avatarUrl isn't needed, and its
   * deletable flag decides which tiles get a remove button.
   */
  protected getTiles(): Tile[] {
    const own = this.state.pokerWidgetChangeAvatarScreenModel.myAvatars ?? [];
    return own.map(({ id, url, selected, deletable }) => ({
      avatarId: id,
      url,
      selected,
      removable: deletable,
    }));
  }
}
