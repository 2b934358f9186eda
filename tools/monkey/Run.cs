using System.Globalization;
using System.Text.RegularExpressions;

namespace Monkeys;

/// <summary>A test run on one save. Each round plays at random first; then a sensible player must be able to end a battle.</summary>
sealed partial class Run
{
    /// <summary>Prefix of the first line of each finding in the output.</summary>
    public const string Mark = "### ";

    const int Rounds = 6, KeptSteps = 90;
    const float RoundTime = 90, LongestBattle = 900, FrameTime = 1 / 30f;

    readonly IGame game;
    readonly int seed;
    readonly TextWriter output;
    readonly Random dice;
    readonly ScriptedPlayer player;
    readonly Fingers fingers;
    readonly Queue<string> steps = [];
    readonly HashSet<string> printed = [];
    readonly List<string> errors = [];
    Possession[] known = [];
    double played;
    int badFrames;

    Run(IGame game, int seed, TextWriter output)
    {
        (this.game, this.seed, this.output, dice) = (game, seed, output, new(seed));
        Log.Written += CollectError;
        player = new() { FrameTime = FrameTime };
        player.AllowError("");
        fingers = new(player, game, dice, RecordStep);
    }

    /// <summary>Plays one run. Prints its findings, and at the end the game time in minutes. Returns 1 if there were findings.</summary>
    public static int Play(string name, int seed)
    {
        var output = Console.Out;
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        var run = new Run(Games.Create(name)!, seed, output);
        run.Play();
        output.WriteLine((run.played / 60).ToString("0.0", CultureInfo.InvariantCulture));
        return run.printed.Count > 0 ? 1 : 0;
    }

    void Play()
    {
        if (dice.Next(2) == 0) DisableAdsAndRestartProgram();
        player.Start(game.Folder);
        player.RunSeconds(3);
        // Pausing a lesson can end a state in which it ignores the player. So a third of the runs only draws, and never pauses a battle.
        var drawsOnly = seed % 3 == 0;
        // A quarter of the runs starts with a new save, or half of those that only draw, because most lessons come first. The others get some progress.
        if (seed % (drawsOnly ? 2 : 4) > 0)
        {
            game.SetRandomProgress(dice, isLate: seed % 4 > 1);
            player.RestartProgram();
            player.Start(game.Folder);
            player.RunSeconds(2);
        }
        for (var round = 0; round < Rounds; round++)
        {
            if (drawsOnly) DrawAtRandom();
            else PlayAtRandom();
            PlayToEndOfBattle();
        }
        player.Dispose();
        ReportErrorsAndFaults();
    }

    void DisableAdsAndRestartProgram()
    {
        var settings = Directory.CreateDirectory(Path.Combine(player.DataFolder, "SDK"));
        File.WriteAllText(Path.Combine(settings.FullName, "Settings.json"), """{"SkipsAds": true}""");
        player.RestartProgram();
    }

    // Random play

    bool HasFocus { get; set; } = true;
    static bool IsOnFirstScreen => Scenes.FindAllComponents<GameCollection.ChoiceScene>().Count > 0;
    bool IsInGame => ScriptedPlayer.RunningGame == game.Folder;

    void PlayAtRandom()
    {
        fingers.Count = dice.Next(4) switch { 0 => 1, 1 or 2 => 2, _ => 5 };
        RecordStep($"{fingers.Count} fingers");
        for (var end = played + RoundTime; played < end;)
        {
            if (App.IsQuitting) RestartProgramAndGame("quit by itself");
            if (IsOnFirstScreen && dice.Next(60) == 0) PressRandomGameCard();
            DisturbGameAtRandom();
            fingers.TouchAtRandom();
            var frame = dice.Next(40) == 0 ? 0.25f : dice.Next(3) == 0 ? 1 / 60f : FrameTime;
            player.Program.Step(1, frame);
            played += frame;
            ReportErrorsAndFaults();
        }
    }

    /// <summary>Draws lines between random points of the field, in all directions. Rarely follows a lesson, and only presses buttons between battles.</summary>
    void DrawAtRandom()
    {
        RecordStep("draws only");
        var hand = new Hand(player);
        for (var end = played + RoundTime; played < end && !App.IsQuitting;)
        {
            var start = Clock.UnscaledTime;
            if (!IsInGame || game.ChooseRandomPointOnField(dice) is not { } from || dice.Next(12) == 0) PlaySensibleStep(hand);
            else if (game.ChooseRandomPointOnField(dice) is { } to && to != from) DrawLine(hand, from, to);
            player.RunSeconds(0.3f);
            played += Clock.UnscaledTime - start;
            ReportErrorsAndFaults();
        }
    }

    void DrawLine(Hand hand, Vector2 from, Vector2 to)
    {
        RecordStep($"line {from.X:0},{from.Y:0}>{to.X:0},{to.Y:0}");
        hand.DragFinger("line", from, to);
    }

    void PressRandomGameCard()
    {
        fingers.LiftAll();
        var cards = Scenes.FindAllComponents<GameCollection.MineGameEntry>();
        var card = cards.Find(card => card.mineGameName == game.Folder == dice.Next(6) > 0);
        if (card == null) return;
        RecordStep("card " + card.mineGameName);
        player.Program.Tap(card.Object);
    }

