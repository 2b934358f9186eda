namespace KVNSDK;

public static class SdkDefine
{
    public const string
        AdsClassName = "com.quillon.ad.AdsManagerTemplate",
        ReportClassName = "com.quillon.common.BaseActivityHelper",
        /// <summary>Name of the online parameter that selects the source of the server domains.</summary>
        DParam = "NetDType";

    /// <summary>The variants of the review prompt, as they are written in the online parameter "pingjia2020".</summary>
    public static class EvaluateDefine
    {
        public const string
            EvaluateType0 = "0",
            EvaluateType1 = "1",
            EvaluateType2p1 = "2.1",
            EvaluateType2p4 = "2.4",
            EvaluateType2p5 = "2.5",
            EvaluateType2p51 = "2.51",
            EvaluateType3p4 = "3.4",
            EvaluateType3p5 = "3.5";
    }
}
