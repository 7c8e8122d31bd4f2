import { PBrole } from '../../../../core/data/PBrole';
import { TableMng } from '../../../../core/data/TableMng';
import { Lang } from '../../../../core/text/Lang';
import { SysId } from '../../../../defs/SysId';
import { PBroleSys } from '../../../../login/PBroleSys';
import { RoleHelp } from '../../../../state/role/RoleHelp';
import { EditorHeadVo } from './EditorHeadVo';

// The four kinds of looks that the editor offers: heads, head frames, titles and honour badges.

export interface RoleLook {
  readonly id: number;
  readonly name: string;
  readonly quality: number;
  /** How it is had, and what it gives. */
  readonly about: string;
  readonly owned: boolean;
  /** Server seconds at which it ends; 0 for never. */
  readonly expireTime: number;
  readonly isNew: boolean;
  /** The system in which it can be had; 0 for none. */
  readonly jump: number;
  /** Either a portrait in its frame … */
  readonly headId: number;
  readonly frameId: number;
  /** … or a picture with the name. */
  readonly picture: string;
}

export interface LookKind {
  readonly sysId: SysId;
  readonly isPortrait: boolean;
  /** Asks what the role owns. */
  request(): void;
  /** Nothing until the server has told which heads he has. */
  list(): RoleLook[];
  worn(): number;
  wear(id: number): void;
  /** The player has looked at a new one. */
  see(id: number): void;
}

interface Badge {
  readonly expireTime: number;
  readonly redDot: boolean;
}

const NEUTRAL_QUALITY = 1;
const NOTHING = { expireTime: 0, isNew: false, jump: 0, headId: 0, frameId: 0, picture: '' };

/** Everything of a table, what the role owns first. */
function ownedFirst(looks: readonly RoleLook[]): RoleLook[] {
  return [...looks.filter(({ owned }) => owned), ...looks.filter(({ owned }) => !owned)];
}

function stateOf(badge: Badge | undefined) {
  return { owned: badge !== undefined, expireTime: badge?.expireTime ?? 0, isNew: badge?.redDot ?? false };
}

function headKind(): LookKind {
  const heroes = TableMng.getTB('xiake');
  const toLook = ({ headId, canWear }: EditorHeadVo): RoleLook => ({
    ...NOTHING,
    id: headId,
    name: TableMng.v_s('toux', headId, 'name'),
    quality: heroes.has(headId) ? heroes.v_n(headId, 'pinzhi') : NEUTRAL_QUALITY,
    about: Lang.v('playerinfo', canWear ? 'touxianyy' : 'touxianwy'),
    owned: canWear,
    headId,
  });
  return {
    sysId: SysId.ROLE_HEAD,
    isPortrait: true,
    request: () => PBroleSys.reqHeads(),
    list: () => ownedFirst(PBroleSys.headIds ? EditorHeadVo.list(PBroleSys.headIds).map(toLook) : []),
    worn: () => PBrole.getHeadId(),
    wear: (id) => PBroleSys.setHead(id),
    see: () => {},
  };
}

function frameKind(): LookKind {
  const frames = TableMng.getTB('headframe');
  const toLook = (row: string): RoleLook => ({
    ...NOTHING,
    id: Number(row),
    name: frames.v_s(row, 'name'),
    quality: frames.v_n(row, 'pinz'),
    about: frames.v_s(row, 'itemAttribute'),
    ...stateOf(PBroleSys.dicframe.get(Number(row))),
    jump: frames.v_n(row, 'Jump'),
    headId: PBrole.getHeadId(),
    frameId: Number(row),
  });
  return {
    sysId: SysId.ROLE_FRAME,
    isPortrait: true,
    request: () => PBroleSys.reqFrames(),
    list: () => ownedFirst(frames.aIds.map(toLook)),
    worn: () => PBrole.getHeadFrame(),
    wear: (id) => PBroleSys.setFrame(id, true),
    see: (id) => PBroleSys.setFrame(id, false),
  };
}

function titleKind(): LookKind {
  const titles = TableMng.getTB('title');
  const toLook = (row: string): RoleLook => ({
    ...NOTHING,
    id: Number(row),
    name: titles.v_s(row, 'name'),
    quality: titles.v_n(row, 'pinz'),
    about: titles.v_s(row, 'itemAttribute'),
    ...stateOf(PBroleSys.dicTitleRole.get(Number(row))),
    jump: titles.v_n(row, 'Jump'),
    picture: RoleHelp.getSkin_CH(Number(row)),
  });
  return {
    sysId: SysId.ROLE_TITLE,
    isPortrait: false,
    request: () => PBroleSys.reqTitles(),
    list: () => ownedFirst(titles.aIds.map(toLook)),
    worn: () => PBrole.getTitle(),
    wear: (id) => PBroleSys.setTitle(id, true),
    see: (id) => PBroleSys.setTitle(id, false),
  };
}

function touxianKind(): LookKind {
  const badges = TableMng.getTB('touxian');
  const toLook = (row: string): RoleLook => ({
    ...NOTHING,
    id: Number(row),
    name: badges.v_s(row, 'name'),
    quality: badges.v_n(row, 'pinz'),
    about: badges.v_s(row, 'describe'),
    ...stateOf(PBroleSys.dicTXRole.get(Number(row))),
    picture: RoleHelp.getSkin_TX(Number(row)),
  });
  return {
    sysId: SysId.ROLE_TOUXIAN,
    isPortrait: false,
    request: () => PBroleSys.reqTouxian(),
    list: () => ownedFirst(badges.aIds.map(toLook)),
    worn: () => PBrole.getTouxian(),
    wear: (id) => PBroleSys.setTouxian(id, true),
    see: (id) => PBroleSys.setTouxian(id, false),
  };
}

/** In the order of their tabs. */
export function lookKinds(): readonly LookKind[] {
  return [headKind(), frameKind(), titleKind(), touxianKind()];
}
