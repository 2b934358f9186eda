namespace KVNSDK;

/// <summary>Which domain of a service is wanted: the real one, the test one, or the real one out of the table.</summary>
public enum DType { RD = 1, TD = 2, RTD = 3 }
