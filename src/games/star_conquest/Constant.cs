namespace Proj_rivo;

/// <summary>Fixed numbers and names that several parts of the game share. Some are only used from outside this repository.</summary>
public static class Constant
{
    /// <summary>The states of a level, from the home page through the battle and back.</summary>
    public enum PlayStateEnum { None, StartUI, Enter, BeforePlay, StartPlay, PreRunning, Running, Pause, Victory, Defeat, Again, Exit }

    /// <summary>The lessons. Each value is the ID of the lesson's card in the guide table. A new lesson takes the next free number.</summary>
    public enum GuideStageEnum
    {
        None, LineTie = 1, LineCut = 2, Win = 3, ShipShield = 4, ShipWing = 5, Camp = 6, Reinforce = 7, MaxGrade = 8,
        IceTool = 9, FireTool = 10, StoneSkill = 11, BoomSkill = 12, EyeSkill = 13, PlayPreset = 14, Over = 15,
    }

    /// <summary>The folders of assets, for <see cref="Path.GetPath"/>.</summary>
    public enum PathEnum { Scene, WayLine, Entity, Hero, LevelCfg, MaterialsStar, MaterialsModel }

    public enum SkinItemState { Normal, IsUsed, AdsForUse, BuyForUse }

    /// <summary>Names of messages. The comments describe the contents of the argument array.</summary>
    public static class Event
    {
        public const string
            LoadGameScreen = "LoadGameScreen",
            GamePlayState = "GamePlayState",
            LoadPrefab = "LoadPrefab", // the loaded template, or null if loading failed; int: entity ID
            LogicLoading = "Logic_LoadingProgress", // bool: whether everything is loaded; float: progress from 0 to 1
            StarCampChange = "StarCampChange",
            LevelCfgLoad = "LevelCfgLoad", // the layout, or null if it couldn't be read
            LineAdd = "LineAdd", // the line; the tower that sends soldiers
            LineCut = "LineCut", // the tower that sent soldiers
            StarOccupy = "StarOccupy", // the captured tower
            UseIceTool = "UseIceTool",
            UseFireTool = "UseFireTool",
            UseStoneTool = "UseStoneTool",
            UseBoomTool = "UseBoomTool",
            UseEyeTool = "UseEyeTool",
            PlayPreset = "PlayPreset",
            ChangeCJActive = "ChangeCJActive",
            ChangeCJActiveFalse = "ChangeCJActiveFalse";
    }

    public static class Global
    {
        /// <summary>Number of decimals in layouts, which store positions as integers in hundredths.</summary>
        public const int FloatToIntSite = 2;
        public const int Nownum = 9;
        /// <summary>Number of camps that have a colour. Also the neutral camp's position in the order of camps.</summary>
        public const int CampSumNum = 45;
        public const int PlayCampID = 1, RedCampID = 2, GreenCampID = 3, YellowCampID = 4, FirstBossCampID = 5;
        /// <summary>Entity IDs of the tower models, one for each soldier class.</summary>
        public const int DefenseIslandID = 704, ReinforceIslandID = 705, GeneralIslandID = 706;
        /// <summary>ID of the row with the link that players share, in the table of global values.</summary>
        public const int ShareURL = 200;

        public const string
            ShareTitle = "TRUVX.Share",
            LocalLangKey = "ui/0",
            DataMaxLevel = "DataMaxLevel",
            // Sources of gold and tools in analytics reports.
            CoinCost = "CoinCost",
            WatchAD = "WatchAD",
            LevelSuccess = "LevelSuccess",
            LevelSuccessAD = "LevelSuccessAD";
    }

    public static class EffectID
    {
        public const int
            ShipDie = 2, StarChangeCamp = 4,
            SquareRipple = 101, TriangleRipple = 102, CircleRipple = 103,
            UnitUpgraded = 112,
            YellowShorten = 104, BlueShorten = 105, RedShorten = 106, GreenShorten = 107,
            HeroBlueTriangle = 401, HeroBlueCircle = 406,
            LimitedBagLight = 1001, LevelSuccess = 1002, ShopUIBtnEffect = 1003, SlideLightEffect = 1004, Bought = 1005;
    }

