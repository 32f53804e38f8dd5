import * as ParamType from "#registry/ParamType";
import { type Countdown, CountdownController } from "./CountdownController";
import type { ResendTimerModel } from "./resendTimerModel";

/** A model of `resendTimerModel`, and the notices of the widget's scope that start and end its wait. */
interface ResendNames {
  model: string;
  startsAt: string;
  endsAt: string[];
}

/** Counts down the setting `resendWaitTime`: the seconds until a widget's one code may be sent again. */
export class ResendTimerController extends CountdownController {
  constructor(
    scopeName: string,
    name: string,
    private readonly names: ResendNames,
  ) {
    super(scopeName, name);
    this.addScopeHandler(names.startsAt, () => this.startTimer(this.getScopeParam(ParamType.resendWaitTime)));
    for (const notice of names.endsAt) this.addScopeHandler(notice, () => this.clearTimer());
  }

  protected store({ startTime, secondsLeft }: Countdown): void {
    const model = this.getScopeModel<ResendTimerModel>(this.names.model)!;
    model.update({ sendCodeTime: startTime, resendWaitTime: secondsLeft });
  }
}
