namespace GameFramework;

/// <summary>What is known of a user. The names are those of the native SDK's user text and of the stored file.</summary>
public sealed class LoginUserData
{
    public string?
        userId, userName, password, nickName, icon, phone, age, gender, email, type, openId, unionId,
        qq_vipLevel, qq_yellowVipLevel, city, province, country, lon, lat, app_version, app_name, plat, ext, deviceId;

    internal LoginUserData WithoutPassword()
    {
        var copy = (LoginUserData)MemberwiseClone();
        copy.password = "";
        return copy;
    }
}
