/*
 * Carries the two descriptive texts that UpdateManager stores for a handler's ID.
 */
namespace GameFramework;

public sealed record UpdateData(string actionName, string handle);
