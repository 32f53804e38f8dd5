import type { BaseModel } from "#framework/BaseModel";
import { LOAD_TIME } from "#framework/requests/SharedLookup";
import type { ScopeController } from "#framework/scope/ScopeController";
import { limitTime } from "#framework/timing";

/** Unlike a guarded request, a load has somebody who waits for its result. */
interface Load<Reply, Result> {
  flag: string;
  call(): Promise<Reply>;
  read(reply: Reply): Result;
  success: string;
  failed: string;
}

/**
 * Loads what a command was asked for: it gets the result or the failure, and all widgets hear of either. An answer that
 * comes after its loss was told still serves them.
 */
export async function loadForAll<Reply, Result>(
  controller: ScopeController,
  model: BaseModel,
  { flag, call, read, success, failed }: Load<Reply, Result>,
): Promise<Result> {
  const end = () => model.setParam(flag, false);
  const load = async () => {
    const data = read(await call().finally(end));
    controller.sendScopeNotification(success, { success: true, data });
    return data;
  };
  model.setParam(flag, true);
  try {
    return await limitTime(load(), LOAD_TIME);
  } catch (error) {
    end();
    controller.sendScopeNotification(failed, { success: false, data: (error as Error).message });
    throw error;
  }
}
