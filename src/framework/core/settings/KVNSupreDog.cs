namespace GameFramework;

/// <summary>An empty class. Other programs refer to its name, so it must exist.</summary>
[KnownOutside]
public class KVNSupreDog;
