import { randomInt } from "node:crypto";
import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";
import { serverTime } from "./dates";
import { type Document, refuse } from "./documents";
import { createPlayers, type Player } from "./players";

interface Limit {
  id: number;
  playerId: number;
  type: string;
  currency: string;
  /** Written as a text, as many servers do. */
  amount: string;
  /** In days. An exclusion has the time of its end instead. */
  period?: number;
  dateFrom: string;
  dateTo?: string;
}

/** A text that a real operator would send out; here people and tests read it. */
export interface SentCode {
  /** "app": the code that an authenticator app would show. */
  channel: "sms" | "email" | "app";
  to: string;
  purpose: string;
  code: string;
  stamp: string;
  used: boolean;
}

/** What a set-up decides for the operator. An area adds its own with `declare module "../operator"`. */
export interface OperatorChoices {
  lobbyOptions?: Record<string, unknown>;
  /** Those that the lobby options hold as `customOptions`. */
  customOptions?: Record<string, unknown>;
  /** Laid over the settings of every banner place. */
  bannerPlace?: Record<string, unknown>;
}

/** The operator behind the web API: its players and all that changes while it runs. */
export class Operator {
  /** Those of the set-up that was opened last. */
  choices: OperatorChoices = {};
  readonly players = createPlayers();
  readonly sentCodes: SentCode[] = [];
  /** Work that goes on after its call was answered, by the id under which its state can be asked. */
  readonly processes = new Map<string, { progress: number; finish: () => Document }>();
  /** Player and campaign of each referral link that was made. */
  readonly referralLinks = new Set<string>();
  /** The limits that players have set themselves. */
  limits: Limit[] = [];
  /** By payment method: what its next payment needs as a reference. */
  readonly references = new Map<string, number>();
  /** Logo address by club id. */
  readonly clubLogos = new Map<string, string>();
  private replacedTokens = new Set<string>();
  private lastId = 90_000;

  constructor(
    private readonly onCodeSent: (code: SentCode) => void = () => {},
    private readonly onPlayersChanged: () => void = () => {},
  ) {}

  playerByToken(token: string): Player {
    if (this.replacedTokens.has(token))
      refuse("The token was replaced", { status: ApiErrorStatus.AUTH_TOKEN_CHANGED });
    const player = this.players.find((candidate) => candidate.token === token);
    return player ?? refuse("Please log in", { status: ApiErrorStatus.UNAUTHORIZED });
  }

  findPlayer(idOrNick: string | number): Player | undefined {
    const wanted = String(idOrNick).toLowerCase();
    return this.players.find(
      ({ id, details }) => String(id) === wanted || details.nick.toLowerCase() === wanted,
    );
  }

  /** The player under an e-mail address or a phone number. */
  findByAddress(address: string): Player | undefined {
    return this.players.find(
      ({ details }) => address && [details.email, details.phoneNumber].includes(address),
    );
  }

  addPlayer(player: Player) {
    this.players.push(player);
    this.onPlayersChanged();
  }

  /** As when the player's own host has renewed it: calls with the old token are told that it was replaced. */
  replaceToken(player: Player) {
    this.replacedTokens.add(player.token);
    const [, name, number] = /^(.*)-(\d+)$/.exec(player.token)!;
    player.token = `${name}-${Number(number) + 1}`;
    this.onPlayersChanged();
    return player.token;
  }

  nextId() {
    return ++this.lastId;
  }

  track(finish: () => Document) {
    const id = String(this.nextId());
    this.processes.set(id, { progress: 0, finish });
    return id;
  }

  sendCode(channel: SentCode["channel"], to: string, purpose: string) {
    const code = String(randomInt(100_000, 1_000_000));
    const sent = { channel, to, purpose, code, stamp: serverTime(), used: false };
    this.sentCodes.push(sent);
    this.onCodeSent(sent);
  }

  /** The message with this code, when it is unused and the newest of its address and purpose. */
  findCode(purpose: string, code: string, to?: string): SentCode | undefined {
    const newest = new Map<string, SentCode>();
    for (const sent of this.sentCodes) if (sent.purpose === purpose) newest.set(sent.to, sent);
    return [...newest.values()].find(
      (sent) => !sent.used && sent.code === code.trim() && (to === undefined || sent.to === to),
    );
  }
}
