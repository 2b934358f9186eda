namespace Proj_rivo.Shop;

/// <summary>Descriptions of a hero's abilities, filled with numbers from the tables.</summary>
static class HeroTexts
{
    const int Ice = 1, Stone = 3;
    const string Key = "HeroDetail.Hero{0}.{1}";

    public static string GetSectionTitle(int hero, string what) => GameModule.Lang.Get(string.Format(Key, hero, what + "Title"));

    public static string GetSkillText(int hero)
    {
        if (!GameModule.Config.dicHero.TryGetValue(hero, out var row) || !GameModule.Config.dicHeroSkill.TryGetValue(row.skillId, out var skill)) return "";
        // For the stone, the table contains a share, but the text states it in per cent.
        return FormatSectionText(hero, "Skill", skill.duration, skill.data1 * (hero == Stone ? 100 : 1), skill.data2, skill.data3, skill.data4);
    }

    public static string GetArmyText(int hero)
    {
        if (!GameModule.Config.dicHero.TryGetValue(hero, out var row) || !GameModule.Config.dicShip.TryGetValue(row.specialId, out var soldier)) return "";
        // For these heroes, the table contains the share that remains, but the text states the reduction in percent.
        var first = hero is Ice or Stone ? 100 * (1 - soldier.param1) : soldier.param1;
        return FormatSectionText(hero, "Hero", row.specialRate, Math.Round(first, 2), soldier.param2);
    }

    public static string GetTowerText(int hero) =>
        GameModule.Config.dicHero.TryGetValue(hero, out var row) ? FormatSectionText(hero, "Tower", Math.Round((row.spawnSpeed - 1) * 100, 2)) : "";

    static string FormatSectionText(int hero, string what, params object?[] values) =>
        GameModule.Lang.GetFormat(string.Format(Key, hero, what + "Detail"), values);
}
