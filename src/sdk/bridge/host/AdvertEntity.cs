namespace KVNSDK;

/// <summary>An advert that is drawn by its weight.</summary>
public sealed class AdvertEntity : RandomObject
{
    public int index { get; set; }
}
