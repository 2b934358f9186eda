namespace GameFramework;

/// <summary>Remembers which activity the player has entered, and his progress in it. He can only be in one at a time.</summary>
[KnownOutside("For games with one activity at a time.")]
public sealed class ActivityManager
{
    internal Activity? CurrentActivity { get; private set; }

    public void EnterActivity(string? textA, string? textB, string? textC, int progressA, int progressB) =>
        EnterActivity(new() { TextA = textA, TextB = textB, TextC = textC, ProgressA = progressA, ProgressB = progressB });

    public void EnterActivity(Activity? activity) => CurrentActivity = activity;

    public void ChangeProgress(int progressA, int progressB)
    {
        if (CurrentActivity == null) CLog.Log("Activity:请先进入某个活动");
        else (CurrentActivity.ProgressA, CurrentActivity.ProgressB) = (progressA, progressB);
    }
}
