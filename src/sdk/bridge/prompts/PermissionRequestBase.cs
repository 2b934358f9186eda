using System.Globalization;

namespace KVNSDK;

/// <summary>
/// Decides when to ask for a permission. Operators can set the conditions online: "3_120" means from the third visit to the home
/// window on, and after 120 seconds of play. The games here register no permissions with <see cref="PermissionMgr"/>, so they never ask.
/// </summary>
public abstract class PermissionRequestBase
{
    [KnownOutside] protected int needOpenUICount = 2;
    [KnownOutside] protected float needGameTimes = 60;
    [KnownOutside] protected bool isNeedRequestPermission;

    /// <summary>The permission's priority. If several permissions could be requested, the one with the highest priority is.</summary>
    public virtual int Priority => 0;

    public abstract bool CanRequest(int homeEnterCount, float gameTime);
    public abstract void RequestPermission();
    [KnownOutside] public virtual void ActivelyRequestPermission() { }

    /// <summary>Whether a store is currently reviewing the program.</summary>
    [KnownOutside] protected static bool IsUnderReview => !SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false);

    [KnownOutside] protected string Rule => string.Create(CultureInfo.InvariantCulture, $"{needOpenUICount}_{needGameTimes}");

    [KnownOutside] protected bool AreConditionsMet(int homeEnterCount, float gameTime) => homeEnterCount >= needOpenUICount && gameTime >= needGameTimes;

    [KnownOutside] protected bool ParsingParams(string text)
    {
        if (text.Split('_') is not [var count, var seconds])
        {
            CLog.SDKLog($"解析[{text}]参数失败，参数格式错误=");
            return false;
        }
        try
        {
            needOpenUICount = int.Parse(count, CultureInfo.InvariantCulture);
            needGameTimes = float.Parse(seconds, CultureInfo.InvariantCulture);
            return true;
        }
        catch (Exception failure) when (failure is FormatException or OverflowException)
        {
            CLog.SDKLog($"解析参数失败，解析[{text}]时发生了异常{failure}");
            return false;
        }
    }
}
