// The gate stands ajar for those who come home late; in the new town there is porridge for them.

import './local';
import './welcome';
