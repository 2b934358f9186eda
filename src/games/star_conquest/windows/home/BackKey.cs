namespace Proj_rivo.Home;

/// <summary>Makes the Escape key leave a window instead of the game, until this object is disposed. If there are several, only the latest one reacts.</summary>
sealed class BackKey : IDisposable
{
    static readonly List<BackKey> active = [];

    readonly int handle;

    static BackKey() => App.Exited += active.Clear;

    public BackKey(Action leave)
    {
        KVNSDKManager.Instance.IsIgnoreBackKey = true;
        active.Add(this);
        handle = UpdateManager.AddHandle(() =>
        {
            if (active[^1] == this && Input.WasKeyPressedThisFrame(Key.Escape) && !EvaluateUI.DismissIfOpen()) leave();
        });
    }

    public void Dispose()
    {
        UpdateManager.RemoveHandleById(handle);
        active.Remove(this);
        KVNSDKManager.Instance.IsIgnoreBackKey = active.Count > 0;
    }
}
