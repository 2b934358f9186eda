namespace KVNSDK;

/// <summary>The user data that the SDK returns after a server login.</summary>
public sealed class SDKLoginInfo
{
    public List<AccountInfo>? accountInfo;
    public string? status, token, userId;
    public UserInfo? userInfo;

    public sealed class AccountInfo
    {
        public string? name, openId;
        public int subType, type;
        public string? unionId;
    }

    public sealed class UserInfo
    {
        public string? deviceId, fsLogin, icon, loginDays, openId, userName, userType;
        public bool visitorFlag;
    }
}
