namespace CommonGameModule.Activity;

/// <summary>A game's way to bring its activities.</summary>
[KnownOutside("Games bring their activities with it; these two have none.")]
public static class ActivityExtend
{
    /// <summary>Before the start.</summary>
    public static void RegisterCustomActivity<T>(int id) where T : ActivityBase, new() => ActivityControl.I.RegisterActivityType(id, typeof(T).FullName!);
    public static void BindPopUI(int id, Type? noticeUI, Type? launchUI) => ActivityControl.I.BindPopUI(id, noticeUI, launchUI);
    public static void BindActivity(int id, Button button, Label? label) => ActivityControl.I.BindActivity(button, id, label);
}
