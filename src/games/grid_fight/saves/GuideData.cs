namespace Proj_serka;

/// <summary>The saved progress of the guide. The names and order of the fields are part of the file format.</summary>
public class GuideData
{
    /// <summary>Current step, a <see cref="GuideStep"/>. The guide is over from <see cref="GuideStep.End"/> on.</summary>
    public int guideStep = 1;
    /// <summary>Whether the player has already seen the supply and the explanation of the bag, and has received the free assassin.</summary>
    public bool isGuideSupply, isGuideBag, isGiveAssassinType;
}
