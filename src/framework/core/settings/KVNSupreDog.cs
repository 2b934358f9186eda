namespace GameFramework;

public class KVNSupreDog;
