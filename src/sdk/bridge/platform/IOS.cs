namespace KVNSDK;

// Bridges of phones whose SDK has no operations yet. Nothing asks them.
[KnownOutside] public sealed class AdsIOS;
[KnownOutside] public sealed class AppInfoIOS;
[KnownOutside] public sealed class AppUserIOS;
[KnownOutside] public sealed class ReportIOS;
[KnownOutside] public sealed class SDKToolIOS;
