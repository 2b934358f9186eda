namespace GameFramework;

/// <summary>When a video button is visible. With <see cref="Condition"/> it stays hidden until the game shows it.</summary>
public enum BtnShowType { Condition, SingleShow, MultipleShow }

/// <summary>The settings of a button that plays a rewarded video.</summary>
[Table("VideoBtnConfig")]
public class VideoBtnData : BaseConfig
{
    public int id;
    /// <summary>The purpose of the video: 0 reward, 1 revival, 2 unlocked item.</summary>
    public int VideFlag;
    public BtnShowType showType;
    /// <summary>ID of the click sound.</summary>
    [Names<AudioData>] public int AudioId;
    /// <summary>Two parameters and the label of the button's analytics events.</summary>
    public string Video_param1 = "", Video_param2 = "", ReportLable = "";

    public int videFlag => VideFlag;
    public override object UniqueID => id;
}
