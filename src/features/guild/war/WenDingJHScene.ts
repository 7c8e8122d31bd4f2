/*
 * Runs the field of the guilds' war on top of WalkScene, which receives the people, the commands
 * and the meaning of taps through the field object. A tap may mean a guard, an enemy, a thing on
 * the ground, the store or a place for flags; what is found becomes an Aim with a point, a test
 * whether the goal still holds and an action on arrival. The state of the war lives in the
 * messages of PBwendingjh and is read anew when needed. While selbuffId names a thing, choosing a
 * player throws it instead of starting a fight.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import type { Point } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { guards } from '../../../kits/walk/Guard';
import type { Aim, WalkerIcon, WalkerLooks, WalkField, WalkNumbers } from '../../../kits/walk/WalkField';
import { WalkScene } from '../../../kits/walk/WalkScene';
import type { WenDingJhPlayer, WenDingJhResource } from '../../../proto';
import { ChatHelp } from '../../../state/chat/ChatHelp';
import { NoticeMarquee } from '../../../ui/prompts/NoticeMarquee';
import { CollectFly } from './CollectFly';
import { fixtures, ownArmy, siteAt } from './fixtures';
import { gather } from './Gathering';
import { PBwendingjh } from './PBwendingjh';
import { WenDingJH } from './WenDingJH';
import { GoodType, isHeld, WenDingJHHelp } from './WenDingJHHelp';
import { WenDingJHSceneUI } from './WenDingJHScene.ui';

const STRANGER = '#ff8f7f';
const BOMB = 4001066;
const CHEST = 70;
/** From so far a flag can be taken or planted that nobody can step on. */
const FLAG_REACH = 500;
const ANYWHERE = Number.MAX_SAFE_INTEGER;
const ABOVE = 128;
const CARRIED = 60;
const EFFECT = 32;

/** "height_width" of a table, round its place. */
function covers(text: string, at: Readonly<Point>, x: number, y: number): boolean {
  // A lone number makes a square. "80_120" at (500, 300) covers x from 440 to 560 and y from 260
  // to 340, edges included.
  const [height = 0, width = height] = text.split('_').map(Number);
  return Math.abs(x - at.x) <= width / 2 && Math.abs(y - at.y) <= height / 2;
}

/**
 * Row 13 needs both numbers, since a lone one leaves the width at 0 here. The scale in row 15 is a
 * percentage: 80 becomes 0.8.
 */
function numbers(): WalkNumbers {
  const [speed = 0] = WenDingJHHelp.numbers(2);
  const [height = 0, width = 0] = WenDingJHHelp.numbers(13);
  const [scale = 100] = WenDingJHHelp.numbers(15);
  return { speed, scale: scale / 100, tap: { width, height }, above: ABOVE };
}

/** The guilds' war: everybody walks, carries home what he finds and fights for it. */
export class WenDingJHScene extends WalkScene<WenDingJhPlayer> {
  protected override readonly ui = new WenDingJHSceneUI();
  private hud: WenDingJH | null = null;
  private readonly fly = new CollectFly(this);
  /** Until when things work that were thrown, by whom they hit. */
  private readonly hits = new Map<string, number>();

  /**
   * Must stand above field, whose initializer already reads guards.aim and guards.fixture; class
   * fields are set in the order they are written.
   */
  private readonly guards = guards({
    list: () =>
      (PBwendingjh.msg_5051?.npcs ?? []).map(({ npcid, uid, ...place }) => ({ npcId: npcid, uId: uid, ...place })),
    numbers,
    commands: [5051, 5058, 5059],
    // A guard is named by uId with an empty rid; for a player it is the other way round, with 0 as
    // the number.
    attack: ({ uId }) => PBwendingjh.pkPlayer('', uId),
  });

  protected override readonly field: WalkField<WenDingJhPlayer> = {
    map: 500001,
    numbers,
    people: () => PBwendingjh.msg_5051?.players ?? [],
    looks: looksOf,
    isDown: WenDingJHHelp.isDown,
    commands: { state: 5051, people: 5052, route: 5054, place: 5055, looks: [] },
    send: {
      enter: PBwendingjh.refresh,
      route: PBwendingjh.move,
      place: (x, y, stops) => PBwendingjh.place(x, y, stops),
      leave: PBwendingjh.exitScene,
    },
    // Both answers are falsy but differ: '' while the player lies down, null when he is up. A
    // plain truth test would mix them up.
    refusal: () => (WenDingJHHelp.getToLiftCD() > 0 ? '' : null),
    aims: [
      this.guards.aim,
      (x, y) => this.enemyAt(x, y),
      (x, y) => this.resourceAt(x, y),
      (x, y) => this.storeAt(x, y),
      (x, y) => this.flagAt(x, y),
    ],
    fixtures: [...fixtures, this.guards.fixture],
    marksRoute: true,
  };

