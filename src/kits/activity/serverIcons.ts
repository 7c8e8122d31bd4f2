import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { VexGlobal } from '../../core/host/VexGlobal';
import { SysId } from '../../defs/SysId';
import { SysOpenMng } from '../../framework/SysOpenMng';
import type { IconInfo } from '../../proto';

/** A timed icon that the server lists for the role; `leftTime` is its end in server seconds, 0 for none. */
export type ServerIcon = Pick<IconInfo, 'id' | 'cnt' | 'leftTime'>;

/** Shown in the build with traditional characters even if the server doesn't list it. */
export const OVERSEAS_ICON = 10237;
const DESKTOP_SHORTCUT = 168;

/** Systems that have a button of their own; their children stay out of the bar. */
export const residentBtn: readonly number[] = [SysId.CHARGE];

function isOverseas(): boolean {
  return (VexGlobal.PLAT_FANTI || VexGlobal.PLAT_YUENAN) && !VexGlobal.TISHEN_RECHANGE_TAG;
}

/** Icons that depend on the platform: whether they show. */
const PLATFORM_RULES: ReadonlyMap<number, () => boolean | undefined> = new Map([
  [SysId.FK_GUAN_ZHU, () => use('YunyingIconHelp')?.showScribeIcon()],
  [SysId.FK_SVIP, () => use('YunyingIconHelp')?.showSvipIcon()],
  [SysId.FK_SVIP1, () => use('YunyingIconHelp')?.showSvipIcon1()],
  [DESKTOP_SHORTCUT, () => VexGlobal.meituan_todesktop > 0],
  [SysId.ACT_FANTI, () => VexGlobal.PLAT_FANTI],
  [SysId.NEW_HEAD_GIFT, () => use('YunyingInviteHelp')?.ShowNewHeadIcon()],
  [SysId.FK_SHARE, () => use('YunyingInviteHelp')?.ShowfkShareIcon()],
  [SysId.YAO_QING_YOU_LI, () => use('YunyingInviteHelp')?.ShowYaoQingIcon()],
  [SysId.COLLECT_YOU_LI, () => use('YunyingInviteHelp')?.ShowCollectIcon()],
  [SysId.YOU_XI_QUAN, () => VexGlobal.is_open_game_club],
  [SysId.WEIXIN_DINGYUE, () => VexGlobal.is_open_subscribe_msg],
  [SysId.WENJUAN_PINGTAI, () => VexGlobal.DEV !== 'ios' || VexGlobal.SHOW_IOS_WEN_JUAN],
  [10232, isOverseas],
  [10233, isOverseas],
  [10234, isOverseas],
  [OVERSEAS_ICON, isOverseas],
]);

export function filterPlatform<Icon extends ServerIcon>(icons: readonly Icon[]): Icon[] {
  return icons.filter(({ id }) => {
    const isShown = PLATFORM_RULES.get(id);
    return !isShown || Boolean(isShown());
  });
}

/**
 * One icon for each parent system: that of the child that ends first. A child with an icon of its own in the tables
 * takes the place and stays itself.
 */
export function filterSameParent(icons: readonly ServerIcon[]): ServerIcon[] {
  const systems = SysOpenMng.gInst();
  const children = TableMng.getTB('openchild');
  const groups = new Map<number, ServerIcon>();
  for (const icon of icons) {
    const parent = systems.getParentId(icon.id);
    const grandparent = systems.getParentTbParent(parent);
    const group = grandparent || parent;
    const id = grandparent || icon.id;
    const shown = groups.get(group);
    if (children.has(id) && children.v_s(id, 'zjmacticon')) groups.set(group, { ...icon, id });
    else if (!shown || endOf(shown) > endOf(icon)) groups.set(group, { ...icon, id: group });
  }
  return [...groups.values()].filter(({ id }) => !residentBtn.includes(systems.getParentId(id)));
}

function endOf({ leftTime }: ServerIcon): number {
  return leftTime || Number.POSITIVE_INFINITY;
}
