namespace Proj_serka;

/// <summary>
/// Handles the back key instead of the SDK. Calls the most recently opened window that implements <see cref="ISysBackKeyHandle"/>, or shows the exit dialog if
/// no such window is open.
/// </summary>
public sealed class SysBackKeyHandleControl
{
    readonly record struct Handler(ISysBackKeyHandle Handle, BaseUI Window)
    {
        public bool Exists => Window.gameObject is { IsAlive: true };
        public bool IsShown => Exists && Window.gameObject.IsVisible();
    }

    static SysBackKeyHandleControl? instance;

    readonly Stack<Handler> handlers = [];
    /// <summary>Windows that are hidden but not destroyed. They handle the back key again once they are visible.</summary>
    readonly List<Handler> parked = [];
    int updateId = -1;

    static SysBackKeyHandleControl() => App.Exited += () => instance = null;

    public static SysBackKeyHandleControl I => instance ??= new();

    public void Init()
    {
        KVNSDKManager.Instance.IsIgnoreBackKey = true;
        MsgDispatcher.AddEventListener(GameFramework.GlobalEventType.OpenUI, OnOpenUI);
        updateId = UpdateManager.AddHandle(CheckBackKey);
    }

    public void Dispose()
    {
        KVNSDKManager.Instance.IsIgnoreBackKey = false;
        UpdateManager.RemoveHandleById(updateId);
        MsgDispatcher.RemoveEventListener(GameFramework.GlobalEventType.OpenUI, OnOpenUI);
        instance = null;
    }

    void OnOpenUI(object?[]? args)
    {
        if (args.TryRead(out BaseUI? window) && window is ISysBackKeyHandle handle) handlers.Push(new(handle, window));
    }

    void CheckBackKey()
    {
        if (Input.WasKeyPressedThisFrame(Key.Escape) && !EvaluateUI.DismissIfOpen())
        {
            if (handlers.TryPeek(out var top)) top.Handle.OnSysBackkeyClick();
            else SDKToolManager.Instance?.ShowExitDialog();
        }
        SuspendTopHandlerIfHidden();
        RestoreHandlersOfShownWindows();
    }

    void SuspendTopHandlerIfHidden()
    {
        if (!handlers.TryPeek(out var top) || top.IsShown) return;
        Log.Warning("关闭弹窗：" + top.Handle);
        if (top.Exists) parked.Add(top);
        handlers.Pop();
    }

    void RestoreHandlersOfShownWindows()
    {
        for (var i = 0; i < parked.Count; i++)
        {
            var handler = parked[i];
            if (handler.Exists && !handler.IsShown) continue;
            if (handler.Exists) handlers.Push(handler);
            // The entry that moves into this position is checked in the next frame.
            parked.RemoveAt(i);
        }
    }
}