  protected override makeHud(): WenDingJH {
    this.hud = new WenDingJH(this);
    return this.hud;
  }

  override loadUIViewBack(): void {
    // A thing still chosen from an earlier visit would be thrown by the first tap on an enemy.
    PBwendingjh.selbuffId = 0;
    ChatHelp.setKuaFuChannel(SysId.WENDINGJH);
    super.loadUIViewBack();
    this.hear(5069, ({ posX, posY }) => {
      EffectMng.addEffect(BOMB, this.map?.roleSprite, { x: posX, y: posY - CHEST });
    });
    this.tellMissedEnd();
    // Once for the state that is already there, then again after each message that may change it.
    this.fly.compare();
    this.hear([5051, 5052], () => this.fly.compare());
    this.hear(5052, ({ updates }) => {
      for (const one of updates) this.showHits(one);
    });
  }

  /** Who comes back after a broken line may find another war here. */
  private tellMissedEnd(): void {
    let end = PBwendingjh.msg_5051?.endTime;
    // The end time stays in the closure between messages, so a new war is told once and further
    // states of the same war stay silent.
    this.hear(5051, ({ endTime }) => {
      if (endTime !== end) say('你不在的时候，上一场打完了。');
      end = endTime;
    });
  }

  /** What has just been thrown at somebody shows on him once. */
  private showHits({ rid, debuffList }: WenDingJhPlayer): void {
    for (const { id, overTime } of debuffList) {
      // The end time tells one throw from the next: 1000 arriving twice shows once, while a fresh
      // throw of the same thing that ends at 1030 shows again.
      const key = `${rid}_${id}`;
      if (overTime === 0 || this.hits.get(key) === overTime) continue;
      this.hits.set(key, overTime);
      const effect = TableMng.v_n('guildwar_goods', id, 'use');
      if (effect > 0) EffectMng.addEffect(effect, this.walkers.get(rid)?.ui, { y: -ABOVE });
    }
  }

  override Destroy(): void {
    // Takes back the channel set in loadUIViewBack, which would otherwise outlive the field.
    ChatHelp.setKuaFuChannel(0);
    super.Destroy();
    NoticeMarquee.clearAll();
  }

  find(uid: number): WenDingJhResource | undefined {
    return PBwendingjh.msg_5051?.resources.find((one) => one.uid === uid);
  }

  /** The stage position of the button that throws a thing. */
  buttonOf(good: number): Point | null {
    return this.hud?.getSkillOpPos(good) ?? null;
  }

  /** Throws the chosen thing at somebody of the list, or goes to fight him. */
  opPlayer(rid: string): void {
    // A throw needs only the rid. A fight needs a figure to walk to, so without one nothing
    // happens.
    const figure = this.walkers.get(rid);
    if (PBwendingjh.selbuffId > 0) PBwendingjh.useBuff(rid, PBwendingjh.selbuffId);
    else if (figure) this.pursue(this.aimAt(figure, () => PBwendingjh.pkPlayer(rid, 0)));
  }

  /** Takes what the player carries where it belongs. */
  clickToSj(): void {
    const army = ownArmy();
    const type = WenDingJHHelp.getMyResType();
    // Without a guild there is no camp to go to, and with empty hands nothing to bring. Flags go
    // to flagScope, everything else to goodsScope.
    if (!army || type === GoodType.none) return;
    this.pursue(type === GoodType.flag ? this.ownFlagPlace(army.pos) : this.handIn(army.pos));
  }

  watchCamp(): void {
    const army = ownArmy();
    if (army) this.watch(siteAt(army.pos, 'bornPoint'));
  }

  // ---- what a tap means

  private enemyAt(x: number, y: number): Aim | 'done' | null {
    const own = PBrole.getSectID();
    const figure = this.figureAt(x, y, (one) => one.armyId !== own && !WenDingJHHelp.isDown(one));
    if (!figure) return null;
    const { rid } = figure.person;
    if (PBwendingjh.selbuffId > 0) {
      PBwendingjh.useBuff(rid, PBwendingjh.selbuffId);
      // A throw needs no walk, so there is no Aim to give; 'done' still tells this tap from one
      // that found nobody.
      return 'done';
    }
    return this.aimAt(figure, () => PBwendingjh.pkPlayer(rid, 0));
  }

