namespace KVNSDK;

/// <summary>An advert that a game can select at random, with a probability that depends on its weight.</summary>
[KnownOutside("For games that draw their own adverts.")]
public sealed class AdvertEntity : RandomObject
{
    public int index { get; set; }
}
