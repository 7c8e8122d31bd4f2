/** Plays the survival games of the sample world without a client: npx tsx tools/balance.ts [yd|psyd] [rounds] [level]. */
import { beginner, loadSampleTables, playSurvival, practised } from '../sample/survivalPlayers';

const LEVELS = { yd: 10, psyd: 5 };
/**
 * For example, `psyd 20 3` plays level 3 twenty times with each player; without arguments, all ten
 * levels of `yd` are played a hundred times.
 */
const [tables = 'yd', rounds = '100', only] = process.argv.slice(2);
const game = tables === 'psyd' ? 'psyd' : 'yd';

loadSampleTables();
for (let level = 1; level <= LEVELS[game]; level++) {
  if (only && level !== Number(only)) continue;
  const line = Object.entries({ beginner, practised }).map(([name, player]) => {
    const played = Array.from({ length: Number(rounds) }, (_, i) => playSurvival(game, level, player, i + 1));
    // A win counts 100 and a loss 0, so their mean is a percentage: 37 wins in 100 rounds give
    // 3700 / 100 = 37.
    const mean = (value: (one: (typeof played)[number]) => number) =>
      (played.reduce((sum, one) => sum + value(one), 0) / played.length).toFixed(0);
    const most = Math.max(...played.map((one) => one.most));
    return `${name} ${mean((one) => (one.isWon ? 100 : 0))} %, ${mean((one) => one.seconds)} s, ${mean((one) => one.picks)} picks, at most ${most}`;
  });
  console.log(`${level}: ${line.join('; ')}`);
}
