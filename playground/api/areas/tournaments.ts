/*
 * Serves a paged list of made-up spin winners. The list is built anew for each request from the
 * position alone, so amounts and names repeat identically from call to call.
 */
import * as MoneyType from "#registry/codes/MoneyType";
import type { Routes } from "../call";
import { serverTime } from "../dates";
import { resource } from "../documents";
import { listPage } from "../listing";

const nicks = ["river_mira", "OttoFolds", "lena.queen", "slowroll", "BigBlindBea", "nine_high_nico"];

const winners = () =>
  Array.from({ length: 34 }, (_, index) => {
    const buyIn = [100, 300, 1000][index % 3]!;
    // Three buy-ins against four multipliers give every pairing within 12 winners: index 3 takes
    // 100 times 10, a prize of 1000.
    const spinPrizePool = buyIn * [2, 3, 2, 10][index % 4]!;
    return {
      id: index + 1,
      nick: nicks[index % nicks.length]!,
      stamp: serverTime(-0.02 * (index + 1)),
      prize: spinPrizePool,
      spinPrizePool,
      buyIn,
      entryFee: buyIn * 0.07,
      moneyType: MoneyType.MONEY_01,
    };
  });

export const tournamentRoutes: Routes = {
  "GET tournaments/spin/winners": ({ query }) => {
    const { items, meta } = listPage(winners(), query);
    return {
      data: items.map((winner) => resource("spin-winner", winner.id, winner)),
      meta,
      links: {},
    };
  },
};
