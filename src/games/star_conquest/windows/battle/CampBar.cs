namespace Proj_rivo.Battle;

/// <summary>The bar that shows each camp's share of all troops. Its segments move smoothly to new values.</summary>
sealed class CampBar
{
    const int progressCount = 9;
    /// <summary>Fraction of its distance that a segment still has to move after one second. Smaller values make the segments faster.</summary>
    const float ShareLag = 0.002f;

    readonly SceneObject go_normal;
    readonly List<Slider> progressSliders = [];
    readonly List<Image> progressImages = [];
    readonly float[] shares = new float[progressCount];

    public CampBar(SceneObject go_normal)
    {
        this.go_normal = go_normal;
        // Collect the topmost segment first: each one starts at the left end, so the shorter ones must cover the longer ones.
        for (var i = progressCount - 1; i >= 0; i--)
        {
            var segment = go_normal.Find($"Progress{i}")!.Get<Slider>()!;
            progressSliders.Add(segment);
            progressImages.Add(segment.Object.GetInDescendants<Image>(inactiveToo: true)!);
        }
    }

    public void ShowShares(bool atOnce)
    {
        if (!go_normal.IsActive) return;
        var sum = 0f;
        for (var i = 0; i < progressCount; i++)
        {
            var camp = LevelControl.I.GetStarCampInfoByIndex(i);
            progressSliders[i].Object.SetActive(camp != null);
            if (camp == null) continue;
            sum += camp.SumScore;
            progressImages[i].Colour = camp.CampColor;
            shares[i] = LevelControl.I.ScoreSumNum > 0 ? sum / LevelControl.I.ScoreSumNum : 0;
            if (atOnce) progressSliders[i].Value = shares[i];
        }
    }

    /// <summary>Moves the segments a little closer to their new values. Called in every frame.</summary>
    public void MoveSegments()
    {
        var left = MathF.Pow(ShareLag, Clock.Delta);
        for (var i = 0; i < progressCount; i++)
        {
            var (slider, share) = (progressSliders[i], shares[i]);
            if (slider.Value != share) slider.Value = MathF.Abs(slider.Value - share) < 0.002f ? share : float.Lerp(share, slider.Value, left);
        }
    }
}
