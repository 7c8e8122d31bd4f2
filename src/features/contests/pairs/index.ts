// The arena for teams of two: its store, which chat lines lead to.

import { feature } from '../../../framework/feature';
import { PBarenaduoren } from './PBarenaduoren';

feature({ stores: [PBarenaduoren] });
