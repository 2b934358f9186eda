namespace KVNSDK;

/// <summary>An advert that is drawn by its weight.</summary>
[KnownOutside("For games that draw their own adverts.")]
public sealed class AdvertEntity : RandomObject
{
    public int index { get; set; }
}
