namespace Proj_rivo.Home;

/// <summary>Makes the Escape key leave a window instead of the game, until this object is disposed.</summary>
sealed class BackKey : IDisposable
{
    readonly int handle;

    public BackKey(Action leave)
    {
        KVNSDKManager.Instance.IsIgnoreBackKey = true;
        handle = UpdateManager.AddHandle(() =>
        {
            if (Input.WasKeyPressedThisFrame(Key.Escape)) leave();
        });
    }

    public void Dispose()
    {
        UpdateManager.RemoveHandleById(handle);
        KVNSDKManager.Instance.IsIgnoreBackKey = false;
    }
}
