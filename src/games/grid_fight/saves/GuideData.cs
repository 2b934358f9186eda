namespace Proj_serka;

/// <summary>The saved progress of the guide. The names and order of the fields are part of the file format.</summary>
public class GuideData
{
    /// <summary>A <see cref="GuideStep"/>, or more when the guide is over.</summary>
    public int guideStep = 1;
    /// <summary>What has been shown, and given, once.</summary>
    public bool isGuideSupply, isGuideBag, isGiveAssassinType;
}