  private resourceAt(x: number, y: number): Aim | null {
    const own = PBrole.getSectID();
    // What the own guild holds is left out, or a tap at home would pick up its planted flags.
    // Where areas overlap, the first in the list wins.
    const one = PBwendingjh.msg_5051?.resources.find(({ id, armyId, posX, posY }) => {
      const area = TableMng.v_s('guildwar_goods', id, 'click');
      return !(isHeld(armyId) && armyId === own) && covers(area, { x: posX, y: posY }, x, y);
    });
    return one ? this.gathering(one) : null;
  }

  private storeAt(x: number, y: number): Aim | null {
    const army = ownArmy();
    // Only resources are stored by tapping here; with a flag or nothing in hand the tap finds no
    // store.
    if (!army || WenDingJHHelp.getMyResType() !== GoodType.resource) return null;
    const area = TableMng.v_s('guildwar_const', 17, 'args');
    return covers(area, siteAt(army.pos, 'goodsScope'), x, y) ? this.handIn(army.pos) : null;
  }

  /** The player's own place for flags, or one of another guild to take its first flag. */
  private flagAt(x: number, y: number): Aim | null {
    const area = TableMng.v_s('guildwar_const', 16, 'args');
    for (const { pos, armyId } of PBwendingjh.msg_5051?.armys ?? []) {
      if (!covers(area, siteAt(pos, 'flagScope'), x, y)) continue;
      if (armyId === PBrole.getSectID()) {
        if (WenDingJHHelp.getMyResType() === GoodType.flag) return this.ownFlagPlace(pos);
        // Goes on instead of giving up, since the place of another guild may cover the same point.
        continue;
      }
      const flag = this.find(WenDingJHHelp.flagsOf(armyId)[0] ?? 0);
      if (flag) return this.gathering(flag);
    }
    return null;
  }

  /**
   * Only flags get fromAfar. For other types the spread of false adds no property at all, so no
   * reach is given for them.
   */
  private gathering(one: WenDingJhResource): Aim {
    return {
      point: { x: one.posX, y: one.posY },
      // Looked up again by uid, since somebody else may take the thing while the player is on his
      // way.
      isThere: () => this.find(one.uid) !== undefined,
      reached: () => gather(this, one),
      ...(WenDingJHHelp.typeOf(one.id) === GoodType.flag && { fromAfar: FLAG_REACH }),
    };
  }

  private handIn(site: number): Aim {
    return {
      point: siteAt(site, 'goodsScope'),
      isThere: () => true,
      reached: PBwendingjh.shangjiao,
      fromAfar: ANYWHERE,
    };
  }

  private ownFlagPlace(site: number): Aim {
    return {
      point: siteAt(site, 'flagScope'),
      // The goal falls away once the flag is no longer carried, whereas handIn keeps its goal
      // whatever the player holds.
      isThere: () => WenDingJHHelp.getMyResType() === GoodType.flag,
      reached: PBwendingjh.shangjiao,
      fromAfar: FLAG_REACH,
    };
  }
}

/** Who belongs to another guild stays a stranger. */
function looksOf(one: WenDingJhPlayer): WalkerLooks {
  const isOwn = PBrole.isSelf(one.rid);
  const isFriend = one.armyId === PBrole.getSectID();
  const [safe = 0] = WenDingJHHelp.numbers(18);
  const now = ServerTime.GetServerTimeSec();
  const carried: WalkerIcon[] = one.resourceId
    ? [{ skin: WenDingJHHelp.picture(one.resourceId, 'effect'), width: CARRIED }]
    : [];
  const effects = WenDingJHHelp.getDeBuffList(one).map(({ id }) => ({
    skin: WenDingJHHelp.picture(id, 'iconL'),
    width: EFFECT,
  }));
  // Strangers lose their name and guild colour, but side still tells their camp: "side_north" for
  // site 2. isSafe covers the time after getting up: with liveTime 1000 and safe 10 it holds from
  // second 1000 to 1009 and ends at 1010.
  return {
    name: isFriend ? one.name : Lang.v('wendingjh', 'shenmxk'),
    colour: isFriend ? WenDingJHHelp.colourOf(one.armyId, false) : STRANGER,
    side: `${isOwn ? 'own' : 'side'}_${WenDingJHHelp.sideOf(one.armyId)}`,
    isFriend,
    hp: [Number(one.curHp), Number(one.maxHp)],
    icons: [...carried, ...effects],
    isSafe: one.liveTime > 0 && one.liveTime <= now && now - one.liveTime < safe,
  };
}
