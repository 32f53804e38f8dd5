/*
 * Runs the avatar screen: it waits for the data, decides which pages to offer, and turns the
 * pages' notifications into model updates and requests. The constructor wires three groups of
 * handlers, for existing avatars, files and generated pictures, and all of them meet in one screen
 * model. Changes, removals and uploads are sent as notifications and answered by success or
 * failure ones, while opening a file and generating a picture run here through GuardedRequests.
 * The fetched list has the last word: it is asked for again after a removal or a lost answer.
 */
import { CustomError } from "#framework/errors";
import type { RequestResult } from "#framework/requests/calls";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { getBase64Image, loadImage } from "#services/helper/loading";
import { UNCONFIRMED } from "#shell/form/textOfFailure";
import type { Prerequisite } from "#shell/waiting/Prerequisites";
import { ScreenController } from "#shell/waiting/ScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import { avatars } from "#web-api/avatars";
import { isLost, isNotFound } from "./dataController";
import type { AvatarPage } from "./models";
import { ChangeAvatarPageType } from "./models";

/** The kinds of requests that fetch a generated picture, and that open one from a file. */
const GENERATED = "generatedPicture";
/**
 * A kind of its own, so that a new generation can drop a generated picture still loading without
 * touching a file that is being opened.
 */
const PICKED = "pickedPicture";

const dataOf = (widget: PokerWidgetBaseController) =>
  widget.getScopeModel(ModelType.POKER_WIDGET_CHANGE_AVATAR_MODEL).fields;

/** When a reload fails, those of an earlier showing serve. */
const presets: Prerequisite = {
  // Presets from before don't count while a request is running. The screen thus waits for the
  // reload to end and then takes the new list or, after a failure, the old one.
  isThere: (widget) => Boolean(dataOf(widget).avatarPresets) && !dataOf(widget).avatarPresetsRequested,
  ask: (widget) => widget.sendScopeNotification(NotificationType.PW_CH_AV_AVATAR_PRESETS_REQUEST),
  arrived: [
    NotificationType.PW_CH_AV_AVATAR_PRESETS_SUCCESS,
    NotificationType.PW_CH_AV_AVATAR_PRESETS_FAILED,
  ],
  failed: NotificationType.PW_CH_AV_AVATAR_PRESETS_FAILED,
  getScope: (widget) => widget.getScopeName(),
};

const myAvatars: Prerequisite = {
  // An empty list counts as there, since Boolean([]) is true; only a missing one keeps the screen
  // waiting. A running request isn't looked at, so a reload after a removal doesn't make the list
  // count as missing.
  isThere: (widget) =>
    Boolean(widget.getScopeModel(ModelType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_MODEL).getMyAvatars()),
  ask: (widget) => widget.sendScopeNotification(NotificationType.PW_CH_AV_GET_MY_AVATAR_REQUEST),
  arrived: [NotificationType.PW_CH_AV_GET_MY_AVATAR_SUCCESS],
  failed: NotificationType.PW_CH_AV_GET_MY_AVATAR_FAILED,
  getScope: (widget) => widget.getScopeName(),
};

/** Keeps the current picture, the player's own ones, and the one that is being prepared. */
export class PokerWidgetChangeAvatarScreenController extends ScreenController {
  /**
   * The model is passed as a function and so looked up when it is needed, not while the fields are
   * being set up.
   */
  private readonly pictures = new GuardedRequests(this, () => this.screenModel);

