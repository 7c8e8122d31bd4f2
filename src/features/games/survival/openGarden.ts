import { storedLevel, vegetableGarden } from './games';
import { SurvivalView } from './show/SurvivalView';

/** The second game goes on where the player left it. */
export const openGarden = (): void => SurvivalView.create(vegetableGarden, storedLevel());
