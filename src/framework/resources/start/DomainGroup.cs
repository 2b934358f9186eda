namespace KVNSDK;

/// <summary>The groups of servers for which builds can be configured.</summary>
public enum DomainGroup { None, A, B, C, D, E, F, G, H }
