using static Proj_rivo.Constant;

namespace Proj_rivo.Player;

/// <summary>Pressed, or dragged onto a tower: one of somebody else, or one of the player's own.</summary>
public enum ToolUse { Press, DropOnOthers, DropOnOwn }

/// <summary>A number that the save holds.</summary>
public delegate ref int SavedCount(LocalData save);

/// <summary>
/// A tool of the player, with all that code knows of it: the tool bar, the shop, offers, rewards and lessons go by <see cref="All"/>.
/// What players read and a designer tunes stands in its rows of the tables, and <see cref="LogMissingParts"/> names those that it still wants.
/// </summary>
public sealed class Tool
{
    /// <summary>A tool's video is the row of this number and its id.</summary>
    public const int FirstVideo = 100;
    const int FirstItem = 2000;

    /// <summary>In the order of the tool bar.</summary>
    public static readonly Tool[] All =
    [
        new()
        {
            Type = ToolType.Ice, Count = static save => ref save.iceNum, Level = 6, Price = 250, Name = "ice",
            Offer = "tool_ice", DefeatOffer = "tool_ice",
            Use = ToolUse.Press, Effect = static (skills, fromVideo) => skills.UseIceSkill(fromVideo), Light = Colour.Rgb(0x6FD0FF, 0.75f),
            Lesson = GuideStageEnum.IceTool, Message = Event.UseIceTool,
        },
        new()
        {
            Type = ToolType.Fire, Count = static save => ref save.supportNum, Level = 14, Price = 250, Name = "fire",
            Offer = "tool_support", DefeatOffer = null,
            Use = ToolUse.Press, Effect = static (skills, fromVideo) => skills.UseFireSkill(fromVideo), Light = Colour.Rgb(0xFF7A2E, 0.5f),
            Lesson = GuideStageEnum.FireTool, Message = Event.UseFireTool,
        },
        new()
        {
            Type = ToolType.Stone, Count = static save => ref save.upgradeNum, Level = 21, Price = 300, Name = "stone",
            Offer = "tool_upgrade", DefeatOffer = "tool_upgrade",
            Use = ToolUse.Press, Effect = static (skills, fromVideo) => skills.UseStoneSkill(fromVideo), Light = Colour.Rgb(0x3C4C8F, 0.7f),
            Lesson = GuideStageEnum.StoneSkill, Message = Event.UseStoneTool,
        },
        new()
        {
            Type = ToolType.Boom, Count = static save => ref save.toolnum_4, Level = 28, Price = 300, Name = "boom",
            // Each window names its own parts.
            Offer = "tool_boom", DefeatOffer = "tool_support",
            Use = ToolUse.DropOnOthers, Effect = static (skills, fromVideo) => skills.UseBombSkill(fromVideo), Light = null,
            Lesson = GuideStageEnum.BoomSkill, Message = Event.UseBoomTool,
        },
        new()
        {
            Type = ToolType.Eye, Count = static save => ref save.toolnum_5, Level = 35, Price = 300, Name = "eye",
            Offer = "tool_eye", DefeatOffer = null,
            Use = ToolUse.DropOnOwn, Effect = static (skills, fromVideo) => skills.UseEyeSkill(fromVideo), Light = null,
            Lesson = GuideStageEnum.EyeSkill, Message = Event.UseEyeTool,
        },
    ];

    /// <summary>Its item.</summary>
    public required ToolType Type { get; init; }
    public required SavedCount Count { get; init; }
    /// <summary>The level that brings it, with its lesson.</summary>
    public required int Level { get; init; }
    /// <summary>In gold.</summary>
    public required int Price { get; init; }
    /// <summary>In the shop its button is "btn_" and its count "txt_" with this name.</summary>
    public required string Name { get; init; }
    /// <summary>The part of <see cref="Battle.FailRewardUI"/> that offers it.</summary>
    public required string Offer { get; init; }
    /// <summary>The part of <see cref="Battle.Proj_peloFailUI"/> that does; none for a tool that isn't offered there.</summary>
    public required string? DefeatOffer { get; init; }
    public required ToolUse Use { get; init; }
    /// <summary>What it does; told whether a video has paid.</summary>
    public required Action<SkillControl, bool> Effect { get; init; }
    /// <summary>In which the whole field lies while it works; none for a tool that concerns one tower alone.</summary>
    public required Colour? Light { get; init; }
    public required GuideStageEnum Lesson { get; init; }
    /// <summary>Tells the lesson that it was used.</summary>
    public required string Message { get; init; }

    /// <summary>Its row of <see cref="HeroSkillConfig"/>, wherever it stands in the list.</summary>
    public int Id => (int)Type - FirstItem;
    /// <summary>The player has come to its level.</summary>
    public bool IsOpen => Level <= LevelControl.I.CurLevel;

    /// <summary>None for gold.</summary>
    public static Tool? Find(ToolType type)
    {
        foreach (var tool in All)
            if (tool.Type == type) return tool;
        return null;
    }

    /// <summary>One line for each thing without which a tool would be there and do nothing.</summary>
    public static void LogMissingParts()
    {
        foreach (var type in Enum.GetValues<ToolType>())
            if (type > ToolType.Gold && Find(type) == null) CLog.Error($"The tool {type} isn't in Tool.All.");
        foreach (var tool in All) tool.LogOwnMissingParts(GameModule.Config);
    }

    void LogOwnMissingParts(ConfigMgr tables)
    {
        var item = (int)Type;
        Want(tables.dicHeroSkill.GetValueOrDefault(Id)?.gameItem == item, $"HeroSkillConfig {Id} with the gameItem {item}");
        Want(tables.dicGameItem.ContainsKey(item), $"GameItemConfig {item}");
        Want(tables.dicGuide.ContainsKey((int)Lesson), $"GuideConfig {(int)Lesson}, its lesson");
        Want(Guide.Proj_peloGuideUI.StageWithoutTool(Level) == GuideStageEnum.None, $"another level than {Level}, which has a lesson of its own");
        Want(tables.IsGuideLevel(Level), $"the LevelType {(int)LevelType.Guide} in LevelConfig {Level}, where its lesson is given");

        void Want(bool isThere, string what)
        {
            if (!isThere) CLog.Error($"The tool {Type} wants {what}.");
        }
    }
}
