namespace GameCollection;

/// <summary>Card that starts a game when it is clicked, or shows a note if the program doesn't contain the game yet.</summary>
public sealed class GameCard : MineGameEntry
{
    const float SayingTime = 1.6f;

    Tween? saying;

    public GameCard() => isSelf = true;

    /// <summary>Note that appears for a moment if the program doesn't contain the game yet.</summary>
    public CanvasGroup? NotYet { get; set; }

    /// <summary>Whether the program contains the packages of the game.</summary>
    public bool IsBuilt => Directory.Exists(Path.Combine(App.ContentFolder, App.ContentPlatform.ToString(), mineGameName));

    public override void EnterGame()
    {
        if (IsBuilt) GameFrameEntry.StartGame(mineGameName, Scenes.Active.Name);
        else ShowUnavailableNote();
    }

    void ShowUnavailableNote()
    {
        if (NotYet == null) return;
        saying?.Kill();
        var bubble = NotYet.Object;
        bubble.SetActive(true);
        bubble.LocalScale = new(0.6f);
        NotYet.Alpha = 1;
        saying = TweenSequence.Create(this)
            .Then(bubble.TweenScale(Vector3.One, 0.25f).SetEase(Ease.BackOut))
            .ThenWait(SayingTime)
            .Then(NotYet.TweenAlpha(0, 0.2f))
            .ThenCall(() => bubble.SetActive(false));
    }
}
