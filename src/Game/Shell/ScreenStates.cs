namespace Tarvo.Game.Shell;

public enum OrientationType { Landscape, Portrait }

/// <summary>The icon of a toast.</summary>
public enum NotificationIconType { Regular, Mission }

public enum BASE_UI_STATES { LOADING, READY }

public enum UI_STATES { LOADING, READY, RETRY }

public enum UI_LIST_STATE { LOADING, READY, NO_ITEM, RETRY }

public enum UI_STATES_WITH_ERROR { LOADING, READY, ERROR }

/// <summary>The variant of a view that is being compared with others.</summary>
public enum AbTestUiState { A, B, C, D }
