/** Guides that the client knows by name. */
export enum NewbieTaskId {
  first_task = 2001,
  juexTaskId = 2004,
  levelUp = 2006,
  recruit = 2009,
  shouchongTaskId = 2013,
  end_task = 2014,
  juqTaskId_datong = 3003,
  juqTaskId_tupo = 3004,
  juqTaskId_youli = 3009,
  juqTaskId_cangjg = 3011,
  juqTaskId_pet = 3025,
  claimTask = 3028,
  nebieJuexTaskId = 4001,
  cityGuideTask1 = 9001,
  cityGuideTask2 = 9002,
}

/** What the server is told of the touch that matters in a guide. */
export const taskLogDict: Readonly<Record<number, number>> = {
  2002: 13,
  2003: 21,
  2005: 40,
  [NewbieTaskId.levelUp]: 45,
  2008: 49,
  2012: 74,
  [NewbieTaskId.shouchongTaskId]: 76,
};

/** Heroes of whom guides speak. */
export const newbieTarvo = 1000101;
export const newbieLumohan = 1000311;
export const newbieSuweilan = 1000401;
