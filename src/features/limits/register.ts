import './reality_check/reality_check_session_provider';
