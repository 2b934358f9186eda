namespace Monkeys;

/// <summary>Simulates up to five fingers that press and drag at random, sometimes beyond the edges of the screen.</summary>
sealed class Fingers(ScriptedPlayer player, IGame game, Random dice, Action<string> note)
{
    /// <summary>Number of frames after which the list of buttons on the screen is updated.</summary>
    const int LookEvery = 12;

    /// <summary>Names of buttons that leave the game. They are pressed less often than others, because otherwise little would be played.</summary>
    static readonly string[] waysOut = ["btnHome", "btnMoreGames", "btnNewStartParty", "btnQuit", "btnGames", "btnFalse"];

    sealed class Finger
    {
        public bool IsDown;
        public Vector2 At, From, To;
        public int Frame, Frames;
    }

    readonly Finger[] fingers = [new(), new(), new(), new(), new()];
    List<Target> targets = [];
    int untilLook;

    /// <summary>Number of fingers in use. If there are two, they sometimes press in the same frame.</summary>
    public int Count { get; set; } = 1;

    ScriptedInput Touch => player.Program.Touch;

    public void TouchAtRandom()
    {
        if (--untilLook < 0) (untilLook, targets) = (LookEvery, Hand.FindPressableTargets());
        for (var i = 0; i < Count; i++)
        {
            if (fingers[i].IsDown) ContinueTouch(fingers[i], i);
            else if (dice.Next(i == 0 ? 12 : 20) == 0) StartRandomTouch(fingers[i], i);
        }
    }

    void StartRandomTouch(Finger finger, int number)
    {
        var from = ChooseRandomPoint(out var name);
        PressFinger(finger, number, name, from, dice.Next(3) == 0 ? from : ChooseRandomPoint(out _), dice.Next(5) == 0 ? dice.Next(90) : dice.Next(1, 14));
        if (Count != 2 || number != 0 || fingers[1].IsDown || targets.Count < 2 || dice.Next(2) == 0) return;
        var other = targets[dice.Next(targets.Count)];
        PressFinger(fingers[1], 1, other.Name, other.Point, other.Point, finger.Frames);
    }

    void PressFinger(Finger finger, int number, string name, Vector2 from, Vector2 to, int frames)
    {
        finger.IsDown = true;
        finger.At = from;
        finger.From = from;
        finger.To = to;
        finger.Frame = 0;
        finger.Frames = Math.Max(frames, 1);
        Touch.Press(from, number);
        note($"{number} {name} {from.X:0},{from.Y:0}>{to.X:0},{to.Y:0}/{frames}");
    }

    void ContinueTouch(Finger finger, int number)
    {
        finger.At = Vector2.Lerp(finger.From, finger.To, ++finger.Frame / (float)finger.Frames);
        finger.IsDown = finger.Frame < finger.Frames;
        if (finger.IsDown) Touch.Move(finger.At, number);
        else if (dice.Next(25) == 0) Touch.CancelTouch(number);
        else Touch.Release(finger.At, number);
    }

    Vector2 ChooseRandomPoint(out string name)
    {
        var kind = dice.Next(10);
        if (kind < 5 && targets.Count > 0)
        {
            var target = targets[dice.Next(targets.Count)];
            if (waysOut.Contains(target.Name) && dice.Next(8) > 0) target = targets[dice.Next(targets.Count)];
            name = target.Name;
            return target.Point;
        }
        name = "field";
        if (kind < 8 && game.ChooseRandomPointOnField(dice) is { } place) return place;
        name = "";
        return new(dice.Next(-150, (int)Screen.Width + 150), dice.Next(-150, (int)Screen.Height + 150));
    }

    public void LiftAll()
    {
        for (var i = 0; i < fingers.Length; i++)
            if (fingers[i].IsDown) Touch.Release(fingers[i].At, i);
        MarkAllLifted();
        player.Program.Step(2);
    }

    /// <summary>Marks all fingers as lifted without sending a release. For cases in which the engine has already released them, such as a lost focus.</summary>
    public void MarkAllLifted()
    {
        foreach (var finger in fingers) finger.IsDown = false;
    }
}
