namespace KVNSDK;

/// <summary>Something that is sold for money. Games know it by the first name, the store by the second.</summary>
public sealed record IapProduct(string GameKey, string ProductId, string Title, string Description, string Price, string Currency);
