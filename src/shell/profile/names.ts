/*
 * Merges three boolean settings, keyed by ParamType constants, into the framework's ParamValues
 * interface.
 */
import * as ParamType from "#registry/ParamType";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    [ParamType.closable]: boolean;
    [ParamType.onlyOneChangeIsAvailable]: boolean;
    [ParamType.showDisplayNameLabel]: boolean;
  }
}
