// Small games of one to three minutes.
import './archery';
import './camp';
import './hub';
import './puzzles';
import './race';
import './survival';
import './travel';
