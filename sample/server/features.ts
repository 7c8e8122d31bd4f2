import { account } from './account';
import { auction } from './auction';
import { bag } from './bag';
import { brothers } from './brothers';
import { campaign } from './campaign';
import { cangjingge } from './cangjingge';
import { caravan } from './caravan';
import { chat } from './chat';
import { companions } from './companions';
import { crowd } from './crowd';
import { find } from './find';
import { friends } from './friends';
import type { Feature } from './GameServer';
import { gongfa } from './gongfa';
import { guide } from './guide';
import { heroes } from './heroes';
import { inn } from './inn';
import { mail } from './mail';
import { mainIcons } from './mainIcons';
import { onlineReward } from './onlineReward';
import { rank } from './rank';
import { realm } from './realm';
import { relations } from './relations';
import { role } from './role';
import { season } from './season';
import { shenbing } from './shenbing';
import { shop } from './shop';
import { standing } from './standing';
import { tasks } from './tasks';
import { welfare } from './welfare';

/** Every feature of the server, one file each. */
export const features: readonly Feature[] = [
  account,
  role,
  guide,
  heroes,
  companions,
  inn,
  bag,
  gongfa,
  cangjingge,
  brothers,
  campaign,
  crowd,
  chat,
  mainIcons,
  mail,
  rank,
  relations,
  onlineReward,
  shop,
  find,
  auction,
  caravan,
  friends,
  standing,
  realm,
  tasks,
  welfare,
  season,
  shenbing,
];
