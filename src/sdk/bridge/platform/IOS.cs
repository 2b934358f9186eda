namespace KVNSDK;

// Bridges of phones whose SDK has no operations yet. Nothing asks them.
public sealed class AdsIOS;
public sealed class AppInfoIOS;
public sealed class AppUserIOS;
public sealed class ReportIOS;
public sealed class SDKToolIOS;
