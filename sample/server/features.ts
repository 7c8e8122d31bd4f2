import { account } from './account';
import { bag } from './bag';
import { campaign } from './campaign';
import { chat } from './chat';
import { crowd } from './crowd';
import { find } from './find';
import type { Feature } from './GameServer';
import { heroes } from './heroes';
import { mail } from './mail';
import { mainIcons } from './mainIcons';
import { onlineReward } from './onlineReward';
import { rank } from './rank';
import { role } from './role';
import { shop } from './shop';
import { standing } from './standing';
import { tasks } from './tasks';

/** Every feature of the server, one file each. */
export const features: readonly Feature[] = [
  account,
  role,
  heroes,
  bag,
  campaign,
  crowd,
  chat,
  mainIcons,
  mail,
  rank,
  onlineReward,
  shop,
  find,
  standing,
  tasks,
];
