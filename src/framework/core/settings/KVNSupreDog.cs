namespace GameFramework;

/// <summary>Does nothing; its name is a part of the framework.</summary>
[KnownOutside]
public class KVNSupreDog;
