import * as CommandType from "#registry/CommandType";
import { Facade } from "./Facade";
import { FacadeMember } from "./FacadeMember";

/** An asynchronous operation that other parts run by its name. */
export class BaseCmd extends FacadeMember {
  constructor(type: string = CommandType.NONE) {
    super(type);
  }

  async execute(_body?: unknown): Promise<unknown> {
    throw new Error("Need override");
  }

  remove(): void {
    Facade.instance.removeCommand(this.getType());
  }
}
