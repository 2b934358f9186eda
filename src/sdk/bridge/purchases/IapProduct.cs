namespace KVNSDK;

/// <summary>A product that is sold for money. `GameKey` identifies it in the game, `ProductId` in the store.</summary>
public sealed record IapProduct(string GameKey, string ProductId, string Title, string Description, string Price, string Currency);
