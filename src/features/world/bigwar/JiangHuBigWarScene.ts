/*
 * Drives the walkable battlefield of the guild war by giving the walking base class a description
 * of the field: where people, guards, looks and sizes come from, which messages change them and
 * what to send. PBrunscene holds who is on the field and where, PBjianghubigwar holds blood,
 * guards and the state of the war, and the scene keeps no copy of either. Entry goes through
 * lookOn, which asks for the field while the war runs and otherwise ends the scene. Destroy then
 * empties the battlefield data in both stores.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { ViewType } from '../../../defs/GameEnum';
import { BigWarStatus } from '../../../defs/JiangHuConst';
import { SysId } from '../../../defs/SysId';
import { SceneMng } from '../../../framework/SceneMng';
import { guards } from '../../../kits/walk/Guard';
import type { Aim, WalkerLooks, WalkField, WalkNumbers } from '../../../kits/walk/WalkField';
import { WalkScene } from '../../../kits/walk/WalkScene';
import type { BsNpcInfo, ScenePlayer } from '../../../proto';
import { JiangHuBigWarSceneUI } from './bigwar.ui';
import { JiangHuBigWar } from './JiangHuBigWar';
import { BigWarPkStatus, PBjianghubigwar } from './PBjianghubigwar';
import { PBrunscene } from './PBrunscene';

const FRIEND = '#9fe0c6';
const FOE = '#ff8f7f';
const BUFF = { skin: 'res/jianghubigwar/qlf_buff_01.png', width: 32 } as const;
const TAP = { width: 100, height: 200 } as const;

const constant = (row: number) => TableMng.v_n('qinglfincl', row, 'args');
/**
 * Rows 19 and 20 hold for a boss, 15 and 21 for everybody else. The table keeps the scale in
 * hundredths, so an entry of 150 becomes 1.5.
 */
const numbers = (isBoss = false): WalkNumbers => ({
  speed: constant(13),
  scale: constant(isBoss ? 19 : 15) / 100,
  tap: TAP,
  above: constant(isBoss ? 20 : 21),
});

/**
 * A guard that has just left the list counts as an ordinary one.
 */
const isBoss = (uId: number) => PBjianghubigwar.npcList.find((one) => one.uId === uId)?.ifBoss ?? false;
const guardOf = ({ npcId, uId, posX, posY, curHp, maxHp }: BsNpcInfo) => {
  return { npcId, uId, posX, posY, hp: [Number(curHp), Number(maxHp)] as const };
};
const isFriend = ({ armyId }: ScenePlayer) => armyId === PBrole.getSectID();

/**
 * Somebody is down while his liveTime still lies ahead of the server's clock. Without a record the
 * time is 0, so he counts as standing.
 */
function isDown({ rid }: ScenePlayer): boolean {
  return (PBjianghubigwar.getPlayerHp(rid)?.liveTime ?? 0) > ServerTime.GetServerTimeSec();
}

/**
 * The side picks the look: own_post for the player himself, side_post for his guild, side_north
 * for the others. A person whose state hasn't come yet gets blood 0 of 0, no icon and no streak.
 */
function looksOf(one: ScenePlayer): WalkerLooks {
  const state = PBjianghubigwar.getPlayerHp(one.rid);
  const hasBuff = (state?.addEndTime ?? 0) > ServerTime.GetServerTimeSec();
  return {
    name: one.name,
    colour: isFriend(one) ? FRIEND : FOE,
    isFriend: isFriend(one),
    side: PBrole.isSelf(one.rid) ? 'own_post' : `side_${isFriend(one) ? 'post' : 'north'}`,
    hp: [Number(state?.curHp ?? 0), Number(state?.maxHp ?? 0)],
    icons: hasBuff ? [BUFF] : [],
    streak: state?.killSeries ?? 0,
  };
}

/** The war over the big city: whoever meets somebody of another guild can fight him. */
export class JiangHuBigWarScene extends WalkScene<ScenePlayer> {
  override viewType = ViewType.JiangHuBigWarView;
  protected override readonly ui = new JiangHuBigWarSceneUI();

  /**
   * Must stand above field, whose initializer already reads its aim and fixture. A fight request
   * names either a person or a guard, so the role stays empty here, while enemyAt sends a role and
   * 0 for the guard.
   */
  private readonly guards = guards({
    list: () => PBjianghubigwar.npcList.map(guardOf),
    numbers: ({ uId }) => numbers(isBoss(uId)),
    commands: [5503, 5507, 5508],
    attack: ({ uId }) => PBjianghubigwar.reqPk('', uId),
  });

  protected override readonly field: WalkField<ScenePlayer> = {
    map: 500002,
    numbers,
    // Empty until message 1260 has brought the field.
    people: () => PBrunscene.msg_1260?.players ?? [],
    looks: looksOf,
    isDown,
    commands: { state: 1260, people: 1261, route: 1262, place: 1263, looks: [5511] },
    send: {
      enter: () => this.lookOn(),
      route: PBrunscene.move,
      place: (x, y, stops) => PBrunscene.updatePos(x, y, stops),
      leave: PBrunscene.leave,
    },
    // Null lets the player act. Otherwise the number of the status picks the text: Die, which is
    // 1, gives tip_pk_1.
    refusal: () => {
      const status = PBjianghubigwar.getPlayerPkStatus(PBrole.getRid());
      return status === BigWarPkStatus.No ? null : Lang.v('jianghubigwar', `tip_pk_${status}`);
    },
    aims: [this.guards.aim, (x, y) => this.enemyAt(x, y)],
    fixtures: [this.guards.fixture],
    guards: () => PBjianghubigwar.npcList.map(({ posX, posY }) => ({ x: posX, y: posY })),
    marksRoute: false,
  };

  protected override makeHud(): JiangHuBigWar {
    return new JiangHuBigWar(this);
  }

  override loadSceneViewBack(): void {
    super.loadSceneViewBack();
    this.hear(5506, ({ rId }) => this.remove(rId));
    // The store raises allowEnter on this same message to let a scene in. This scene is already
    // there, so it takes the permission back.
    this.hear(1260, ({ openId }) => {
      PBrunscene.allowEnter = false;
      // The field belongs to another system now.
      if (openId !== SysId.JIANGHU_BIG_WAR) SceneMng.gInst().end(this);
    });
  }

  override Destroy(): void {
    super.Destroy();
    PBjianghubigwar.clearData();
  }

  /**
   * The war can end between the wish to enter and the loaded scene, so the status is asked again
   * here.
   */
  private lookOn(): void {
    if (PBjianghubigwar.getBigWarStatus() === BigWarStatus.Run) {
      PBjianghubigwar.reqGoScene();
      return;
    }
    say('你不在的时候，仗打完了。');
    SceneMng.gInst().end(this);
  }

  /**
   * Friends and people who are down are passed over, so a touch on them yields no aim from here.
   */
  private enemyAt(x: number, y: number): Aim | null {
    const enemy = this.figureAt(x, y, (one) => !isFriend(one) && !isDown(one));
    return enemy ? this.aimAt(enemy, () => PBjianghubigwar.reqPk(enemy.person.rid, 0)) : null;
  }
}
