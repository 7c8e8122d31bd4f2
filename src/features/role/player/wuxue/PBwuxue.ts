/** Martial study. No server takes part in it: nothing is sent, and the values stay as they begin. */
export const PBwuxue = new (class PBwuxue {
  /** 0: no direction chosen. */
  direction = 0;
  /** Learnt skill levels. */
  skillList: number[] = [];
  /** Equipped skill level by slot. */
  fightMap = new Map<number, number>();
  /** Skill level in training. */
  trainingSkill = 6;
  endTime = 0;
  speed = 0;
  remain = 0;
  lastTrainSkill = 0;
  value = 0;
  nextAddTime = 0;
  newId = 0;
  oldId = 0;

  askEnterWuxue(): void {}
  askEnterLiangong(): void {}
  askLingwu(_skill: number): void {}
  askAdjustSkill(_slot: number, _skillLevel: number): void {}
  askXiulian(_skillLevel: number): void {}
  askEatDanyao(_item: number): void {}
  askTiaoxi(): void {}
  askTupo(): void {}
  askQuxiao(): void {}
  askSelectDir(_direction: number): void {}
  clear(): void {}
})();
