namespace GameCollection;

/// <summary>Card that starts a game when it is clicked, or shows a note if the program doesn't contain the game yet.</summary>
public sealed class GameCard : MineGameEntry
{
    const float NoteTime = 1.6f;

    Tween? noteAnimation;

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
        noteAnimation?.Kill();
        var note = NotYet.Object;
        note.SetActive(true);
        note.LocalScale = new(0.6f);
        NotYet.Alpha = 1;
        noteAnimation = TweenSequence.Create(this)
            .Then(note.TweenScale(Vector3.One, 0.25f).SetEase(Ease.BackOut))
            .ThenWait(NoteTime)
            .Then(NotYet.TweenAlpha(0, 0.2f))
            .ThenCall(() => note.SetActive(false));
    }
}
