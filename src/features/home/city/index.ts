import { feature } from '../../../ui/framework/feature';
import { FuncScene } from './FuncScene';

feature({ scenes: { FuncScene: () => new FuncScene() } });
