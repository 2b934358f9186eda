namespace KVNSDK;

/// <summary>The purpose of a rewarded video: a reward (Flag1), a revival (Flag2) or an unlocked item (Flag3).</summary>
public enum VideFlag { Flag1, Flag2, Flag3 }
