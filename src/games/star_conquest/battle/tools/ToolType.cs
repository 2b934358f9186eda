namespace Proj_rivo.Player;

/// <summary>Gold and the tools. The values of tools are the IDs of their items.</summary>
public enum ToolType { None, Gold, Ice = 2001, Fire, Stone, Boom, Eye }
