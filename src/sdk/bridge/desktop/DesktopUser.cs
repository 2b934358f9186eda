namespace KVNSDK;

/// <summary>Login, sharing and reviews. There are no accounts: everybody plays as a guest.</summary>
static class DesktopUser
{
    public static void Add(DesktopSDK sdk)
    {
        // The kind of installation can't be told here.
        sdk.On("getOrganicInstallStatic", -1);
    }
}
