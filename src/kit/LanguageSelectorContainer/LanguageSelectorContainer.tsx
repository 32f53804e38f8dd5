/*
 * Turns a list of languages into the items of a select, and passes on the one that is chosen. The
 * list and the current language come from the owner's props or, each on its own, from the settings
 * model of the page. A choice goes back the same two ways: to the owner's handler if there is one,
 * otherwise as a notification that changes the user's setting. Flags are looked up through the
 * helper model, and they also decide whether the items need names.
 */
import type { ComponentChildren } from "preact";
import { BaseContainer, type ModelBindings } from "#framework/view/BaseContainer";
import { rootClassNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import * as ContainerType from "#registry/ContainerType";
import * as UserSettingKey from "#registry/codes/UserSettingKey";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";

interface Locale {
  /** Its code. */
  value: string;
  label: string;
}

interface LanguageSelectorProps {
  visible?: boolean;
  useIcon?: boolean;
  useText?: boolean;
  useArrow?: boolean;
  /** Shows the languages' codes in place of their names. */
  shortText?: boolean;
  /** The current language, and those to choose from; otherwise those of the page around the widgets. */
  value?: string;
  localeList?: Locale[];
  onSelectHandler?: (locale: string) => void;
  customSelectProps?: PropsOf<"SELECT">;
}

interface LanguageSelectorState {
  settingsScreenModel?: { localeList?: Locale[]; locale?: string } | null;
}

interface Countries {
  convertLocaleToCountry(locale: string): string;
}

/** Lets the player choose a language by its flag. */
export class LanguageSelectorContainer extends BaseContainer<LanguageSelectorProps, LanguageSelectorState> {
  static override defaultProps = {
    ...BaseContainer.defaultProps,
    t: ContainerType.LANGUAGE_SELECTOR_CONTAINER,
    baseClassName: "LanguageSelectorContainer",
    className: "",
    variant: "default",
    color: "dark",
    visible: true,
    useIcon: true,
    useText: false,
    useArrow: true,
    shortText: false,
  };

  override models(): ModelBindings {
    // A model of the page around the widgets, where there is one.
    const model = "SETTINGS_SCREEN_MODEL";
    // Without the model nothing is bound, and the selector lives by its props alone.
    return this.hasModel(model) ? { settingsScreenModel: { model, fields: ["localeList", "locale"] } } : {};
  }

  private getLocaleList(): Locale[] {
    // Only a missing list falls back to the model. An empty one from the owner stands, and so
    // hides the selector.
    const locales = this.props.localeList ?? this.state.settingsScreenModel?.localeList;
    return Array.isArray(locales) ? locales : [];
  }

  private getCurrentLocale(): string | undefined {
    return this.props.value ?? this.state.settingsScreenModel?.locale;
  }

  private handleSelect = (locale: string): void => {
    const { onSelectHandler } = this.props;
    // The handler replaces the notification: an owner that passes one has to apply and store the
    // choice itself.
    if (onSelectHandler) onSelectHandler(locale);
    else
      this.sendNotification(NotificationType.CHANGE_USER_SETTING, {
        key: UserSettingKey.locale,
        value: locale,
        save: true,
      });
  };

  private getFlag = ({ value }: Locale): string => {
    // Without the helper model, or a country for the language, the class ends at "flag_icon_".
    // Languages without a country therefore count as having the same flag.
    const country = this.getParam<Countries>(ParamType.helperModel)?.convertLocaleToCountry(value) ?? "";
    return `flag_icon_${country}`;
  };

  /**
   * Compares the number of distinct flags with the number of languages: "sr" and "sr-Latn" with
   * one flag between them give 1 < 2, so every item gets its text. This holds for the items only;
   * the select's own useText is still the prop.
   */
  private getItems() {
    const { useIcon, shortText } = this.props;
    const locales = this.getLocaleList();
    // Two languages of one country, or two scripts of one language, have the same flag.
    const useText = this.props.useText || new Set(locales.map(this.getFlag)).size < locales.length;
    return locales.map((locale) => {
      const { value, label } = locale;
      // The short text is the code with its first letter raised, so "pt-BR" becomes "Pt-BR". The
      // value keeps the plain code, which is what the select reports and the current language is
      // compared with.
      return {
        ...{ key: value, value, useIcon, useText },
        selected: value === this.getCurrentLocale(),
        text: shortText ? value.charAt(0).toUpperCase() + value.slice(1) : label,
        icon: this.getFlag(locale),
      };
    });
  }

  override render(): ComponentChildren {
    const { visible, shortText, useIcon, useText, useArrow, customSelectProps } = this.props;
    const items = this.getItems();
    // A single language leaves nothing to choose, so it draws no more than an empty list does.
    if (!visible || items.length < 2) return null;
    // The icon is undefined when the current language isn't in the list. The owner's
    // customSelectProps come last and win over everything set here, onSelectItem included.
    return this.createContainerByPrototype(ContainerType.SELECT, {
      className: rootClassNames(this.props, shortText && "short"),
      popupClassName: shortText ? "short" : "",
      icon: items.find(({ selected }) => selected)?.icon,
      ...{ items, useIcon, useText, useArrow },
      label: this.getLocalizedText("common-language"),
      tabIndex: 0,
      // Each language has texts to load, and speaks differently.
      confirmsChoice: true,
      onSelectItem: this.handleSelect,
      ...customSelectProps,
    });
  }
}
