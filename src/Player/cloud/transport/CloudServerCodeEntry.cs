using System.Text.Json.Nodes;

namespace Game.Cloud;

/// <summary>Calls a function that runs on the server.</summary>
public sealed class CloudServerCodeEntry
{
    public HeadParameters HeadPars { get; set; } = HeadParameters.Snapshot();

    /// <summary>The function's result stands in the reply under "returnedValue". A call that failed has an empty reply.</summary>
    public void Execute(string serverPoint, JsonObject paras, Action<JsonObject, CloudRequestState>? callback)
    {
        HeadParameters now = HeadParameters.Snapshot();
        CloudTransport.Send("POST", $"{now.Url}/api/apps/{now.AppId}/server-code/versions/current/{serverPoint}", HeadPars, paras, state =>
            callback?.Invoke(state.TryRead(out JsonObject? reply) ? reply : [], state));
    }
}
