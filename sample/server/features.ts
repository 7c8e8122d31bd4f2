import { account } from './account';
import { alchemy } from './alchemy';
import { archery } from './archery';
import { auction } from './auction';
import { awakening } from './awakening';
import { bag } from './bag';
import { bandits } from './bandits';
import { banner } from './banner';
import { bounties } from './bounties';
import { brothers } from './brothers';
import { camp } from './camp';
import { campaign } from './campaign';
import { cangjingge } from './cangjingge';
import { caravan } from './caravan';
import { challenge } from './challenge';
import { chapterTasks } from './chapterTasks';
import { chat } from './chat';
import { cityEvents } from './cityEvents';
import { climb } from './climb';
import { collection } from './collection';
import { companions } from './companions';
import { crowd } from './crowd';
import { dailyTasks } from './dailyTasks';
import { developer } from './developer';
import { encounters } from './encounters';
import { escort } from './escort';
import { events } from './events';
import { deeds } from './events/deeds';
import { fightTexts } from './fightTexts';
import { find } from './find';
import { fish } from './fish';
import { followers } from './followers';
import { friends } from './friends';
import type { Feature } from './GameServer';
import { gongfa } from './gongfa';
import { guide } from './guide';
import { guild } from './guild';
import { guildBoss } from './guildBoss';
import { guildDot } from './guildDot';
import { guildEscort } from './guildEscort';
import { guildGifts } from './guildGifts';
import { guildInvitations } from './guildInvitations';
import { guildMembers } from './guildMembers';
import { guildOccasions } from './guildOccasions';
import { guildPractice } from './guildPractice';
import { guildWorld } from './guildWorld';
import { herbGarden } from './herbGarden';
import { heroes } from './heroes';
import { heroPills } from './heroPills';
import { hexCampaign } from './hexCampaign';
import { honours } from './honours';
import { idleHunt } from './idleHunt';
import { inn } from './inn';
import { insights } from './insights';
import { jianghu } from './jianghu';
import { journal } from './journal';
import { journeys } from './journeys';
import { ladder } from './ladder';
import { goldMines } from './lands/goldMines';
import { industries } from './lands/industries';
import { powerMissions } from './lands/missions';
import { mail } from './mail';
import { mainIcons } from './mainIcons';
import { manor } from './manor';
import { newDay } from './newDay';
import { onlineReward } from './onlineReward';
import { passes } from './passes';
import { peak } from './peak';
import { pet } from './pet';
import { platform } from './platform';
import { powers } from './powers';
import { practice } from './practice';
import { puzzles } from './puzzles';
import { questionnaire } from './questionnaire';
import { quiz } from './quiz';
import { race } from './race';
import { raids } from './raids';
import { rank } from './rank';
import { realm } from './realm';
import { recharge } from './recharge';
import { recovery } from './recovery';
import { recycling } from './recycling';
import { redPackets } from './redPackets';
import { relations } from './relations';
import { ring } from './ring';
import { road } from './road';
import { role } from './role';
import { season } from './season';
import { seasonMap } from './seasonMap';
import { seasonOrders } from './seasonOrders';
import { seasonPages } from './seasonPages';
import { seasonTrial } from './seasonTrial';
import { seats } from './seats';
import { secret } from './secret';
import { shenbing } from './shenbing';
import { shop } from './shop';
import { shortcuts } from './shortcuts';
import { skins } from './skins';
import { smallGames } from './smallGames';
import { standing } from './standing';
import { summit } from './summit';
import { swordWar } from './sword';
import { dungeon } from './teams/dungeon';
import { tomb } from './teams/tomb';
import { timetable } from './timetable';
import { tournament } from './tournament';
import { tower } from './tower';
import { dayTrials, heroTrial } from './trials';
import { bigWar } from './wars/bigWar';
import { cityWars } from './wars/cityWarMap';
import { guildWar } from './wars/guildWar';
import { listWars } from './wars/listWars';
import { machines } from './wars/machines';
import { warScore } from './wars/warScore';
import { wulin } from './wars/wulin';
import { welfare } from './welfare';
import { wishes } from './wishes';

/** Every feature of the server, one file each. */
export const features: readonly Feature[] = [
  account,
  role,
  recovery,
  guide,
  heroes,
  companions,
  awakening,
  skins,
  insights,
  collection,
  wishes,
  honours,
  banner,
  inn,
  bag,
  gongfa,
  recycling,
  cangjingge,
  brothers,
  campaign,
  hexCampaign,
  challenge,
  tower,
  ring,
  seats,
  passes,
  platform,
  followers,
  dayTrials,
  heroTrial,
  peak,
  tournament,
  escort,
  swordWar,
  summit,
  climb,
  crowd,
  chat,
  mainIcons,
  mail,
  questionnaire,
  rank,
  relations,
  onlineReward,
  shop,
  fightTexts,
  find,
  auction,
  caravan,
  herbGarden,
  friends,
  standing,
  realm,
  chapterTasks,
  dailyTasks,
  welfare,
  developer,
  shortcuts,
  recharge,
  deeds,
  events,
  newDay,
  timetable,
  season,
  journal,
  jianghu,
  bandits,
  bounties,
  raids,
  powers,
  seasonMap,
  industries,
  goldMines,
  powerMissions,
  seasonPages,
  seasonTrial,
  seasonOrders,
  encounters,
  manor,
  cityEvents,
  idleHunt,
  listWars,
  cityWars,
  machines,
  warScore,
  wulin,
  guildWar,
  bigWar,
  road,
  shenbing,
  secret,
  quiz,
  fish,
  guildWorld,
  guild,
  guildMembers,
  guildInvitations,
  guildGifts,
  guildPractice,
  guildEscort,
  redPackets,
  guildOccasions,
  guildDot,
  ladder,
  guildBoss,
  pet,
  alchemy,
  practice,
  heroPills,
  smallGames,
  archery,
  dungeon,
  tomb,
  journeys,
  puzzles,
  race,
  camp,
];
