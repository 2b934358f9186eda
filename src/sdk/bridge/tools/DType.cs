namespace KVNSDK;

/// <summary>Selects a service's domain: the production domain (RD), the test domain (TD), or the production domain in the framework's table (RTD).</summary>
public enum DType { RD = 1, TD = 2, RTD = 3 }
