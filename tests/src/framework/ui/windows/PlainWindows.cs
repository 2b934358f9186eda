using System.Collections;

namespace Tests.Framework.Windows;

/// <summary>Writes down what happens to it.</summary>
public class PlainUI : BaseUI
{
    public static List<string> Hooks { get; } = [];

    public Button? btnClose;

    protected override void InitializeComponent()
    {
        Hooks.Add("component");
        btnClose = Get<Button>("btnClose");
    }

    protected override void Initialize() => Hooks.Add("initialize");
    protected override void VisibleBefore(bool visible) => Hooks.Add("visible " + visible);
    protected override void InitializeSkin() => Hooks.Add("skin");
    protected override void Awake() => Hooks.Add("awake");
    public override void Refresh() => Hooks.Add("refresh");

    protected override void OpenLater()
    {
        Hooks.Add("later");
        btnClose!.AddClick(CloseSelf);
    }

    protected override void CloseBefore() => Hooks.Add("before");

    public override void Dispose()
    {
        Hooks.Add("dispose");
        base.Dispose();
    }
}
