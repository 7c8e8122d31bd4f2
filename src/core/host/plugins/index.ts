// The scripts that layouts name.
import './PlugAdaptTop';
import './PlugAnchor';
import './PlugFullScale';
import './PlugMiniResTop';
import './PlugPadding';
import './PlugUIImgTitle';
import './PlugWidthScale';
import './PlugWidthScaleMin1';
import './PlugYuenanShow';
