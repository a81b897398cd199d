import './security/confirmation_types';
