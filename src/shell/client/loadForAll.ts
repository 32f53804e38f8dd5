import type { BaseModel } from "#framework/BaseModel";
import type { ScopeController } from "#framework/scope/ScopeController";

/** Unlike a guarded request, a load has somebody who waits for its result. */
interface Load<Reply, Result> {
  flag: string;
  call(): Promise<Reply>;
  read(reply: Reply): Result;
  success: string;
  failed: string;
}

/** Loads what a command was asked for: it gets the result or the failure, and all widgets hear of either. */
export async function loadForAll<Reply, Result>(
  controller: ScopeController,
  model: BaseModel,
  { flag, call, read, success, failed }: Load<Reply, Result>,
): Promise<Result> {
  model.setParam(flag, true);
  try {
    const reply = await call().finally(() => model.setParam(flag, false));
    const data = read(reply);
    controller.sendScopeNotification(success, { success: true, data });
    return data;
  } catch (error) {
    controller.sendScopeNotification(failed, { success: false, data: (error as Error).message });
    throw error;
  }
}
