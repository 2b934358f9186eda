/*
 * Opens shared windows one after another in both languages and searches their labels for text
 * faults. Each entry of the table opens one window. The test starts a fresh program for it, sets
 * the language, and inspects only the labels that appeared after the call.
 */
using Tests.Framework.Ui;

namespace Tests.Games;

/// <summary>Tests the windows that the framework and the desktop's SDK show above every game.</summary>
public sealed class SharedWindowTests
{
    /// <summary>
    /// The values are delegates because the singletons that they use may only be touched once a
    /// program runs. The keys only name the window in failure messages.
    /// </summary>
    static readonly Dictionary<string, Action> windows = new()
    {
        ["question"] = static () => ConfirmTips.ShowConfirm(GameFrameWorkLang.Get("GF.SaveDataError"), static () => { }, static () => { }),
        ["answer"] = static () => ConfirmTips.ShowConfirm(GameFrameWorkLang.Get("GF.SaveRestored"), GameFrameWorkLang.GameFrameWorkLangKey.True, null),
        ["old rating"] = static () => EvaluateUI.Show(SdkDefine.EvaluateDefine.EvaluateType1, null, null),
        ["rating"] = static () => EvaluateUI.Show(SdkDefine.EvaluateDefine.EvaluateType2p4, null, null),
        ["full rating"] = static () => EvaluateUI.Show(SdkDefine.EvaluateDefine.EvaluateType2p5, null, null),
        ["policy"] = static () => SDKToolManager.Instance!.GotoPrivacyPolicyStatic(),
        ["terms"] = static () => SDKToolManager.Instance!.GotoTermsServiceStatic(),
        ["good-bye"] = static () => SDKToolManager.Instance!.ShowExitDialog(),
    };

    [Theory]
    [InlineData(ELangType.ZH_CN)]
    [InlineData(ELangType.EN)]
    public void They_open_without_a_fault(ELangType language)
    {
        PackedGames.EnsurePacked();
        foreach (var (name, show) in windows)
        {
            using var player = new ScriptedPlayer();
            player.Start("small_game");
            // The language must be set before the window opens, because the texts are looked up in
            // the delegate or while the window is built.
            GameFrameEntry.GetModule<LangModule>().LangType = language;
            var before = Scenes.FindAllComponents<Label>();
            show();
            player.RunSeconds(1);
            var labels = Scenes.FindAllComponents<Label>().Except(before).ToList();
            Assert.True(labels.Count > 1, $"{name} doesn't come.");
            // Comparing with an empty list, instead of counting, makes a failure print the faults
            // themselves.
            Assert.Equal([], labels.SelectMany(label => TextFit.Faults(label.Object, language)).Distinct().Select(fault => $"{name}: {fault}"));
        }
    }
}
