import { ConstHelp } from '../../../../core/data/ConstHelp';
import { use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { ask } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { AttrId } from '../../../../defs/GameEnum';
import type { Item } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { PBpet } from '../../../../state/cultivation/PBpet';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { getCurInfo, getcurPetid } from './petGrowth';

// The main skill, the passive slots, and the refining that fills them.

const REFINE_COST = 435;

export interface PetSkillSlot {
  /** 0 while the slot is empty. */
  readonly id: number;
  /** The number of a passive slot; 0 is the main skill. */
  readonly index: number;
  /** The stage has opened the slot. */
  readonly lock: boolean;
  /** The stage that opens the slot. */
  readonly step: number;
  /** What the slot shows while it is closed. */
  readonly preview: number;
}

/** What a closed slot says. */
export const openedBy = ({ step }: PetSkillSlot): string => `${step}${Lang.v('pet', 'stageunlock')}`;

/** The skills of the pet's own, or of its skin, one for each level of its spirit. */
function mainSkills(): number[] {
  const skin = getCurInfo()?.skin ?? 0;
  const text = skin > 0 ? TableMng.v_s('cwskin', skin, 'skill') : TableMng.v_s('cwbase', getcurPetid(), 'skill');
  return text.split('_').map(Number);
}

export function beiSkills(): PetSkillSlot[] {
  const pet = getCurInfo();
  const stages = TableMng.getTB('cwjj');
  if (!pet) return [];
  return stages.aIds
    .filter((step) => stages.v_n(step, 'lattice') > 0)
    .map((step) => {
      const index = stages.v_n(step, 'lattice');
      const id = pet.orderPassives.find(({ order }) => order === index)?.passiveId ?? 0;
      const preview = stages.v_n(step, 'Exhibition');
      return { id, index, lock: pet.step >= Number(step), step: Number(step), preview };
    });
}

/** The main skill, then the passive slots. */
export function getSkillData(): PetSkillSlot[] {
  const skills = mainSkills();
  const id = skills[getCurInfo()?.gnosis ?? 0] ?? skills.at(-1) ?? 0;
  return [{ id, index: 0, lock: true, step: 0, preview: 0 }, ...beiSkills()];
}

// ---- refining ----

const qualityOf = (skill: number): number => (skill > 0 ? TableMng.v_n('cwskill', skill, 'quality') : 0);
const kindOf = (skill: number): number => (skill > 0 ? TableMng.v_n('cwskill', skill, 'type') : 0);

/** The skill that was drawn and has no place yet. */
export const isSkillXl = (): number => getCurInfo()?.toChoice ?? 0;

const hasPendingKind = ({ id }: PetSkillSlot): boolean => id > 0 && kindOf(id) === kindOf(isSkillXl());

/** A slot holds a skill of the pending one's kind, so that no other can take it. */
const loopSkill = (): boolean => isSkillXl() > 0 && beiSkills().some(hasPendingKind);

/** Whether the pending skill may go into the slot. */
export const canTakePending = (slot: PetSkillSlot): boolean =>
  isSkillXl() > 0 && (!loopSkill() || hasPendingKind(slot));

/** The pending skill is better than the one that it would replace. */
const isPendingBetter = ({ id }: PetSkillSlot): boolean => qualityOf(id) < qualityOf(isSkillXl());

/** Another draw would throw away something better than what the pet has. */
export const LowSkill = (): boolean =>
  beiSkills().some((slot) => slot.lock && canTakePending(slot) && isPendingBetter(slot));

export const isPendingWorse = ({ id }: PetSkillSlot): boolean => qualityOf(id) > qualityOf(isSkillXl());

export const getxlItem = (): Item => ItemCreateHelp.createItemByString(ConstHelp.getConstString(REFINE_COST));

export function reqXiLian(): void {
  const cost = getxlItem();
  if (CommonHelp.checkPropEnough(cost)) PBpet.reqXiLian(getcurPetid());
  else if (cost.type !== AttrId.YuanBao) use('ToolsHelp')?.GetLocal(cost.type, cost.id);
  else ask(PBpet, Lang.v('pet', 'ybbz'), () => UIOpen.RechargeShow?.());
}

export function randomSkillid(): number {
  const { aIds } = TableMng.getTB('cwskill');
  return Number(GameUtil.oneOf(aIds));
}

/** All that refining can bring, the best first. */
export function SkillYuLangData(): number[] {
  const skills = TableMng.getTB('cwskill').aIds.map(Number);
  return skills.sort((a, b) => qualityOf(b) - qualityOf(a));
}
