// Checked by the compiler alone: each marked line is a mistake that it has to refuse.
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";

declare const view: PokerWidgetBaseContainer;

const InputField = view.getPrototypeComponent("InputField");
const Input = view.getPrototypeComponent("INPUT");
const Slider = view.getPrototypeComponent("SLIDER");

declare class Page extends PokerWidgetBaseContainer<{ title: string }> {}
const OwnPage = view.getScopePrototypeComponent<typeof Page>("page");

export const accepted = [
  <InputField key="code" maxLength={6} />,
  <Input onChange={(text) => text.trim()} />,
  <Input componentType="date" onChange={(date) => date?.getTime()} />,
  <OwnPage title="History" />,
  view.createContainerByPrototype("SIMPLE_BUTTON", { key: "send", text: "Send" }),
];

export const refused = [
  // @ts-expect-error: nobody registers this key
  view.getPrototypeComponent("InputFeld"),
  // @ts-expect-error: a misspelt property, behind a wrapper
  <InputField maxLenght={6} />,
  // @ts-expect-error: a text for a number, in a lazy view behind two wrappers
  <Slider min="0" max={9} step={1} />,
  // @ts-expect-error: a date field reports no text
  <Input componentType="date" onChange={(text: string) => text} />,
  // @ts-expect-error: a required property is missing
  <OwnPage />,
  // @ts-expect-error: a property of another component
  view.createContainerByPrototype("SIMPLE_BUTTON", { disable: true }),
  // @ts-expect-error: a view of the shell
  view.createWidgetsScopeContainerByPrototype("WIDGET_NAVIGATION_CONTAINER", { showBackButton: "yes" }),
  // @ts-expect-error: the same through the parent scope
  view.createParentScopeContainerByPrototype<typeof Page>("page", { title: 1 }),
];
