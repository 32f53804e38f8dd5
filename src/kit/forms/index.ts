import { serviceGroup } from "#services/serviceGroup";
import { FormComponentHelper } from "../logic/FormComponentHelper";
import { CreateFormHelper } from "./CreateFormHelper";

// The form is the first thing that such a widget shows: its parts arrive together with the widget's module.
for (const part of [import("./FormComponent"), import("./fields")]) part.catch(() => {});

/** For widgets that show a form. */
export const forms = serviceGroup({
  formComponentHelper: FormComponentHelper,
  createFormHelper: CreateFormHelper,
});
