/*
 * Answers the account and save requests of the test server from a list in memory, and rewrites the
 * whole list to a JSON file after each change if a folder was given. HandleRequest is the way in:
 * a login needs no token, while the other paths known here first turn the token into an account.
 * Login and binding end in RenewToken, which retires the old token and stores the list. Nothing
 * here takes a lock, so the caller must let in one request at a time, as GameServer does with its
 * state lock.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Serving;

/// <summary>The accounts of the test server, with their tokens and saves. If a folder is given, they are stored there.</summary>
sealed class Accounts
{
    /// <summary>
    /// These go into the "code" field of the JSON reply; the HTTP status stays 200.
    /// </summary>
    const int NoToken = 1004, UnknownToken = 1006, ReplacedToken = 1019, Taken = 1101;

    sealed class Save
    {
        public string Json { get; set; } = "";
        /// <summary>
        /// StoreSaves increments this before reporting it, so -1 makes the first stored version 0.
        /// </summary>
        public int Version { get; set; } = -1;
    }

    /// <summary>
    /// JsonSerializer stores and restores the public properties, so renaming one loses its value in
    /// existing files.
    /// </summary>
    sealed class Account
    {
        public long Uid { get; set; }
        public string UserId { get; set; } = "";
        public string Token { get; set; } = "";
        public string Ext { get; set; } = "";
        public HashSet<string> Devices { get; set; } = [];
        /// <summary>
        /// Kept so that a retired token is answered with ReplacedToken and not with UnknownToken.
        /// </summary>
        public HashSet<string> OldTokens { get; set; } = [];
        public Dictionary<string, Save> Saves { get; set; } = [];
    }

    readonly string? file;
    readonly List<Account> accounts = [];
    /// <summary>
    /// The highest uid given out. Login increments it before use, so the first account gets 10001.
    /// </summary>
    long lastUid = 10000;

    public Accounts(string? folder)
    {
        if (folder == null) return;
        file = Path.Combine(folder, "accounts.json");
        if (!File.Exists(file)) return;
        accounts = JsonSerializer.Deserialize<List<Account>>(File.ReadAllText(file))!;
        // Appending the initial value keeps Max from failing on an empty list. Stored uids 10001
        // and 10003 make the next one 10004.
        lastUid = accounts.Select(account => account.Uid).Append(lastUid).Max();
    }

    void SaveFile()
    {
        if (file == null) return;
        // The list goes to a second file first, so an interrupted write leaves the previous
        // accounts.json whole.
        File.WriteAllText(file + ".new", JsonSerializer.Serialize(accounts));
        File.Move(file + ".new", file, overwrite: true);
    }

    /// <summary>Handles a request for accounts or saves. Returns null for all other paths.</summary>
    public Response? HandleRequest(string path, string? token, JsonNode? request)
    {
        if (path == "/auth/login") return Login(request);
        // Comes before the token check, so that paths handled elsewhere are not refused for lack
        // of a token.
        if (!path.StartsWith("/data/", StringComparison.Ordinal) && path is not ("/auth/unsafe/bind" or "/lobby/user/data")) return null;

        if (string.IsNullOrEmpty(token)) return Response.CreateError(NoToken, "no token");
        if (accounts.Find(other => other.Token == token) is not { } account)
            return accounts.Exists(other => other.OldTokens.Contains(token))
                ? Response.CreateError(ReplacedToken, "logged in elsewhere")
                : Response.CreateError(UnknownToken, "unknown token");

        switch (path)
        {
            case "/data/private/version": return Response.CreateSuccess(new JsonObject { ["version"] = GetVersions(account, GetKeys(request)) });
            case "/data/private/get":
                return Response.CreateSuccess(new JsonObject { ["data"] = GetSaves(account, GetKeys(request)),
                    ["version"] = GetVersions(account, GetKeys(request)) });
            case "/data/private/update": return StoreSaves(account, request?["Datas"]?.AsObject() ?? []);
            case "/data/visit/get":
                // A missing uid becomes null, which equals no account's uid and so ends in the
                // error.
                return accounts.Find(other => other.Uid == (long?)request?["uid"]) is { } visited
                    ? Response.CreateSuccess(new JsonObject { ["uid"] = visited.Uid, ["data"] = GetSaves(visited, GetKeys(request)) })
                    : Response.CreateError(1, "no account with this ID");
            case "/data/bind": return BindUser(account, request, isForced: false);
            case "/auth/unsafe/bind": return BindUser(account, request, isForced: true);
            case "/data/unreg":
                // The tokens go with the account, so its later requests get UnknownToken, and a
                // new login with the same userId creates a new uid.
                accounts.Remove(account);
                SaveFile();
                return Response.CreateSuccess(new JsonObject
                {
                    ["timeUnReg"] = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(), ["uid"] = account.Uid, ["state"] = 1, ["userId"] = account.UserId,
                });
            case "/data/attachment/get": return Response.CreateSuccess(new JsonObject { ["list"] = new JsonArray() });
            case "/data/user/ext":
                account.Ext = (string?)request?["userExt"] ?? "";
                SaveFile();
                return Response.CreateSuccess(null);
            // Only the token check matters here. For the lobby path, GameServer replaces this
            // success with the lobby data.
            case "/data/private/exists" or "/data/user/uploaded" or "/lobby/user/data": return Response.CreateSuccess(null);
            default: return null;
        }
    }

    Response Login(JsonNode? request)
    {
        var (userId, device) = ((string?)request?["userId"] ?? "", (string?)request?["deviceID"] ?? "");
        if (userId.Length == 0) return Response.CreateError(1, "no user");
        var account = accounts.Find(other => other.UserId == userId);
        // Must be read before the next line creates the missing account.
        var isNew = account == null;
        if (account == null) accounts.Add(account = new() { Uid = ++lastUid, UserId = userId });
        // Add returns false for a known device. A missing deviceID counts as a device named "".
        var isNewDevice = account.Devices.Add(device);
        RenewToken(account);
        return Response.CreateSuccess(new JsonObject
        {
            ["uid"] = account.Uid, ["shortId"] = $"{account.Uid}", ["userId"] = userId, ["openId"] = "", ["token"] = account.Token,
            ["isNewPlayer"] = isNew, ["isNewDevice"] = isNewDevice, ["isDataUploaded"] = account.Saves.Count > 0, ["userExt"] = account.Ext,
            ["attachment"] = "", ["param"] = "", ["lobby"] = 0, ["lobbyHost"] = "", ["haroute"] = new JsonArray(),
        });
    }

    /// <summary>
    /// Also writes the file, so callers must make their other changes to the account first.
    /// </summary>
    void RenewToken(Account account)
    {
        // A new account has no token yet, and the empty one must not be listed as retired.
        if (account.Token.Length > 0) account.OldTokens.Add(account.Token);
        account.Token = Guid.NewGuid().ToString("N");
        SaveFile();
    }

    Response BindUser(Account account, JsonNode? request, bool isForced)
    {
        var userId = (string?)request?["userId"] ?? "";
        if (userId.Length == 0) return Response.CreateError(1, "no user");
        // The account itself is left out of the search, so binding it again to its own userId
        // succeeds.
        if (accounts.Find(other => other != account && other.UserId == userId) is { } owner)
        {
            if (!isForced) return Response.CreateError(Taken, "belongs to another account");
            // The previous owner is dropped with its saves. This keeps each userId on one account,
            // as the lookup in Login expects.
            accounts.Remove(owner);
        }
        account.UserId = userId;
        RenewToken(account);
        return Response.CreateSuccess(new JsonObject { ["uid"] = account.Uid, ["userId"] = userId, ["token"] = account.Token });
    }

    /// <summary>
    /// Saves whose keys are not in the request stay as they are. A key sent for the first time gets
    /// version 0, then 1, and a null value is stored as an empty text.
    /// </summary>
    Response StoreSaves(Account account, JsonObject saves)
    {
        var versions = new JsonObject();
        foreach (var (key, json) in saves)
        {
            if (!account.Saves.TryGetValue(key, out var save)) account.Saves.Add(key, save = new());
            save.Json = (string?)json ?? "";
            versions[key] = ++save.Version;
        }
        SaveFile();
        return Response.CreateSuccess(new JsonObject { ["version"] = versions });
    }

    /// <summary>
    /// A request without "keys" selects nothing.
    /// </summary>
    static string[] GetKeys(JsonNode? request) => [.. (request?["keys"]?.AsArray() ?? []).Select(key => (string)key!)];

    static JsonObject GetSaves(Account account, string[] keys) => SelectSaves(account, keys, save => save.Json);
    static JsonObject GetVersions(Account account, string[] keys) => SelectSaves(account, keys, save => save.Version);

    /// <summary>
    /// Keys without a save are left out of the result, so the client can tell them from empty
    /// saves.
    /// </summary>
    static JsonObject SelectSaves(Account account, string[] keys, Func<Save, JsonNode> value)
    {
        var picked = new JsonObject();
        foreach (var key in keys.Distinct())
            if (account.Saves.TryGetValue(key, out var save)) picked[key] = value(save);
        return picked;
    }
}
