namespace KVNSDK;

/// <summary>The forms of the review prompt; <see cref="SdkDefine.EvaluateDefine"/> has their names.</summary>
public enum EvaluateMode { Close, old, new2Point4, new2Point5, new2Point51, new3Point4, new3Point5, new2Point1 }
