import { type TextArguments, withFacade } from "#framework/FacadeAccess";
import * as ModelType from "#registry/ModelType";
import type { CurrenciesLookup, LocalizationLookup } from "../lookups";
import type { CurrencyInfoData } from "./CurrencyInfoData";

export interface CurrencyReaderOptions {
  /** Where currencies and exchange rates are read. */
  modelTypeCurrenciesModel?: string;
  /** Where texts are read. */
  modelTypeLocalizationModel?: string;
  /** Uses the services that belong to the widgets of a website instead of the page's own. */
  helperForWidgets?: boolean;
}

/** The base of the services that deal in money. */
export class CurrencyReader extends withFacade(Object) {
  protected readonly helperForWidgets: boolean;
  private readonly modelTypeCurrenciesModel: string;
  private readonly modelTypeLocalizationModel: string;

  constructor({
    modelTypeCurrenciesModel = ModelType.CURRENCIES_MODEL,
    modelTypeLocalizationModel = ModelType.LOCALIZATION_MODEL,
    helperForWidgets = false,
  }: CurrencyReaderOptions = {}) {
    super();
    this.modelTypeCurrenciesModel = modelTypeCurrenciesModel;
    this.modelTypeLocalizationModel = modelTypeLocalizationModel;
    this.helperForWidgets = helperForWidgets;
  }

  protected get currencies(): CurrenciesLookup | undefined {
    return this.getModel<CurrenciesLookup>(this.modelTypeCurrenciesModel);
  }

  protected getCurrency(moneyType: number): CurrencyInfoData | null {
    return this.currencies?.getCurrencyByMoneyType(moneyType) ?? null;
  }

  override getLocalizationModel() {
    return this.getModel<LocalizationLookup>(this.modelTypeLocalizationModel);
  }

  /** The text of a key; the key itself while there is no localisation. */
  formatTextString(key: string, args?: TextArguments): string {
    return this.getLocalizationModel()?.getLocalizedText(key, args) ?? key;
  }
}
