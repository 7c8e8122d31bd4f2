import { developer } from './core/developer';
import type { Feature } from './core/GameServer';
import { challenge } from './features/contests/challenge/challenge';
import { ring } from './features/contests/challenge/ring';
import { seats } from './features/contests/challenge/seats';
import { summit } from './features/contests/challenge/summit';
import { tower } from './features/contests/challenge/tower';
import { escort } from './features/contests/escort';
import { fish } from './features/contests/fishing';
import { ladder } from './features/contests/ladder';
import { peak } from './features/contests/peak';
import { quiz } from './features/contests/quiz/quiz';
import { swordWar } from './features/contests/sword';
import { tournament } from './features/contests/tournament';
import { wulin } from './features/contests/wulin';
import { shortcuts } from './features/developer/shortcuts';
import { events } from './features/events';
import { followers } from './features/events/followers';
import { onlineReward } from './features/events/onlineReward';
import { platform } from './features/events/platform';
import { questionnaire } from './features/events/questionnaire';
import { dayTrials, heroTrial } from './features/events/trials';
import { welfare } from './features/events/welfare';
import { archery } from './features/games/archery';
import { camp } from './features/games/camp';
import { journeys } from './features/games/journeys';
import { puzzles } from './features/games/puzzles';
import { race } from './features/games/race';
import { smallGames } from './features/games/smallGames';
import { chapterTasks } from './features/guide/chapterTasks';
import { dailyTasks } from './features/guide/dailyTasks';
import { guide } from './features/guide/guide';
import { journal } from './features/guide/journal';
import { road } from './features/guide/road';
import { guildBoss } from './features/guild/boss';
import { guildPractice } from './features/guild/cultivation';
import { guildDot } from './features/guild/dot';
import { guildEscort } from './features/guild/escort';
import { guildGifts } from './features/guild/gifts';
import { guild } from './features/guild/guild';
import { guildWorld } from './features/guild/guildWorld';
import { guildInvitations } from './features/guild/invitations';
import { guildMembers } from './features/guild/members';
import { guildOccasions } from './features/guild/occasions';
import { redPackets } from './features/guild/redPackets';
import { guildWar } from './features/guild/war';
import { mainIcons } from './features/home/mainIcons';
import { timetable } from './features/home/timetable';
import { bag } from './features/market/bag';
import { find } from './features/market/find';
import { passes } from './features/market/passes';
import { recharge } from './features/market/recharge';
import { shop } from './features/market/shop';
import { auction } from './features/market/trade/auction';
import { caravan } from './features/market/trade/caravan';
import { herbGarden } from './features/market/trade/herbGarden';
import { brothers } from './features/people/brothers';
import { chat } from './features/people/chat';
import { crowd } from './features/people/crowd';
import { friends } from './features/people/friends';
import { rank } from './features/people/rank';
import { relations } from './features/people/relations';
import { banner } from './features/role/banner';
import { collection } from './features/role/collection';
import { alchemy } from './features/role/cultivation/alchemy';
import { heroPills } from './features/role/cultivation/heroPills';
import { pet } from './features/role/cultivation/pet';
import { practice } from './features/role/cultivation/practice';
import { awakening } from './features/role/heroes/awakening';
import { companions } from './features/role/heroes/companions';
import { inn } from './features/role/heroes/inn';
import { insights } from './features/role/heroes/insights';
import { honours } from './features/role/honours';
import { cangjingge } from './features/role/manuals/cangjingge';
import { gongfa } from './features/role/manuals/gongfa';
import { role } from './features/role/player';
import { recycling } from './features/role/recycling';
import { secret } from './features/role/secret';
import { shenbing } from './features/role/weapons';
import { wishes } from './features/role/wishes';
import { seasonOrders } from './features/seasons/orders';
import { seasonPages } from './features/seasons/pages';
import { powers } from './features/seasons/power';
import { seasonTrial } from './features/seasons/trial';
import { campaign } from './features/story/campaign';
import { hexCampaign } from './features/story/hexCampaign';
import { realm } from './features/story/realm';
import { climb } from './features/teams/climb';
import { dungeon } from './features/teams/dungeon';
import { tomb } from './features/teams/tomb';
import { bandits } from './features/world/bandits';
import { bigWar } from './features/world/bigwar/bigWar';
import { bounties } from './features/world/bounties';
import { cityWars } from './features/world/citywar/cityWarMap';
import { encounters } from './features/world/encounters';
import { idleHunt } from './features/world/idleHunt';
import { manor } from './features/world/manor';
import { raids } from './features/world/raids';
import { cityEvents } from './features/world/rooms';
import { goldMines } from './features/world/season/goldMines';
import { industries } from './features/world/season/industries';
import { powerMissions } from './features/world/season/missions';
import { seasonMap } from './features/world/season/seasonMap';
import { fightTexts } from './kits/battle/fightTexts';
import { jianghu } from './kits/cities/jianghu';
import { deeds } from './kits/events/deeds';
import { listWars } from './kits/wars/listWars';
import { machines } from './kits/wars/machines';
import { warScore } from './kits/wars/warScore';
import { account } from './login/account';
import { heroes } from './state/heroes';
import { newDay } from './state/newDay';
import { mail } from './state/people/mail';
import { recovery } from './state/recovery';
import { season } from './state/season';
import { skins } from './state/skins';
import { standing } from './state/standing';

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
