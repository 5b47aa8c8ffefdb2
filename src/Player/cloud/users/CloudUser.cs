using System.Globalization;
using System.Text.Json.Nodes;
using Backend;
using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>An account on the server: its own keys beside those of the game.</summary>
public partial class CloudUser : CloudRecord
{
    private protected const string DefaultName = "User";

    /// <summary>Counts how often the account has been written. An upload without one isn't refused, whatever it overwrites.</summary>
    internal const string RevisionKey = "revision";

    private const string PasswordKey = "password";

    private static readonly HashSet<string> AccountKeys =
    [
        "userID", "_id", "numid", "internalUserID", "loginName", "country", "emailAddress", "emailAddressVerified", "phoneNumber",
        "phoneNumberVerified", "disabled", "createdAt", "modifiedAt", "passwordChangedAt", "_disabled", "_hasPassword", "displayName", RevisionKey,
    ];

    private static readonly HashSet<string> JoinKeys = ["JoinVersion", "JoinConfigVersion", "ChannelName"];

    public HeadParameters HeadPars { get; set; } = GameEnviroment.Instance.OffLineMode ? new HeadParameters() : HeadParameters.Snapshot();

    public string Token => HeadPars.Token;

    /// <summary>None until the server has given one.</summary>
    public string? UserId { get => Get<string>(IdKey); set => this[IdKey] = value; }

    /// <summary>The name that logs in. Another player's isn't known.</summary>
    public string? Account { get => Get<string>("loginName"); set => this["loginName"] = value; }

    /// <summary>Only sent to register and to log in.</summary>
    public string? Passward { get => Get<string>(PasswordKey); set => this[PasswordKey] = value; }

    public string DisplayName
    {
        get => (Get<string>("displayName") ?? "") is var name and not (DefaultName + "0") ? name : DefaultName;
        set => this["displayName"] = value;
    }

    /// <summary>The short id that players tell each other; 0 without one.</summary>
    public long NumberId
    {
        get => Get<string>(NumberKey) is { Length: > 0 } text ? text.Replace(BackendSettings.NumberDomain, "").ToInt64() : 0;
        set => this[NumberKey] = IsKii ? $"{value}{BackendSettings.NumberDomain}" : value;
    }

    public DateTime LoginTime
    {
        get => DateTime.TryParse(Get<string>("LoginTime"), CultureInfo.InvariantCulture, out DateTime time) ? time : default;
        set => this["LoginTime"] = value.ToString(CultureInfo.InvariantCulture);
    }

    public DateTime ServerTime => GlobalVars.ServerTime;

    private bool IsKii => HeadPars.ServerType == CloudServerType.Kii;

    private string IdKey => IsKii ? "userID" : "_id";

    private string NumberKey => IsKii ? "emailAddress" : "numid";

    /// <summary>A date as servers write it, in UTC. What can't be read is now.</summary>
    public static DateTime GMT2Local(string text) => DateTime.TryParse(
        text.Contains("+0") ? text.Replace("GMT", "") : text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out DateTime time)
        ? time
        : GlobalVars.TimeUtcNow;

    /// <summary>Without the password.</summary>
    public string ToJson() => CloudJson.Write(WithoutPassword());

    /// <summary>Leaves only the server's own keys.</summary>
    /// <param name="clearFull">Not even with what version and on which channel the player has joined.</param>
    public void ClearCustomerData(bool clearFull)
    {
        foreach ((string key, _) in ClientData.ToArray())
        {
            if (!AccountKeys.Contains(key) && (clearFull || !JoinKeys.Contains(key)))
            {
                ClientData.Remove(key);
            }
        }
    }

    public void LoadFrom(JsonObject data) => Take(data, remember: true);

    public void LoadFrom(CloudUser user)
    {
        HeadPars = user.HeadPars;
        LoadFrom(user.ClientData);
    }

    /// <summary>Takes over the whole account, but for what this machine has to say.</summary>
    private protected void LoadAround(JsonObject account, Func<string, JsonNode?, bool> stays)
    {
        KeyValuePair<string, JsonNode?>[] own = [.. ClientData.Where(entry => stays(entry.Key, entry.Value))];
        LoadFrom(account);
        foreach ((string key, JsonNode? value) in own)
        {
            this[key] = value;
        }
    }

    /// <summary>One that only this account sees.</summary>
    public CloudBucket CreateBucket(string name) => new(name, BucketScope.User) { BelongUser = this, HeadPars = HeadPars };

    private protected JsonObject WithoutPassword()
    {
        JsonObject data = ClientData.DeepClone().AsObject();
        data.Remove(PasswordKey);
        return data;
    }
}
