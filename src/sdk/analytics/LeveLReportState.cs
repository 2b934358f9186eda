namespace KVNSDK;

/// <summary>The state of the level that is being reported. Values from 100 on mean that the level is in play.</summary>
enum LeveLReportState { LvNoStart, LvCanRevive, LvQuit, TempNone = 100, LvRunning, LvPause }
