namespace GameFramework;

/// <summary>How a video button shows itself. One on a model hides for <see cref="Condition"/>.</summary>
public enum BtnShowType { Condition, SingleShow, MultipleShow }

/// <summary>The settings of a button that plays a rewarded video.</summary>
[Table("VideoBtnConfig")]
public class VideoBtnData : BaseConfig
{
    public int id;
    /// <summary>0 reward, 1 revive, 2 unlock.</summary>
    public int VideFlag;
    public BtnShowType showType;
    /// <summary>The sound of a click.</summary>
    [Names<AudioData>] public int AudioId;
    /// <summary>Parameters and label of the button's analytics events.</summary>
    public string Video_param1 = "", Video_param2 = "", ReportLable = "";

    public int videFlag => VideFlag;
    public override object UniqueID => id;
}
