using System.Text.Json.Nodes;

namespace Game.Cloud;

/// <summary>What an account asks of the server. A callback gets the record that asked, unchanged after a failure.</summary>
public partial class CloudUser
{
    private const string Me = "users/me";

    /// <summary>Makes the account, but doesn't log in. The callback gets the status: 409 when the name is taken.</summary>
    public void Register(Action<int, CloudRequestState>? callback) =>
        Send("POST", "users", ClientData, state => callback?.Invoke(state.ResponseCode, state));

    /// <summary>By name and password. Fills this record, and gives it and the endpoint the token.</summary>
    public void Login(Action<CloudUser, CloudRequestState> callback) =>
        Send("POST", "login", new JsonObject { ["loginName"] = Account, [PasswordKey] = Passward }, state =>
        {
            if (state.TryRead(out JsonObject? reply) && reply["user"] is JsonObject account && CloudJson.Read<string>(reply["token"]) is { } token)
            {
                Enter(account, token);
            }
            else
            {
                state.FailAsUnreadable();
            }

            callback(this, state);
        });

    /// <summary>The same with the token of an earlier login.</summary>
    public void LoginWithToken(string token, Action<CloudUser, CloudRequestState> callback) =>
        CloudTransport.Send("GET", AddressOf(Me), HeadPars with { Token = token }, null, state =>
        {
            if (state.TryRead(out JsonObject? account))
            {
                Enter(account, token);
            }

            callback(this, state);
        });

    /// <summary>Uploads the record. That fails as <see cref="CloudRequestState.Outdated"/> if another machine has written the account meanwhile.</summary>
    public void Update(Action<CloudUser, CloudRequestState>? callback) => Write(WithoutPassword(), state => callback?.Invoke(this, state));

    public void Refresh(Action<CloudUser, CloudRequestState>? callback) => Load(Me, callback);

    /// <summary>Fills this record with what may be known of another player.</summary>
    public void LoadById(string userId, Action<CloudUser, CloudRequestState> callback) => Load($"users/{Uri.EscapeDataString(userId)}", callback);

    public void LoadByNumber(long numberId, Action<CloudUser, CloudRequestState> callback) => Load($"users/number/{numberId}", callback);

    /// <summary>
    /// Fills this record with what is told of the account that a social name opens, however the name is spelled. It only asks,
    /// and logs nobody in. The status is <see cref="CloudRequestState.NotFound"/> where the account would be a new one.
    /// </summary>
    public void LoadBySocialName(string socialId, string name, Action<CloudUser, CloudRequestState> callback) =>
        Send("POST", "users/find", new JsonObject { ["loginName"] = socialId, ["SocialName"] = name }, Fill(callback));

    public void Delete(Action? callback) => Send("DELETE", Me, null, _ => callback?.Invoke());

    /// <summary>Writes these keys, and takes over what the account then holds. What has changed here since stays.</summary>
    internal void Write(JsonObject keys, Action<CloudRequestState> ended) => Send("PUT", Me, keys, state =>
    {
        // What another machine has written waits for the next upload, which finds its revision outdated and merges.
        if (state.TryRead(out JsonObject? account) && (this[RevisionKey] is null || CloudJson.Read<long>(account[RevisionKey]) == Get<long>(RevisionKey) + 1))
        {
            LoadAround(account, (key, value) => !JsonNode.DeepEquals(value, keys.TryGetPropertyValue(key, out JsonNode? sent) ? sent : ServerData.GetValueOrDefault(key)));
        }

        ended(state);
    });

    private void Enter(JsonObject account, string token)
    {
        LoadFrom(account);
        HeadPars = HeadPars with { Token = token };
        CloudInitializing.Instance?.Token = token;
    }

    private void Load(string path, Action<CloudUser, CloudRequestState>? callback) => Send("GET", path, null, Fill(callback));

    private Action<CloudRequestState> Fill(Action<CloudUser, CloudRequestState>? callback) => state =>
    {
        if (state.TryRead(out JsonObject? account))
        {
            LoadFrom(account);
        }

        callback?.Invoke(this, state);
    };

    private string AddressOf(string path) => $"{HeadPars.Url}/api/apps/{HeadPars.AppId}/{path}";

    private void Send(string method, string path, JsonObject? body, Action<CloudRequestState> ended) => CloudTransport.Send(method, AddressOf(path), HeadPars, body, ended);
}
