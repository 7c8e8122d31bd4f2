/*
 * Runs the one pet a player has: its state lives in `stateOf`, and messages feed it, raise its
 * stage, draw and place passive skills, advance the exercises of its spirit and handle skins.
 * `petOf` guards these messages and yields nothing while the pet is locked or the id is another.
 * Handlers with a price check first, let `take` collect last, and then change the state; `grown`
 * follows when `gives` depends on the change. Unlocking happens at login or by 4103, and both lead
 * to `arrive`.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { create, type PetVo, pack } from '../../../../../src/proto';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { bringsPet } from '../../../kits/battle/fight';
import { effectsOf, type Pairs, pairsOf } from '../../../state/attributes';
import { give, take } from '../../../state/bag';
import { gives, grown } from '../../../state/heroes';
import { parseThings } from '../../../state/items';
import { onCard } from '../../../state/people/cards';

const PET = 1;
/** Experience of one feeding. */
const MEAL = 10;
/** So often it can be fed from what it brings along. */
const FIRST_MEALS = 3;
const REFINE_COST = 435;

/**
 * A function, because 4108 writes into these slots and players must not share them.
 */
const firstSkills = () => [
  { order: 1, passiveId: 240621 },
  { order: 2, passiveId: 0 },
];

// A role that is there from the start has its pet already.
const stateOf = perPlayer((player) => ({
  unlock: player.isVeteran,
  hasBroughtFood: player.isVeteran,
  pet: create('PetVo', player.isVeteran ? { id: PET, step: 2, exp: 20, orderPassives: firstSkills() } : { id: PET }),
}));

/** The pet that comes along into fights: how it looks, and what it does there at this level of its spirit. */
function petBeside(player: Player): { id: number; look: number; skill: number } | undefined {
  const { unlock, pet } = stateOf(player);
  const { server } = player;
  // A worn skin replaces the pet's own skill list. The spirit's level is the index: with
  // "11_12_13" level 1 brings 12; a level past the end yields 0, and then no pet is returned.
  const skills = pet.skin > 0 ? server.row('cwskin', pet.skin)?.skill : server.row('cwbase', pet.id)?.skill;
  const skill = Number(skills?.split('_')[pet.gnosis] ?? 0);
  return unlock && skill > 0 ? { id: pet.id, look: pet.skin || pet.id, skill } : undefined;
}

