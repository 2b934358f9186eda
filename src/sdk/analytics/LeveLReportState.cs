namespace KVNSDK;

/// <summary>The state of the level that is being reported. Values above 100 mean that the level is in play.</summary>
enum LeveLReportState { LvNoStart, LvCanRevive, LvQuit, TempNone = 100, LvRunning, LvPause }
