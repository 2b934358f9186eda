namespace CommonGameModule.Activity;

/// <summary>Methods with which a game registers its activities and connects them with its buttons and windows.</summary>
[KnownOutside("For games with activities. These two have none.")]
public static class ActivityExtend
{
    /// <summary>Registers the class of an activity. Must be called before <see cref="ActivityControl.Init"/>.</summary>
    public static void RegisterCustomActivity<T>(int id) where T : ActivityBase, new() => ActivityControl.I.RegisterActivityType(id, typeof(T).FullName!);
    public static void BindPopUI(int id, Type? noticeUI, Type? launchUI) => ActivityControl.I.BindPopUI(id, noticeUI, launchUI);
    public static void BindActivity(int id, Button button, Label? label) => ActivityControl.I.BindActivity(button, id, label);
}
