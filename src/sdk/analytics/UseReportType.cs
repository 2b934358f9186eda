namespace KVNSDK;

/// <summary>Which analytics events are sent: counters (OldReport), typed events (NewReport), or both.</summary>
public enum UseReportType { OldReport, NewReport, ALL }
