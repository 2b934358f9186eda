namespace KVNSDK;

/// <summary>What a rewarded video is watched for: a reward, another life, or something to unlock.</summary>
public enum VideFlag { Flag1, Flag2, Flag3 }