    [KnownOutside]
    public static class SaveKeys
    {
        public const string LangType = "LangType";
    }

    public static class ActivityId
    {
        public const int grandActivity = 1001, serialLevel = 1002;
    }

    public static class Path
    {
        public const string
            AssetsPath = "Assets/",
            GamePath = "GameMain/",
            ScenePath = "Scene/",
            ModelPath = "Model/",
            DataPath = "Data/",
            MaterialsPath = "Materials/",
            ModelEntityPath = ModelPath + "Entity/",
            ModelWayLinePath = ModelPath + "WayLine/",
            HeroPath = ModelPath + "Hero/",
            LevelCfgPath = DataPath + "LevelCfg/",
            MaterialsStarPath = MaterialsPath + "materials/",
            MaterialsModelPath = MaterialsPath + "Model/",
            LevelNamePre = "Level_",
            JsonSuffix = ".Json",
            MaterSuffix = ".mat";

        /// <summary>Returns the path of an asset, or null if the folder is unknown.</summary>
        public static string? GetPath(string name, PathEnum folder) => folder switch
        {
            PathEnum.Scene => ScenePath + name,
            PathEnum.WayLine => ModelWayLinePath + name,
            PathEnum.Entity => ModelEntityPath + name,
            PathEnum.Hero => HeroPath + name,
            PathEnum.LevelCfg => LevelCfgPath + name + JsonSuffix,
            PathEnum.MaterialsStar => MaterialsStarPath + name + MaterSuffix,
            PathEnum.MaterialsModel => MaterialsModelPath + name + MaterSuffix,
            _ => null,
        };
    }

    public static class Tags
    {
        public const string
            Finish = "Finish", MainCamera = "MainCamera", GameController = "GameController", Player = "Player",
            Tag1 = "Tag1", Tag2 = "Tag2", Tag3 = "Tag3", Tag4 = "Tag4", Tag5 = "Tag5",
            Tag6 = "Tag6", Tag7 = "Tag7", Tag8 = "Tag8", Tag9 = "Tag9", Tag10 = "Tag10",
            GFUICanvas = "GFUICanvas";
    }

    public static class SortingLayers
    {
        public const string
            Default = "Default", UIDefault = "UIDefault", UIMain = "UIMain", UIWindow = "UIWindow", UIPopup = "UIPopup", UITip = "UITip",
            UIAlert = "UIAlert", UIStory = "UIStory", Loading = "Loading", UIMessage = "UIMessage", LongScreenMask = "LongScreenMask", Top = "Top";

        public static int GetSortingLayersID(string name) => Engine.SortingLayers.GetIndexOrDefault(name);
    }

    public static class Layers
    {
        public const string
            Default = "Default", TransparentFx = "TransparentFx", IgnoreRaycast = "Ignore Raycast", Water = "Water", UI = "UI",
            GamePlayer1 = "GamePlayer1", GamePlayer2 = "GamePlayer2", GamePlayer3 = "GamePlayer3",
            GameNPC1 = "GameNPC1", GameNPC2 = "GameNPC2", GameNPC3 = "GameNPC3", GameNPC4 = "GameNPC4", GameNPC5 = "GameNPC5",
            Enemy1 = "Enemy1", Enemy2 = "Enemy2", Enemy3 = "Enemy3", Enemy4 = "Enemy4", Enemy5 = "Enemy5",
            Scenes1 = "Scenes1", Scenes2 = "Scenes2", Scenes3 = "Scenes3", Scenes4 = "Scenes4", Scenes5 = "Scenes5", Scenes6 = "Scenes6",
            Scenes7 = "Scenes7", Scenes8 = "Scenes8", Scenes9 = "Scenes9", Scenes10 = "Scenes10", Scenes11 = "Scenes11";

        /// <summary>Returns the layer's bit mask for physics queries.</summary>
        public static uint GetLayerID(string name) => Engine.Layers.GetMask(name);
    }
}
