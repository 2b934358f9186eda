/*
 * Gives gold the number 1, and the five other tools 11 to 15.
 */
namespace Proj_rivo;

[KnownOutside("Numbers of the tools in tables of other games.")]
public static class ToolConst
{
    public const int GoldId = 1, IceId = 11, FireId = 12, StoneId = 13, BoomId = 14, EyeId = 15;
}
