/*
 * Draws a form in which the banks on offer follow the country the player has picked. Both choices
 * are stored as ordinary field values, under keys that depend on the twin. A change of country
 * empties the bank first, and the next drawing looks up the banks of the new country in the
 * method's data. Other parameters go to the base class, provided their kind is on the shared list.
 */
import type { ComponentChildren, VNode } from "preact";
import { cssUrl } from "#kit/logic/cssUrl";
import { deposit } from "../../twins";
import type { Parameter } from "../records";
import { bankChoiceKinds } from "../rules/fields";
import { type Option, PaymentMethodContainer } from "./MethodContainer";

/** A method whose banks depend on the chosen country. */
export abstract class BankChoiceContainer extends PaymentMethodContainer {
  protected getBankKey(): string {
    return this.twin === deposit ? "astro-pay/bank" : "bank";
  }

  protected getCountryKey(): string {
    return this.twin === deposit ? "astro-pay/country" : "country";
  }

  protected isBankField(key: string): boolean {
    return key === this.getBankKey();
  }

  protected isCountryField(key: string): boolean {
    return key === this.getCountryKey();
  }

  protected getBanksData() {
    // A method without banks, or a country that has none listed, gives an empty object, so callers
    // can list or index it unchecked.
    return this.method?.banks?.[this.getValue(this.getCountryKey())] ?? {};
  }

  protected override getPlaceholder(_parameter: Parameter, key: string): string {
    return this.isBankField(key) ? this.getLocalizedText("pw-astro-pay-bank") : "";
  }

  protected override getSelectBoxValues(parameter: Parameter, key: string): Option[] {
    if (!this.isBankField(key)) return super.getSelectBoxValues(parameter, key);
    return Object.entries(this.getBanksData()).map(([id, { name }]) => ({ key: id, value: name }));
  }

  protected override onSelectValueChange(key: string, event: Event): void {
    // The old bank belongs to the old country's list, so it is emptied before the new country is
    // sent.
    if (this.isCountryField(key)) this.onChangeValue(this.getBankKey(), "");
    super.onSelectValueChange(key, event);
  }

  protected renderSelectBoxIco(key: string): VNode {
    // The stored value is a bank's id, the same key that getSelectBoxValues gives its options.
    const logo = this.getBanksData()[this.getValue(key)]?.logo;
    return <div className="select-box-ico" style={{ backgroundImage: logo && cssUrl(logo) }} />;
  }

  /** The server lists no options for it, and may call it a field of any kind. */
  protected renderBankSelectField(parameter: Parameter, key: string): VNode {
    // These two come after the spread and so win over what the server sent.
    const bank = { ...parameter, type: "select", read_only: false };
    return this.renderSelectField(bank, key, this.renderSelectBoxIco(key));
  }

  protected override renderParameter(parameter: Parameter, key: string): ComponentChildren {
    if (this.isBankField(key)) return this.renderBankSelectField(parameter, key);
    // A missing type counts as an empty one; a kind that isn't listed yields false and draws
    // nothing.
    return bankChoiceKinds.includes(parameter.type ?? "") && super.renderParameter(parameter, key);
  }
}
