namespace KVNSDK;

/// <summary>The groups of servers that builds are set up for.</summary>
public enum DomainGroup { None, A, B, C, D, E, F, G, H }
