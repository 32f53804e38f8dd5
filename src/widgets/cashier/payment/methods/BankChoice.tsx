import type { ComponentChildren } from "preact";
import { cssUrl } from "#kit/logic/cssUrl";
import { deposit } from "../../twins";
import type { Parameter } from "../records";
import { bankChoiceKinds } from "../rules/fields";
import { PaymentMethodContainer } from "./MethodContainer";
import type { Option } from "./MethodFields";

/** A method whose banks depend on the chosen country. */
export abstract class BankChoiceContainer extends PaymentMethodContainer {
  protected getBankKey(): string {
    return this.twin === deposit ? "astro-pay/bank" : "bank";
  }

  protected getCountryKey(): string {
    return this.twin === deposit ? "astro-pay/country" : "country";
  }

  protected getBanksData() {
    return this.method?.banks?.[this.getValue(this.getCountryKey())] ?? {};
  }

  protected override getPlaceholder(key: string): string {
    return key === this.getBankKey() ? this.getLocalizedText("pw-astro-pay-bank") : "";
  }

  protected override getSelectBoxValues(parameter: Parameter, key: string): Option[] {
    if (key !== this.getBankKey()) return super.getSelectBoxValues(parameter, key);
    return Object.entries(this.getBanksData()).map(([id, { name }]) => ({ key: id, value: name }));
  }

  protected override onSelectValueChange(key: string, event: Event): void {
    if (key === this.getCountryKey()) this.onChangeValue(this.getBankKey(), "");
    super.onSelectValueChange(key, event);
  }

  protected override renderParameter(parameter: Parameter, key: string): ComponentChildren {
    if (key !== this.getBankKey())
      return bankChoiceKinds.includes(parameter.type ?? "") && super.renderParameter(parameter, key);
    const logo = this.getBanksData()[this.getValue(key)]?.logo;
    const icon = <div className="select-box-ico" style={{ backgroundImage: logo && cssUrl(logo) }} />;
    return this.renderOptions({ ...parameter, read_only: false }, key, icon);
  }
}
