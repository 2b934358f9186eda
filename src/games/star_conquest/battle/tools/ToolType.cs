namespace Proj_rivo.Player;

/// <summary>Gold, and the tools by their item ids.</summary>
public enum ToolType { None, Gold, Ice = 2001, Fire, Stone, Boom, Eye }