/** The pet: it is fed, rises through its stages, learns passive skills and wears skins. */
export function pet(server: GameServer): void {
  bringsPet(server, petBeside);

  const petOf = (player: Player, id: number): PetVo | undefined => {
    const state = stateOf(player);
    return state.unlock && state.pet.id === id ? state.pet : undefined;
  };
  const stage = (step: number) => server.row('cwjj', step);
  const cost = (text: string | undefined) => parseThings(text ?? '');

  onCard(server, {
    role: (player) => {
      const { unlock, pet: own } = stateOf(player);
      return unlock ? { petId: own.id, petLv: own.step, petSkinId: own.skin } : {};
    },
  });

  /** What the spirit's exercises have brought: those of earlier levels are all done. */
  const exercised = ({ gnosis, gnosisInfo }: PetVo): Pairs => {
    // Splitting an empty text leaves one empty entry, which the filter drops.
    const slotsOf = (level: number) => (server.row('cwgnosis', level)?.exercise ?? '').split('_').filter(Boolean);
    const done = Array.from({ length: gnosis }, (_, i) => slotsOf(i + 1)).flat();
    return [...done, ...gnosisInfo.map(({ pos }) => String(pos))].flatMap((pos) => {
      const slot = server.row('cwexercise', pos);
      const nodes = (slot?.node ?? '').split('_');
      const entry = done.includes(pos) ? undefined : gnosisInfo.find((other) => String(other.pos) === pos);
      // With nodes "11_12_13" and the entry at 12, two nodes count; the slot's own attribute is
      // added when all three are reached. Exercises of earlier levels have no entry and count in
      // full.
      const reached = entry ? nodes.indexOf(String(entry.node)) + 1 : nodes.length;
      return [
        ...nodes.slice(0, reached).flatMap((node) => pairsOf(server.row('cwnode', node)?.attribute)),
        ...(reached === nodes.length ? pairsOf(slot?.attribute) : []),
      ];
    });
  };

  /** The pet gives to every hero of its master. */
  gives(server, (player) => {
    const { unlock, pet: own } = stateOf(player);
    if (!unlock) return [];
    // Meals keep counting after a rise: rows of lower stages count whole, those of the current
    // stage up to its experience. At stage 2 with 20, a row of stage 2 with `num` 30 doesn't count
    // yet.
    const fed = server
      .idsOf('cwculture')
      .map((id) => server.row('cwculture', id))
      .filter((row) => Number(row?.lv) < own.step || (Number(row?.lv) === own.step && Number(row?.num) <= own.exp));
    const stages = server.idsOf('cwjj').filter((step) => step <= own.step);
    const skills = own.orderPassives.map(({ passiveId }) => server.row('skillsys', passiveId)?.des);
    return [
      ...pairsOf(server.row('cwbase', PET)?.base),
      ...fed.flatMap((row) => pairsOf(row?.attribute)),
      ...stages.flatMap((step) => pairsOf(stage(step)?.stageShux)),
      ...skills.flatMap((text) => effectsOf(server, text)),
      ...exercised(own),
    ];
  });

  server.atLogin((player) => {
    const state = stateOf(player);
    // Whoever has missed the pet on his way finds it waiting.
    state.unlock ||= player.level >= Number(server.row('open', SysId.PET)?.lv);
    const { unlock, pet: own } = state;
    return { petData: pack('GC_4100', { unlock, petMap: [own] }) };
  });

  /** The pet brings food along, and strengthens the heroes from now on. */
  const arrive = (player: Player): void => {
    // Called after each login and by 4103; the flag lets the food come once.
    const state = stateOf(player);
    if (!state.unlock || state.hasBroughtFood) return;
    state.hasBroughtFood = true;
    // The first feeding's price times three: a price of 5 brings 15.
    const meal = cost(server.row('cwculture', server.idsOf('cwculture')[0] ?? 1)?.evolution);
    const food = meal.map((thing) => ({ ...thing, num: thing.num * FIRST_MEALS }));
    give(player, food, null);
    grown(player);
  };
  server.afterLogin(arrive);

  server.on(4103, (player) => {
    stateOf(player).unlock = true;
    arrive(player);
    player.send(4103, { unlock: true });
  });

  server.on(4104, (player, { id }) => {
    const own = petOf(player, id);
    const next = own && stage(own.step + 1);
    // At the top stage there is no next row, so nothing happens. Comparing with the current
    // stage's `ex` means the pet must be fed full before it rises.
    if (!own || !next || own.exp < Number(stage(own.step)?.ex) || player.level < Number(next.LvLimit)) return;
    if (!take(player, cost(next.evolution))) return;
    own.step++;
    // Nothing is lost by the reset, as `gives` counts all meals of lower stages.
    own.exp = 0;
    const order = Number(next.lattice);
    const addPassive = order > 0 ? { order, passiveId: 0 } : undefined;
    if (addPassive) own.orderPassives.push(addPassive);
    grown(player);
    player.send(4104, { id, step: own.step, exp: 0, ...(addPassive && { addPassive }) });
  });

  server.on(4106, (player, { id }) => {
    const own = petOf(player, id);
    if (!own || own.exp >= Number(stage(own.step)?.ex)) return;
    const levels = server.idsOf('cwculture').map((level) => server.row('cwculture', level));
    // The first row of this stage above the present experience sets the price of the meal.
    const next = levels.find((level) => Number(level?.lv) === own.step && Number(level?.num) > own.exp);
    if (!next || !take(player, cost(next.evolution))) return;
    own.exp += MEAL;
    grown(player);
    player.send(4106, { id, exp: own.exp });
  });

  server.on(4107, (player, { id }) => {
    const own = petOf(player, id);
    if (!own?.orderPassives.length || !take(player, cost(server.row('const', REFINE_COST)?.args))) return;
    // The better a skill, the rarer it is.
    const skills = server.idsOf('cwskill');
    const lots = skills.flatMap((skill) => {
      // Quality 6 gets 1 lot, quality 5 gets 2, quality 3 gets 8, so a skill of quality 3 is eight
      // times as likely as one of quality 6.
      const count = 2 ** (6 - Number(server.row('cwskill', skill)?.quality));
      return Array.from({ length: count }, () => skill);
    });
    // The draw waits here until 4108 places it; drawing again replaces it, at a new price.
    own.toChoice = server.oneOf(lots) ?? 0;
    player.send(4107, { id, toChoice: own.toChoice });
  });

  server.on(4108, (player, { id, order }) => {
    const own = petOf(player, id);
    const slot = own?.orderPassives.find((passive) => passive.order === order);
    if (!own?.toChoice || !slot) return;
    const kindOf = (skill: number) => server.number('cwskill', skill, 'type');
    const alike = own.orderPassives.find(({ passiveId }) => kindOf(passiveId) === kindOf(own.toChoice));
    // A skill may replace one of its own kind in the same slot, but not stand beside it in
    // another.
    if (alike && alike !== slot) {
      tell(player, '同一类的本事，只占一格。');
      return;
    }
    slot.passiveId = own.toChoice;
    own.toChoice = 0;
    grown(player);
    player.send(4108, { id, toChoice: 0, update: slot });
  });

  /** The last node of an exercise is reached; those of earlier levels are behind the pet. */
  const isFull = ({ gnosis, gnosisInfo }: PetVo, pos: string): boolean => {
    // Slots of passed levels have no entry in `gnosisInfo` any more, so they are looked up by
    // level.
    const isBehind = Array.from({ length: gnosis }, (_, i) => server.row('cwgnosis', i + 1)?.exercise?.split('_'));
    const node = gnosisInfo.find((entry) => entry.pos === Number(pos))?.node;
    const last = server.row('cwexercise', pos)?.node?.split('_').at(-1);
    return isBehind.flat().includes(pos) || (node !== undefined && String(node) === last);
  };

  server.on(4051, (player, { id, pos }) => {
    const own = petOf(player, id);
    const level = own && server.row('cwgnosis', own.gnosis + 1);
    const slot = server.row('cwexercise', pos);
    // Just the level after the reached one can be worked on. Table lists are text, hence the
    // conversion of `pos`.
    if (!own || !slot || !level?.exercise?.split('_').includes(String(pos)) || own.step < Number(level.Unlock)) return;
    // Each exercise named as a premise must be full; the filter drops empty entries and 0.
    if (
      !(slot.premise ?? '')
        .split('_')
        .filter(Number)
        .every((before) => isFull(own, before))
    )
      return;
    const nodes = (slot.node ?? '').split('_').map(Number);
    const entry = own.gnosisInfo.find((other) => other.pos === pos);
    // Without an entry indexOf gives -1, and so the first node is next. In "11_12_13", 11 leads to
    // 12, and 13 to undefined, which ends the exercise.
    const next = nodes[nodes.indexOf(entry?.node ?? 0) + 1];
    if (next === undefined || !take(player, cost(server.row('cwnode', next)?.consume))) return;
    if (entry) entry.node = next;
    else own.gnosisInfo.push({ pos, node: next });
    grown(player);
    player.send(4051, { id, gnosisInfo: { pos, node: next } });
  });

  server.on(4052, (player, { id }) => {
    const own = petOf(player, id);
    const level = own && server.row('cwgnosis', own.gnosis + 1);
    const last = level?.exercise?.split('_').filter((pos) => server.row('cwexercise', pos)?.last === '1');
    if (!own || !last?.every((pos) => isFull(own, pos)) || own.step < Number(level?.Unlock)) return;
    own.gnosis++;
    // These entries have to go: `exercised` lists slots of passed levels as done, and an entry
    // left here would count twice.
    own.gnosisInfo = [];
    grown(player);
    player.send(4052, { id, gnosis: own.gnosis, gnosisInfo: [] });
  });

  server.on(4109, (player, { id, skinId }) => {
    const own = petOf(player, id);
    const price = server.row('cwskin', skinId)?.Unlock;
    if (!own || !price || own.skinList.includes(skinId) || !take(player, cost(price))) return;
    own.skinList.push(skinId);
    player.send(4109, { id, skinId });
  });

  server.on(4110, (player, { id, skin }) => {
    const own = petOf(player, id);
    if (!own || (skin !== 0 && !own.skinList.includes(skin))) return;
    // 0 takes the skin off. `grown` isn't needed, as `gives` doesn't read the skin.
    own.skin = skin;
    player.send(4110, { id, skin });
  });
}
