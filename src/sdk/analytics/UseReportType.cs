namespace KVNSDK;

/// <summary>Which events are sent: counters with a label, typed ones, or both.</summary>
public enum UseReportType { OldReport, NewReport, ALL }
