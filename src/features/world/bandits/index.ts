// Bandits on the world map, and the tree that is watered with what they leave.
import { addOpeners } from '../../../core/data/registry/openers';
import { whenAnswered } from '../../../core/net/then';
import { feature } from '../../../framework/feature';
import { JiangHuNpcAu } from '../../../kits/map/JiangHuNpcAu';
import { addMarkers } from '../../../kits/map/MarkerSet';
import { JiangHuDaoZei } from './JiangHuDaoZei';
import { type Bandit, JiangHuDaoZeiHelp } from './JiangHuDaoZeiHelp';
import { JiangHuDZBoss } from './JiangHuDZBoss';
import { PBjianghudaozei } from './PBjianghudaozei';

feature({ stores: [PBjianghudaozei] });

// Puts the stored bandits on both kinds of map, told apart by uid. Among the commands are 5361,
// 5362 and 5368, the messages that add, remove or replace bandits in the store.
addMarkers<Bandit>(['classic', 'season'], {
  list: JiangHuDaoZeiHelp.dzNpcModels,
  key: ({ uid }) => uid,
  at: ({ mx_x: x, mx_y: y }) => ({ x, y }),
  place: 'feet',
  make: () => new JiangHuNpcAu(JiangHuDaoZeiHelp.openDaoZeiBoss),
  commands: [1101, 4801, 5361, 5362, 5368],
});

const openers = {
  DaoZeiShow: JiangHuDaoZei.create,
  /** Asks for a bandit; the answer shows him. */
  DaoZeiBossShow(unitId: string): void {
    // The wait is set up before the request goes out, so the answer can't slip past. An answer
    // without an enemy opens no window.
    whenAnswered(5368, ({ enemy }) => enemy && JiangHuDZBoss.create(enemy.uid));
    PBjianghudaozei.reqLookUnit(unitId);
  },
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends BanditOpeners {}
}
/**
 * Taken from the object itself, so an opener added above is typed without a second declaration.
 */
type BanditOpeners = typeof openers;
addOpeners(openers);
