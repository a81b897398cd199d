import './presentation/after_login/session_notices';
import './presentation/after_login/session_duration_service';
