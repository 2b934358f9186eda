namespace KVNSDK;

// Placeholders for the bridges to the SDK on iPhones. They have no operations yet, and nothing uses them.
[KnownOutside] public sealed class AdsIOS;
[KnownOutside] public sealed class AppInfoIOS;
[KnownOutside] public sealed class AppUserIOS;
[KnownOutside] public sealed class ReportIOS;
[KnownOutside] public sealed class SDKToolIOS;
