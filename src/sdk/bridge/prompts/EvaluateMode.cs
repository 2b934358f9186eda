namespace KVNSDK;

/// <summary>The variants of the review prompt. <see cref="SdkDefine.EvaluateDefine"/> contains their names in the online parameter.</summary>
public enum EvaluateMode { Close, old, new2Point4, new2Point5, new2Point51, new3Point4, new3Point5, new2Point1 }