  /**
   * The handlers that are arrow function fields, such as openPicked and generate, are set right
   * after super returns. They can be registered in this body, but would still be undefined if the
   * base constructor did it.
   */
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_CONTROLLER);
    const close = () => this.sendScopeNotification(NotificationType.PW_CH_AV_SEND_CLOSE);
    this.addScopeHandler(NotificationType.WA_OK, () => this.screenModel.sendForm());
    this.addScopeHandler(NotificationType.WA_CLOSE, close);
    this.addScopeHandler(NotificationType.PW_CH_AV_CANCEL, close);
    this.addScopeHandler(NotificationType.PW_CH_AV_CHANGE_PAGE, (page) => {
      // The list is filled by onReady. A request for a page that was left out there is ignored.
      if (this.screenModel.getPages().includes(page)) this.screenModel.setPage(page);
    });
    this.addAvatarHandlers();
    this.addUploadHandlers();
    this.addGenerationHandlers();
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_MODEL);
  }

  /**
   * A field and not a method, so that it keeps its `this` when handed over as a bare callback. An
   * empty message falls back to the general text too, because || also skips "".
   */
  private showFailure = ({ error }: RequestResult): void =>
    this.showOutcome(error?.message || this.getLocalizedText("widgets-ie-unknown"));

  /** A change whose answer was lost may have been made: the list shows it. */
  private showChangeFailure = (result: RequestResult): void => {
    if (isLost(result.error)) {
      this.showOutcome(this.getLocalizedText(UNCONFIRMED));
      myAvatars.ask(this);
    } else this.showFailure(result);
  };

  // Getting ready

  protected override getPrerequisites() {
    // checkScreenReady holds the screen back until all of these are there.
    return [presets, myAvatars, SharedData.permissions];
  }

  override initWidget(): void {
    if (this.clientModel.getGuest()) return;
    // The gender chooses the placeholder; nobody waits for that.
    if (!dataOf(this).clubId && !this.clientModel.getUserDetails()) SharedData.userDetails.ask(this);
    this.prerequisites.request(presets);
  }

  /**
   * Requests for pictures are reset before the model is, so that a late answer doesn't fill the
   * emptied model again.
   */
  override resetWidget(): void {
    super.resetWidget();
    this.pictures.reset();
    this.getScopeController(ControllerType.POKER_WIDGET_CHANGE_AVATAR_CONTROLLER).resetData();
    // Read before the reset and handed back to it, so these two outlive the data of the showing.
    const { isShown, keyboardActive } = this.screenModel.fields;
    this.screenModel.reset({ isShown, keyboardActive });
  }

  /**
   * May be called repeatedly: it returns early while something is missing and again once the
   * screen is ready. onReady has to come first, so that the pages and the current page are set by
   * the time the screen is reported ready.
   */
  protected override checkScreenReady(): void {
    if (this.screenModel.getScreenReady() || !this.prerequisites.areThere()) return;
    this.onReady();
    this.setWidgetScreenReady(true);
  }

  /** Offers the pages that the skin lists and the player may use. */
  protected onReady(): void {
    const rights = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_COMMON_MODEL);
    // Lists only the pages that depend on a right or a parameter. A page without an entry here is
    // offered whenever the skin lists it.
    const isOffered: Partial<Record<AvatarPage, boolean>> = {
      [ChangeAvatarPageType.PREDEFINED]: rights.getPredefinedAvatarShow(),
      [ChangeAvatarPageType.CUSTOMIZE]: rights.getCustomizeAvatarShow(),
      [ChangeAvatarPageType.AI_AVATARS]: Boolean(this.getScopeParam(ParamType.aiAvatars)),
    };
    // The ?? lets pages without an entry through, while an explicit false stays false. If the skin
    // lists PREDEFINED and CUSTOMIZE and the right to customize is false, [PREDEFINED] remains.
    // The skin's order is kept.
    const pages = this.getScopeParam<AvatarPage[]>(ParamType.tabs)!.filter((page) => isOffered[page] ?? true);
    const wanted = this.getScopeParam(ParamType.defaultPage);
    // The configured page wins if it is among those offered, then the first one; with no pages at
    // all the current page is null.
    this.screenModel.update({ pages, page: pages.find((page) => page === wanted) ?? pages[0] ?? null });
  }

  // The current picture and the player's own ones

  private addAvatarHandlers(): void {
    const reload = () => myAvatars.ask(this);
    this.addScopeHandler(NotificationType.PW_CH_AV_GET_MY_AVATAR_SUCCESS, (list) => {
      // The current picture is derived from the list, so both are written in one update. With
      // nothing selected the URL becomes "".
      this.screenModel.update({
        myAvatars: list,
        avatarUrl: list.find(({ selected }) => selected)?.url ?? "",
      });
      // A player without pictures still gets one to look at: the default avatar's answer fills in
      // the URL that was just emptied.
      if (!list.length) this.sendScopeNotification(NotificationType.PW_CH_AV_GET_DEFAULT_AVATARS_REQUEST);
    });
    this.addScopeHandler(NotificationType.PW_CH_AV_GET_MY_AVATAR_FAILED, (result) => {
      // Before the screen is ready, this same notification is the failure of the myAvatars
      // prerequisite, so this handler stays out of it.
      if (this.screenModel.getScreenReady()) this.showFailure(result);
    });
    this.addScopeHandler(NotificationType.PW_CH_AV_GET_DEFAULT_AVATAR_SUCCESS, ({ id, url }) =>
      this.screenModel.update({ avatarId: id || "", avatarUrl: url ?? "" }),
    );
    this.addScopeHandler(NotificationType.PW_CH_AV_GET_DEFAULT_AVATARS_FAILED, ({ error }) => {
      // Only a "not found" proves that there is no default avatar. After other errors the picture
      // shown so far stays.
      if (isNotFound(error)) this.screenModel.update({ avatarId: "", avatarUrl: "" });
    });

    this.addScopeHandler(NotificationType.PW_CH_AV_CHANGE_AVATAR_SUCCESS, ({ isPast, ...chosen }) => {
      // An answer marked isPast isn't written to the model; the list is fetched instead.
      if (isPast) return reload();
      const { avatarId } = chosen;
      // Moves the selection at once, without waiting for the server. With own avatars "a"
      // (selected) and "b", choosing "b" sets the flag to false on "a" and to true on "b". If the
      // list is missing, the result is undefined.
      const list = this.screenModel.getMyAvatars()?.map((own) => ({ ...own, selected: own.id === avatarId }));
      // Forgetting the last upload matters here: the upload handler skips a picture equal to it,
      // so the player couldn't go back to that picture after choosing another.
      this.screenModel.update({ ...chosen, myAvatars: list, prevUploadedImage: null });
      // Nothing is selected when the chosen avatar isn't among the player's own, as can happen
      // with a preset, or when there was no list. Only the server can then tell how the list
      // looks.
      if (!list?.some(({ selected }) => selected)) reload();
    });
    this.addScopeHandler(NotificationType.PW_CH_AV_CHANGE_AVATAR_FAILED, this.showChangeFailure);

    // The avatar leaves the list before the server answers. Whatever the answer is, the list is
    // fetched again afterwards, which confirms the removal or undoes it.
    this.addScopeHandler(NotificationType.PW_CH_AV_REMOVE_AVATAR, ({ avatarId }) => {
      const { myAvatars, prevUploadedImage } = this.screenModel.fields;
      const removed = myAvatars?.find(({ id }) => id === avatarId);
      // Also stops a second removal of the same avatar, since the first has already taken it off
      // the list.
      if (!removed) return;
      // If the selected avatar goes, the last upload is forgotten as well, so that the same
      // picture can be sent again.
      this.screenModel.update({
        myAvatars: myAvatars!.filter((own) => own !== removed),
        prevUploadedImage: removed.selected ? null : prevUploadedImage,
      });
      this.sendScopeNotification(NotificationType.PW_CH_AV_REMOVE_AVATAR_REQUEST, { avatarId });
    });
    // Needed even though the avatar is already off the list: the removal doesn't touch avatarUrl,
    // which is set anew when the list arrives.
    this.addScopeHandler(NotificationType.PW_CH_AV_REMOVE_AVATAR_SUCCESS, reload);
    this.addScopeHandler(NotificationType.PW_CH_AV_REMOVE_AVATAR_FAILED, (result) => {
      this.showChangeFailure(result);
      // For a lost answer, showChangeFailure has already asked for the list. In the other cases it
      // is asked for here, to bring back an avatar that the server kept.
      if (!isLost(result.error)) reload();
    });
  }

  // A picture from a file

  private addUploadHandlers(): void {
    const screen = () => this.screenModel;
    this.addScopeHandler(NotificationType.PW_CH_AV_READ_FILE_ERROR, ({ text }) => this.showOutcome(text));
    this.addScopeHandler(NotificationType.PW_CH_AV_READ_FILE_COMPLETE, this.openPicked);
    this.addScopeHandler(NotificationType.PW_CH_AV_CHANGE_CROPPED_IMAGE, (croppedImage) =>
      screen().update({ croppedImage, isChangeUploadedCroppedImage: false }),
    );
    this.addScopeHandler(NotificationType.PW_CH_AV_CHANGE_UPLOADED_CROPPED_IMAGE, (isChanged) =>
      screen().setIsChangeUploadedCroppedImage(isChanged),
    );
    this.addScopeHandler(NotificationType.PW_CH_AV_UPLOAD_AVATAR, () => {
      const { croppedImage, image, prevUploadedImage } = screen().fields;
      // A crop goes before the whole picture. The comparison below keeps repeated taps from
      // uploading the same picture twice; as only a success stores prevUploadedImage, a failed
      // upload can be tried again.
      const picture = croppedImage || image;
      if (picture !== prevUploadedImage) this.upload(picture);
    });
    this.addScopeHandler(
      NotificationType.PW_CH_AV_GET_UPLOAD_MY_AVATAR_SUCCESS,
      ({ url = "", status, sent, isPast }) => {
        // What is remembered is `sent` and not the model's present picture, because the crop may
        // have changed since. An answer marked isPast leaves the model alone, yet the notice or
        // the reload below still follows.
        if (!isPast) screen().update({ avatarUrl: url, prevUploadedImage: sent });
        const text = this.getLocalizedText("pw-change-avatar-need-approve");
        if (status?.hasNotApproved)
          this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ALERT, { text });
        else myAvatars.ask(this);
      },
    );
    this.addScopeHandler(NotificationType.PW_CH_AV_GET_UPLOAD_MY_AVATAR_FAILED, this.showChangeFailure);
  }

  /** Not every web view can read each kind of picture. Until it's clear that this one can, the former one stays. */
  private openPicked = (image: string): Promise<void> =>
    this.pictures.send({
      kind: PICKED,
      whenBusy: "replace",
      // Loading serves only as a test that the picture can be shown. Its result is dropped, and
      // `read` returns the original string.
      call: () => loadImage(image),
      read: () => image,
      // The crop has to be cleared with the new picture: it takes precedence at upload, so a
      // leftover one would be sent in place of the file just picked.
      success: () => this.screenModel.update({ image, croppedImage: null, prevUploadedImage: null }),
      failed: () => this.showOutcome(this.getLocalizedText("pw-change-avatar-unreadable")),
    });

  /**
   * Does nothing without a picture, so callers may pass on a model field that is still null.
   */
  private upload(avatar: string | null): void {
    if (avatar)
      this.sendScopeNotification(NotificationType.PW_CH_AV_GET_UPLOAD_MY_AVATAR_REQUEST, { avatar });
  }

  // A picture from a description

  private addGenerationHandlers(): void {
    const screen = () => this.screenModel;
    this.addScopeHandler(NotificationType.PW_CH_AV_GENERATE, this.generate);
    this.addScopeHandler(NotificationType.PW_CH_AV_GENERATE_DESCRIPTION_CHANGE, (text) => {
      // While a generation is running the description is frozen, so the text on the screen stays
      // the one that the coming picture belongs to.
      if (!screen().getGenerateAvatarRequested()) screen().setGenerateAvatarDescription(text);
    });
    this.addScopeHandler(NotificationType.PW_CH_AV_APPLY_GENERATED, () =>
      this.upload(screen().getGeneratedAvatar()),
    );
    this.addScopeHandler(NotificationType.PW_CH_AV_SHOW_SHARE_PANEL, (isActive) =>
      screen().setSharePanelIsActive(isActive),
    );
    this.addScopeHandler(NotificationType.PW_CH_AV_TEXT_AREA_KEYBOARD_ACTIVE, (isActive) =>
      screen().setKeyboardActive(isActive),
    );
  }

  /**
   * Works in two steps: this request yields only the picture's URL, and loadGenerated then fetches
   * the picture itself as a request of another kind.
   */
  private generate = (): Promise<void> =>
    this.pictures.send({
      flag: "generateAvatarRequested",
      isSlow: true,
      call: () => {
        // The former result is dropped before the new request goes out, both a picture still
        // loading and one already shown. Otherwise the old picture could be applied as if it came
        // from the new description.
        this.pictures.reset(GENERATED);
        this.screenModel.update({ generatedAvatar: null, generatedAvatarUrl: "" });
        const description = this.screenModel.getGenerateAvatarDescription();
        return avatars.avatarsWebService.generate({ description });
      },
      read: (reply) => avatars.avatarsDataParser.parseGenerateAvatarData(reply),
      success: ({ data }) => this.loadGenerated(data.url ?? ""),
      failed: this.showFailure,
    });

  /** The player may describe the next picture meanwhile; its generation then drops this one. */
  private loadGenerated(url: string): void {
    this.screenModel.setGeneratedAvatarUrl(url);
    this.pictures.send({
      kind: GENERATED,
      call: () => this.getBase64ByUrl(url),
      // Nothing is left to parse, as the call already gives the finished string.
      read: (picture) => picture,
      success: ({ data }) => this.screenModel.setGeneratedAvatar(data),
      failed: (result) => {
        // Returns the model to its state at the start of the generation, with neither URL nor
        // picture.
        this.screenModel.setGeneratedAvatarUrl("");
        this.showFailure(result);
      },
    });
  }

  /** A canvas may read only the pictures of servers that allow it, so this one comes through the operator's proxy. */
  protected async getBase64ByUrl(url: string): Promise<string> {
    // The await keeps a failed load inside the try. The technical error is replaced by a localized
    // one, whose message showFailure then displays.
    try {
      // The two parts are joined without a separator, so the parameter has to end with whatever
      // the proxy expects before the address.
      const { img } = await loadImage(this.getParam(ParamType.corsProxyURL) + url, {
        useCrossOriginImages: true,
      });
      return getBase64Image(img);
    } catch {
      throw new CustomError(this.getLocalizedText("pw-change-avatar-loading-image-error"));
    }
  }
}
