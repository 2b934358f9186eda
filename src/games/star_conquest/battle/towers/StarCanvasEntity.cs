namespace Proj_rivo;

/// <summary>The label of a tower. It shows the number of troops, and a small circle for each line that the tower may use.</summary>
public sealed class StarCanvasEntity
{
    const string Frame = "Pill", Owner = "Pill/Owner", Lines = "LinePress", Line = "Line", Icon = "icon", FullText = "Max";
    const int MostLines = 3;
    const float LargeStar = 1.8f, LargeStarShare = 0.6f;
    /// <summary>Row for <see cref="EngineMathfTool.Do_SetUIPositionByWorldPos"/>, which places the label almost at its point instead of above it.</summary>
    const int Row = -1;
    /// <summary>Distance by which the label moves down for each size of the tower.</summary>
    const float DownPerGrade = 0.02f;
    const float SignalSize = 1.9f, SignalTime = 0.5f;

    static readonly Colour signalColour = Colour.FromRgb(0xFF2A2A);

    /// <summary>Frame of towers without an owner. Its shade distinguishes them for colour-blind players, because orange is about as bright as grey.</summary>
    static readonly Colour neutralFrame = Colour.FromRgb(0x6F7A95);

    // Texts of the numbers below 500. They are created once, because the numbers of troops change all the time.
    static readonly string[] numbers = [.. Enumerable.Range(0, 500).Select(static number => number.ToString())];

    readonly List<Image> lineImages = [], lineIcons = [];
    RectTransform? canvasRect, linesRect;
    Label? scoreText;
    Image? frameImage, ownerImage;
    Colour campColor = Colour.White;
    Vector3 worldPos, starObjectScale = Vector3.One;
    int grade, usedLines;
    bool isSignalling;

    public bool IsActive { get; private set; }
    public SceneObject? CanvaUI { get; private set; }

    public void Init(SceneObject canvas)
    {
        (CanvaUI, canvasRect, scoreText) = (canvas, canvas.RectTransform, canvas.GetInDescendants<Label>(inactiveToo: true));
        if (scoreText != null) scoreText.Colour = Colour.White;
        frameImage = canvas.Find(Frame)?.Get<Image>();
        ownerImage = canvas.Find(Owner)?.Get<Image>();
        linesRect = canvas.Find(Lines)?.RectTransform;
        lineImages.Clear();
        lineIcons.Clear();
        for (var i = 1; i <= MostLines; i++)
        {
            if (canvas.Find($"{Lines}/{Line}{i}") is not { } line) continue;
            if (line.Get<Image>() is { } image) lineImages.Add(image);
            if (line.Find(Icon)?.Get<Image>() is { } icon) lineIcons.Add(icon);
        }
        IsActive = true;
        SetScoreNum(0, false);
        SetLineNum(0, 0);
    }

    public void SetScoreNum(int score, bool isMax)
    {
        if (CanvaUI == null) return;
        score = Math.Max(0, score);
        if (scoreText != null) scoreText.Text = isMax ? FullText : score < numbers.Length ? numbers[score] : score.ToString();
        SetPos(StarEntity.GetGradeForTroops(score));
    }

    public void SetLineNum(int lines, int maximum)
    {
        if (CanvaUI == null) return;
        usedLines = lines;
        for (var i = 0; i < lineImages.Count; i++) lineImages[i].Object.SetActive(i < maximum || i < lines);
        PaintLines();
    }

    void PaintLines()
    {
        for (var i = 0; i < lineImages.Count; i++)
            lineImages[i].Colour = i >= usedLines ? Colour.White : isSignalling ? signalColour : campColor;
    }

    /// <summary>Lets the circles grow and turn red for a moment, to show that all lines are in use. Does nothing if they are already doing so.</summary>
    public void SignalAllLinesUsed()
    {
        if (linesRect == null || isSignalling) return;
        isSignalling = true;
        PaintLines();
        linesRect.Object.TweenScale(SignalSize, SignalTime / 2).SetLoops(2, Loop.BackAndForth).AddCompletionCallback(EndSignal);
    }

    void EndSignal()
    {
        isSignalling = false;
        PaintLines();
    }

    public void SetShipType(Colour colour, int type)
    {
        campColor = colour;
        if (ownerImage != null) ownerImage.Colour = colour;
        foreach (var image in lineImages)
        {
            image.SetSprite(GameModule.Config.GetShipTypeIconBg(type) ?? "", UIAtlas.PublickBtn);
            image.Colour = Colour.White;
        }
        foreach (var icon in lineIcons) icon.SetSprite(GameModule.Config.GetShipTypeIcon(type) ?? "", UIAtlas.PublickBtn);
    }

    public void SetNumberFrameByOwnership(bool hasOwner)
    {
        if (frameImage != null) frameImage.Colour = hasOwner ? Colour.White : neutralFrame;
    }

    public void IniSetPos(Vector3 position, Vector3 starScale, int grade)
    {
        if (CanvaUI == null) return;
        (worldPos, starObjectScale) = (position, starScale);
        SetPos(grade);
    }

    public void SetPos(int grade)
    {
        if (CanvaUI == null) return;
        this.grade = grade;
        UpdatePosition();
        CanvaUI.LocalScale = starObjectScale.X > LargeStar ? starObjectScale * LargeStarShare : Vector3.One;
    }

    /// <summary>Moves the label to its tower on the screen. Called whenever the camera has moved.</summary>
    public void UpdatePosition()
    {
        if (CanvaUI == null) return;
        var foot = worldPos - Vector3.UnitZ * (DownPerGrade * grade);
        EngineMathfTool.Do_SetUIPositionByWorldPos(canvasRect, GameModule.UI.UICamera, GameControl.I.GameCamera, foot, Row);
    }

    public void Clear()
    {
        if (linesRect != null)
        {
            Tween.KillAllOf(linesRect.Object);
            linesRect.Object.LocalScale = Vector3.One;
        }
        CanvaUI?.SetActive(false);
        CanvaUI = null;
        canvasRect = null;
        linesRect = null;
        scoreText = null;
        frameImage = null;
        ownerImage = null;
        IsActive = false;
        isSignalling = false;
        lineImages.Clear();
        lineIcons.Clear();
    }
}
