// What each kind of story row does.
import { StoryEvent } from '../StoryEvent';
import { StoryType } from '../StoryType';
import { storyKinds } from '../storyKinds';
import { StoryEvent1 } from './StoryEvent1';
import { StoryEvent2 } from './StoryEvent2';
import { StoryEvent3 } from './StoryEvent3';
import { StoryEvent4 } from './StoryEvent4';
import { StoryEvent5 } from './StoryEvent5';
import { StoryEvent6 } from './StoryEvent6';
import { StoryEvent7 } from './StoryEvent7';
import { StoryEvent8 } from './StoryEvent8';
import { StoryEvent9 } from './StoryEvent9';
import { StoryEvent10 } from './StoryEvent10';
import { StoryEvent12 } from './StoryEvent12';
import { StoryEvent13 } from './StoryEvent13';
import { StoryEvent14 } from './StoryEvent14';
import { StoryEvent15 } from './StoryEvent15';
import { StoryEvent16 } from './StoryEvent16';
import { StoryEvent17 } from './StoryEvent17';
import { StoryEvent18 } from './StoryEvent18';
import { StoryEvent19 } from './StoryEvent19';
import { StoryEvent20 } from './StoryEvent20';
import { StoryEvent21 } from './StoryEvent21';
import { StoryEvent22 } from './StoryEvent22';
import { StoryEvent23 } from './StoryEvent23';
import { StoryEvent24 } from './StoryEvent24';
import { StoryEvent25 } from './StoryEvent25';
import { StoryEvent26 } from './StoryEvent26';
import { StoryEvent27 } from './StoryEvent27';
import { StoryEvent28 } from './StoryEvent28';
import { StoryEvent29 } from './StoryEvent29';
import { StoryEvent30 } from './StoryEvent30';
import { StoryEvent31 } from './StoryEvent31';
import { StoryEvent32 } from './StoryEvent32';
import { StoryEvent33 } from './StoryEvent33';
import { StoryEvent34 } from './StoryEvent34';
import { StoryEvent35 } from './StoryEvent35';
import { StoryEvent36 } from './StoryEvent36';
import { StoryEvent37 } from './StoryEvent37';
import { StoryEvent38 } from './StoryEvent38';
import { StoryEvent98 } from './StoryEvent98';
import { StoryEvent99 } from './StoryEvent99';
import { StoryEvent100 } from './StoryEvent100';

/**
 * Pairs each kind of row with the class that plays it. The classes stand here as constructors
 * without arguments, so a row's id and table reach an event later, through `init`. That type also
 * keeps abstract bases such as TouchEvent out of the list. The order of the pairs means nothing,
 * as long as no kind appears twice. A new kind needs its StoryType value, its class and a pair
 * here.
 */
const KINDS: readonly (readonly [StoryType, new () => StoryEvent])[] = [
  [StoryType.juqing_dh, StoryEvent1],
  [StoryType.maopao, StoryEvent2],
  [StoryType.juese_dz, StoryEvent3],
  [StoryType.juese_zx, StoryEvent4],
  [StoryType.juese_yddr, StoryEvent5],
  [StoryType.juese_ydjc, StoryEvent6],
  [StoryType.juese_tbwy, StoryEvent7],
  [StoryType.juese_tc, StoryEvent8],
  [StoryType.juese_yddz, StoryEvent9],
  [StoryType.juqing_rw, StoryEvent10],
  // A pause: only its own time counts.
  [StoryType.jingtou_yd, StoryEvent],
  [StoryType.biaoti_bo, StoryEvent12],
  [StoryType.xuanzhe, StoryEvent13],
  [StoryType.heipingzm, StoryEvent14],
  [StoryType.pangbai, StoryEvent15],
  [StoryType.tofight, StoryEvent16],
  [StoryType.noname17, StoryEvent17],
  [StoryType.fubenmapcg, StoryEvent18],
  [StoryType.noname19, StoryEvent19],
  [StoryType.noname20, StoryEvent20],
  [StoryType.noname21, StoryEvent21],
  [StoryType.noname22, StoryEvent22],
  [StoryType.noname23, StoryEvent23],
  [StoryType.noname24, StoryEvent24],
  [StoryType.playvideo25, StoryEvent25],
  [StoryType.noname26, StoryEvent26],
  [StoryType.noname27, StoryEvent27],
  [StoryType.opensys28, StoryEvent28],
  [StoryType.createrole, StoryEvent29],
  [StoryType.noname30, StoryEvent30],
  [StoryType.shake, StoryEvent31],
  [StoryType.effscene, StoryEvent32],
  [StoryType.noname33, StoryEvent33],
  [StoryType.noname34, StoryEvent34],
  [StoryType.noname35, StoryEvent35],
  [StoryType.noname36, StoryEvent36],
  [StoryType.noname37, StoryEvent37],
  [StoryType.noname38, StoryEvent38],
  [StoryType.editmark, StoryEvent98],
  [StoryType.lockcamera, StoryEvent99],
  [StoryType.zhanyifbeff, StoryEvent100],
];
// Filling `storyKinds` is a side effect of loading this module, which exports nothing. It
// therefore has to be imported for its effect alone, as in a bare import, and before the first row
// looks up its kind. Because the table lives in a module of its own, code that only looks up a
// kind can do so without importing the event classes, which themselves depend on StoryEvent.
for (const [kind, type] of KINDS) storyKinds.set(kind, type);
