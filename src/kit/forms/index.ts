import type { ServiceGroup } from "#services/registerServices";
import { FormComponentHelper } from "../logic/FormComponentHelper";
import { CreateFormHelper } from "./CreateFormHelper";

/** For widgets that draw the fields of a form themselves. */
export const forms: ServiceGroup = {
  formComponentHelper: FormComponentHelper,
  createFormHelper: CreateFormHelper,
};
