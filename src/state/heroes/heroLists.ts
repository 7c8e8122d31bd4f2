import { ConstHelp } from '../../core/data/ConstHelp';
import { PBrole } from '../../core/data/PBrole';
import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { ServerTime } from '../../core/time/ServerTime';
import type { XiaKeInfo } from '../../proto';
import { getAllGens, getTarvo, isRole, isRole1, isTarvo } from './heroKinds';
import { PBxiake } from './PBxiake';

const PROTAGONIST_MAY_LEAVE = 880;

/** Positive when `b` is the stronger one: by power, meridian star, level, quality and kind. */
export function genSort(a: XiaKeInfo, b: XiaKeInfo): number {
  const star = ({ jingmai }: XiaKeInfo) => (jingmai ? TableMng.v_n('xiakjm', jingmai, 'qixlv') : 0);
  const quality = ({ sysId }: XiaKeInfo) => TableMng.v_n('xiake', sysId, 'pinzhi');
  return (
    Number(b.zhanli) - Number(a.zhanli) ||
    star(b) - star(a) ||
    b.lv - a.lv ||
    quality(b) - quality(a) ||
    b.sysId - a.sysId
  );
}

function listGroup(hero: XiaKeInfo): number {
  if (isRole(hero)) return 0;
  if (isTarvo(hero)) return 1;
  return hero.inMatrix === 1 ? 2 : 3;
}

/** Owned heroes: the role, the protagonist, the formation, the others. A job of 0 means all. */
export function getGenListSorted(job = 0, withoutRole = false, exceptId = ''): XiaKeInfo[] {
  const heroes = getAllGens().filter(
    (hero) =>
      hero.id !== exceptId &&
      !(withoutRole && isRole(hero)) &&
      (job === 0 || TableMng.v_n('xiake', hero.sysId, 'shiligs') === job),
  );
  return heroes.sort((a, b) => {
    const group = listGroup(a);
    return group - listGroup(b) || (group < 2 ? 0 : genSort(a, b));
  });
}

/** Whether the protagonist may leave the formation: campaign, role level, day of the server and awakening decide. */
export function canTarvoXiazhen(): boolean {
  const conditions = ConstHelp.getConstString(PROTAGONIST_MAY_LEAVE);
  if (!conditions || conditions === '0') return true;
  const [pass = 0, level = 0, day = 0, awakening = 0] = conditions
    .split(',')
    .map((condition) => Number(condition.split('_')[1]));
  const campaign = use('PBfuben')?.msg_GC_3741;
  return (
    (!campaign || campaign.pass >= pass) &&
    PBrole.getLV() >= level &&
    ServerTime.getKaifuDay() >= day &&
    (getTarvo()?.juexingLv ?? -1) >= awakening
  );
}

/** The heroes to choose from for the formation. */
export function getGenListSortedZhen(job = 0, exceptId = ''): XiaKeInfo[] {
  const heroes = getGenListSorted(job, true, exceptId);
  const mustStay = !canTarvoXiazhen() && PBxiake.getZhenHeroes().some((hero) => isTarvo(hero) && hero.inMatrix === 1);
  const protagonist = mustStay ? heroes.findIndex(isTarvo) : -1;
  return heroes.filter((_, index) => index !== protagonist);
}

/** All kinds that can be collected, the rarest first. */
export function getGenPaintListSorted(job = 0): number[] {
  const kinds = TableMng.getTB('xiake');
  return kinds.aIds
    .map(Number)
    .filter((kind) => !isRole1(kind) && (job === 0 || kinds.v_n(kind, 'shiligs') === job))
    .sort((a, b) => kinds.v_n(b, 'pinzhi') - kinds.v_n(a, 'pinzhi'));
}
