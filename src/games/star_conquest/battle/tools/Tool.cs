using static Proj_rivo.Constant;

namespace Proj_rivo.Player;

/// <summary>How the player uses a tool: by pressing it, or by dragging it onto a tower of others or onto one of his own.</summary>
public enum ToolUse { Press, DropOnOthers, DropOnOwn }

/// <summary>
/// A tool of the player. The tool bar, the shop, offers, rewards and lessons use the list <see cref="All"/>.
/// Texts and numbers are in its rows of the tables. <see cref="LogMissingData"/> logs an error for each row that is missing.
/// </summary>
public sealed class Tool
{
    /// <summary>Offset from <see cref="Id"/> to the ID of the tool's video.</summary>
    public const int VideoIdOffset = 100;
    const int ItemIdOffset = 2000;

    /// <summary>All tools, in the order of the tool bar.</summary>
    public static readonly Tool[] All =
    [
        new()
        {
            Type = ToolType.Ice, Count = static save => ref save.iceNum, Level = 6, Price = 250, Name = "ice",
            Offer = "tool_ice", DefeatOffer = "tool_ice",
            Use = ToolUse.Press, CreateSkill = static tool => new IceSkill(tool), Light = Colour.FromRgb(0x6FD0FF, 0.75f),
            Lesson = GuideStageEnum.IceTool, Message = Event.UseIceTool,
        },
        new()
        {
            Type = ToolType.Fire, Count = static save => ref save.supportNum, Level = 14, Price = 250, Name = "fire",
            Offer = "tool_support", DefeatOffer = null,
            Use = ToolUse.Press, CreateSkill = static tool => new FireSkill(tool), Light = Colour.FromRgb(0xFF7A2E, 0.5f),
            Lesson = GuideStageEnum.FireTool, Message = Event.UseFireTool,
        },
        new()
        {
            Type = ToolType.Stone, Count = static save => ref save.upgradeNum, Level = 21, Price = 300, Name = "stone",
            Offer = "tool_upgrade", DefeatOffer = "tool_upgrade",
            Use = ToolUse.Press, CreateSkill = static tool => new StoneSkill(tool), Light = Colour.FromRgb(0x3C4C8F, 0.7f),
            Lesson = GuideStageEnum.StoneSkill, Message = Event.UseStoneTool,
        },
        new()
        {
            Type = ToolType.Boom, Count = static save => ref save.toolnum_4, Level = 28, Price = 300, Name = "boom",
            // The tool's widget has different names in the two windows.
            Offer = "tool_boom", DefeatOffer = "tool_support",
            Use = ToolUse.DropOnOthers, CreateSkill = static tool => new BombSkill(tool), Light = null,
            Lesson = GuideStageEnum.BoomSkill, Message = Event.UseBoomTool,
        },
        new()
        {
            Type = ToolType.Eye, Count = static save => ref save.toolnum_5, Level = 35, Price = 300, Name = "eye",
            Offer = "tool_eye", DefeatOffer = null,
            Use = ToolUse.DropOnOwn, CreateSkill = static tool => new EyeSkill(tool), Light = null,
            Lesson = GuideStageEnum.EyeSkill, Message = Event.UseEyeTool,
        },
    ];

    /// <summary>Type of the tool, which is also the ID of its item.</summary>
    public required ToolType Type { get; init; }
    public required SavedNumber Count { get; init; }
    /// <summary>The level in which the player gets the tool, with a lesson.</summary>
    public required int Level { get; init; }
    /// <summary>Price in gold.</summary>
    public required int Price { get; init; }
    /// <summary>Name of the tool's widgets in the shop: "btn_" plus this name is the button, "txt_" plus this name the count.</summary>
    public required string Name { get; init; }
    /// <summary>Name of the widget in <see cref="Battle.FailRewardUI"/> that offers the tool.</summary>
    public required string Offer { get; init; }
    /// <summary>Name of the widget in <see cref="Battle.Proj_peloFailUI"/> that offers the tool, or null if that window doesn't offer it.</summary>
    public required string? DefeatOffer { get; init; }
    public required ToolUse Use { get; init; }
    /// <summary>Creates the tool's effect, which <see cref="SkillControl"/> uses in all battles.</summary>
    public required Func<Tool, Skill> CreateSkill { get; init; }
    /// <summary>The colour of the light on the battle while the tool has an effect, or null for none.</summary>
    public required Colour? Light { get; init; }
    public required GuideStageEnum Lesson { get; init; }
    /// <summary>Name of the message that notifies the lesson when the tool is used.</summary>
    public required string Message { get; init; }

    /// <summary>ID of the tool's row in <see cref="HeroSkillConfig"/>.</summary>
    public int Id => (int)Type - ItemIdOffset;
    /// <summary>Whether the player has reached the tool's level.</summary>
    public bool IsOpen => Level <= LevelControl.I.CurLevel;

    /// <summary>Returns the tool with this item, or null for gold.</summary>
    public static Tool? Find(ToolType type)
    {
        foreach (var tool in All)
            if (tool.Type == type) return tool;
        return null;
    }

    /// <summary>Logs an error for each table row that a tool needs and doesn't have.</summary>
    public static void LogMissingData()
    {
        foreach (var type in Enum.GetValues<ToolType>())
            if (type > ToolType.Gold && Find(type) == null) CLog.Error($"The tool {type} isn't in Tool.All.");
        foreach (var tool in All) tool.LogMissingDataOfTool(GameModule.Config);
    }

    void LogMissingDataOfTool(ConfigMgr tables)
    {
        var item = (int)Type;
        Require(tables.dicHeroSkill.GetValueOrDefault(Id)?.gameItem == item, $"HeroSkillConfig {Id} with the gameItem {item}");
        Require(tables.dicGameItem.ContainsKey(item), $"GameItemConfig {item}");
        Require(tables.dicGuide.ContainsKey((int)Lesson), $"GuideConfig {(int)Lesson}, its lesson");
        Require(Guide.Proj_peloGuideUI.GetNonToolStage(Level) == GuideStageEnum.None, $"another level than {Level}, which has a lesson of its own");
        Require(tables.IsGuideLevel(Level), $"the LevelType {(int)LevelType.Guide} in LevelConfig {Level}, where its lesson is given");

        void Require(bool isThere, string what)
        {
            if (!isThere) CLog.Error($"The tool {Type} needs {what}.");
        }
    }
}
