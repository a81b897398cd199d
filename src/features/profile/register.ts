import './shared/confirmation_types';