    void DisturbGameAtRandom()
    {
        if (dice.Next(350) == 0)
        {
            RecordStep("Escape");
            player.Program.Touch.PressAndReleaseKey(Key.Escape);
        }
        if (dice.Next(HasFocus ? 900 : 20) == 0) SetFocus(here: !HasFocus);
        if (dice.Next(2500) == 0)
        {
            RecordStep("minimised and back");
            player.Program.SetMinimised(true);
            player.Program.SetMinimised(false);
        }
        if (!IsInGame) return;
        if (dice.Next(1500) == 0)
        {
            RecordStep("other language");
            var language = GameFrameEntry.GetModule<LangModule>();
            language.LangType = language.LangType == ELangType.EN ? ELangType.ZH_CN : ELangType.EN;
        }
        if (dice.Next(4000) == 0) RestartProgramAndGame("closed");
        if (dice.Next(4000) == 0)
        {
            RecordStep("to the first screen");
            GameFrameEntry.BackToGameGameMenu();
        }
    }

    void SetFocus(bool here)
    {
        RecordStep(here ? "focus back" : "focus lost");
        HasFocus = here;
        if (!here) fingers.MarkAllLifted();
        player.Program.SetFocus(here);
    }

    void RestartProgramAndGame(string why)
    {
        RecordStep(why);
        var before = IsInGame ? game.Possessions.ToArray() : [];
        fingers.MarkAllLifted();
        HasFocus = true;
        player.RestartProgram();
        player.Start(game.Folder);
        ReportLostPossessions(before, static _ => true, "lost by a restart");
        known = [];
    }

    // Sensible play

    void PlayToEndOfBattle()
    {
        if (App.IsQuitting) RestartProgramAndGame("quit by itself");
        fingers.LiftAll();
        if (!HasFocus) SetFocus(here: true);
        var before = State;
        player.RunSeconds(8);
        if (!TryPlayToEndOfBattle(before))
        {
            RestartProgramAndGame("after a dead end");
            TryPlayToEndOfBattle("a restart");
        }
        if (App.IsQuitting) RestartProgramAndGame("quit by itself");
    }

    bool TryPlayToEndOfBattle(string before)
    {
        var hand = new Hand(player);
        var start = Clock.UnscaledTime;
        var hasEnded = false;
        while (!hasEnded && Clock.UnscaledTime - start < LongestBattle)
        {
            if (App.IsQuitting) player.RestartProgram();
            hasEnded = PlaySensibleStep(hand);
            player.RunSeconds(0.3f);
            ReportErrorsAndFaults();
        }
        played += Clock.UnscaledTime - start;
        if (!hasEnded)
            PrintFinding("no way out", $"before: {before}\n"
                + $"can press: {string.Join(", ", Hand.FindPressableTargets().Select(static target => target.Name))}\ndid: {hand.LastSteps}");
        return hasEnded;
    }

    /// <summary>Takes the next step towards the end of a battle. Returns true if a battle has ended.</summary>
    bool PlaySensibleStep(Hand hand)
    {
        if (Intermission.IsOn) PlayStepOnSdkScreen(hand);
        else if (IsOnFirstScreen) player.StartGameByCard(game.Folder);
        else if (IsInGame) return game.PlayStepAndCheckForEnd(hand);
        else if (ScriptedPlayer.RunningGame != null) GameFrameEntry.BackToGameGameMenu();
        return false;
    }

    /// <summary>Closes a full screen of the SDK: a video, a purchase or a page of the publisher. Sometimes presses a random button.</summary>
    void PlayStepOnSdkScreen(Hand hand)
    {
        if (hand.TryPressFirstVisible("btnStay", "btnTrue") || dice.Next(10) > 0) return;
        var targets = Hand.FindPressableTargets();
        if (targets.Count > 0) hand.PressTarget(targets[dice.Next(targets.Count)]);
    }

    // Checks

    void ReportErrorsAndFaults()
    {
        string[] taken;
        lock (errors)
        {
            taken = [.. errors];
            errors.Clear();
        }
        foreach (var error in taken) PrintFinding("error", error);
        if (App.IsQuitting || !IsInGame)
        {
            known = [];
            return;
        }
        // Report a fault only if it lasts for 60 frames. Some are valid for a moment, for example while a fighter's model is loaded.
        if (game.Fault is not { } fault) badFrames = 0;
        else if (++badFrames == 60) PrintFinding("fault", fault);
        ReportLostPossessions(known, static one => one.Lasts, "lost");
        known = [.. game.Possessions];
    }

    void ReportLostPossessions(Possession[] before, Func<Possession, bool> matters, string what)
    {
        if (before.Length == 0 || !IsInGame) return;
        foreach (var (old, now) in before.Zip(game.Possessions))
            if (matters(old) && now.Count < old.Count) PrintFinding(what, $"{old.Name}: {old.Count} before, {now.Count} now");
    }

    void CollectError(string message, string stack, LogKind kind)
    {
        if (kind != LogKind.Error) return;
        lock (errors) errors.Add(message + "\n" + string.Join('\n', stack.Split('\n').Take(14)));
    }

    void RecordStep(string step)
    {
        if (steps.Count == KeptSteps) steps.Dequeue();
        steps.Enqueue($"{Clock.UnscaledTime:0.00} {step}");
    }

    string State => IsInGame ? game.State : $"{GlobalData.MineAppName}, not in the game";

    /// <summary>Prints a finding with the steps before it. Findings that differ only in their numbers are printed once.</summary>
    void PrintFinding(string kind, string text)
    {
        if (!printed.Add(kind + GetNumberPattern().Replace(string.Concat(text.Split('\n').Take(2)), "#"))) return;
        output.WriteLine($"{Mark}{kind}, seed {seed}, {State}\n{text}\nsteps: {string.Join("; ", steps)}\n");
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex GetNumberPattern();
}
