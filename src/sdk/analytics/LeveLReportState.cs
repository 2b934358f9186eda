namespace KVNSDK;

/// <summary>Where the reported level stands. From 100 on it's in play.</summary>
enum LeveLReportState { LvNoStart, LvCanRevive, LvQuit, TempNone = 100, LvRunning, LvPause }
