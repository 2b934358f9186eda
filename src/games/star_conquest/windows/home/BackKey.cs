namespace Proj_rivo.Home;

/// <summary>As long as a window holds it, Escape leaves the window instead of the game.</summary>
sealed class BackKey : IDisposable
{
    readonly int handle;

    public BackKey(Action leave)
    {
        KVNSDKManager.Instance.IsIgnoreBackKey = true;
        handle = UpdateManager.AddHandle(() =>
        {
            if (Input.WasKeyPressed(Key.Escape)) leave();
        });
    }

    public void Dispose()
    {
        UpdateManager.RemoveHandleById(handle);
        KVNSDKManager.Instance.IsIgnoreBackKey = false;
    }
}
