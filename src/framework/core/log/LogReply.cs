/*
 * Holds the log server's reply; a missing code counts as rejection.
 */
namespace GameFramework;

sealed class LogReply
{
    public string? code, msg;

    public bool IsAccepted => code == "0";
}
