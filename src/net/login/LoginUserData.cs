namespace GameFramework;

/// <summary>The data of a user. The field names are fixed by the native SDK's user text and by the stored file.</summary>
public sealed class LoginUserData
{
    public string?
        userId, userName, password, nickName, icon, phone, age, gender, email, type, openId, unionId,
        qq_vipLevel, qq_yellowVipLevel, city, province, country, lon, lat, app_version, app_name, plat, ext, deviceId;

    internal LoginUserData CopyWithoutPassword()
    {
        var copy = (LoginUserData)MemberwiseClone();
        copy.password = "";
        return copy;
    }
}
