namespace Proj_serka;

/// <summary>Saved as it stands.</summary>
public class GuideData
{
    /// <summary>A <see cref="GuideStep"/>, or more when the guide is over.</summary>
    public int guideStep = 1;
    /// <summary>What has been shown, and given, once.</summary>
    public bool isGuideSupply, isGuideBag, isGiveAssassinType;
}
