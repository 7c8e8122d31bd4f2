import { account } from './account';
import { bag } from './bag';
import { chat } from './chat';
import { crowd } from './crowd';
import type { Feature } from './GameServer';
import { heroes } from './heroes';
import { mail } from './mail';
import { mainIcons } from './mainIcons';
import { onlineReward } from './onlineReward';
import { rank } from './rank';
import { role } from './role';
import { shop } from './shop';
import { standing } from './standing';

/** Every feature of the server, one file each. */
export const features: readonly Feature[] = [
  account,
  role,
  heroes,
  bag,
  crowd,
  chat,
  mainIcons,
  mail,
  rank,
  onlineReward,
  shop,
  standing,
];
