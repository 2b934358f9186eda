using Proj_serka.Shop;

namespace Proj_serka;

/// <summary>
/// The gold for a long absence of the player. It is offered once per run, and remains available until the player accepts it, even in the next run.
/// </summary>
public sealed class OfflineReward
{
    const int SecondsPerHour = 3600;

    bool wasOffered;
    /// <summary>
    /// Whether the length of the player's absence was calculated. Until then, saves keep the time of the previous run, because the game may already save while
    /// it is loading.
    /// </summary>
    bool isAbsenceKnown;

    static SettingConfig Setting => ConfigMgr.Instance.settingConfig;

    /// <summary>Settings key of the player's unclaimed reward. Contains the user's ID, because all users of the device share the settings.</summary>
    static string UnclaimedKey => GetUnclaimedKeyOfUser(GlobalData.LoginUserID);
    static string GetUnclaimedKeyOfUser(string user) => "SerkaOfflineReward" + user;
    static string PaidUntilKey => "SerkaOfflinePaidUntil" + GlobalData.LoginUserID;

    /// <summary>The end of the last absence for which the player has received a reward, in milliseconds of <see cref="ServerTimeModule"/>.</summary>
    static long PaidUntil
    {
        get => long.TryParse(UserDataPrefs.GetString(PaidUntilKey), out var time) ? time : 0;
        set => UserDataPrefs.SetString(PaidUntilKey, value.ToString());
    }

    /// <summary>Returns the time to store in a save, from which the next absence is counted.</summary>
    public long GetSaveTime(long lastSaveTime) => isAbsenceKnown || lastSaveTime <= 0 ? ServerTimeModule.GetNowTimestamp() : lastSaveTime;

    /// <summary>Offers the reward if the player was away long enough, or hasn't accepted an earlier one.</summary>
    public void OfferIfDue(LevelData saved)
    {
        if (wasOffered || saved.saveTimestamp <= 0) return;
        var due = GetAndClearUnclaimed();
        var now = ServerTimeModule.GetNowTimestamp();
        // A clock that was set back doesn't count as an absence; otherwise the same time would be paid twice.
        var seconds = now > saved.saveTimestamp ? ServerTimeModule.GetTimeSecond(now, saved.saveTimestamp) : 0;
        isAbsenceKnown = true;
        if (seconds > Setting.Offline_MinHour * SecondsPerHour)
        {
            // An absence that began before the last paid one ended was already paid, while the clock was ahead. Skip only this reward, so that later absences
            // are paid again.
            var isPaid = saved.saveTimestamp < PaidUntil;
            PaidUntil = now;
            if (!isPaid) due = Math.Max(due, GetRewardForLevel(saved.levelId));
            // Save the current time even without an offer. Otherwise the next absence would also begin before the paid one ended, and wouldn't be paid.
            else if (due <= 0) LevelManager.SaveAll();
        }
        if (due <= 0) return;
        wasOffered = true;
        UserDataPrefs.SetString(UnclaimedKey, due.ToString());
        GameModule.UI.Show<OfflineUI>(due);
        LevelManager.SaveAll();
    }

    /// <summary>
    /// Returns the largest of the player's unclaimed rewards, and deletes all of them. There may be one for each earlier ID of his account. The first user of
    /// the device may also have one without an ID, from before his login.
    /// </summary>
    static long GetAndClearUnclaimed()
    {
        var due = 0L;
        string[] beforeLogin = GamePath.Instance.IsFirstUser ? [""] : [];
        foreach (var user in AccountLogin.Users.Append(GlobalData.LoginUserID).Concat(beforeLogin))
        {
            if (long.TryParse(UserDataPrefs.GetString(GetUnclaimedKeyOfUser(user)), out var left)) due = Math.Max(due, left);
            UserDataPrefs.DeleteKey(GetUnclaimedKeyOfUser(user));
        }
        return due;
    }

    static long GetRewardForLevel(int levelId)
    {
        var levels = ConfigMgr.Instance.dicLevel;
        var row = levels.GetValueOrDefault(levelId) ?? levels.Values.Last();
        return Setting.LevelPass_MulLevels.Contains(row.id) ? row.successReward : row.successReward / Setting.LevelPass_Mul;
    }

    /// <summary>Pays the gold that the player has accepted, which a video may have multiplied.</summary>
    public static void Pay(long gold)
    {
        UserDataPrefs.DeleteKey(UnclaimedKey);
        LevelManager.Instance.ChangeGold(gold);
        LevelManager.SaveAll();
    }
}
