using System.Collections.ObjectModel;
using System.Text;
using System.Text.Json.Nodes;
using Backend;
using Foundation;
using Game.Config;

namespace Game.Cloud;

/// <summary>
/// The one way on which requests leave the game. Each ends exactly once, on the main thread and on a later tick:
/// with its answer, in the order of asking, or as a failure when the time is up.
/// </summary>
public sealed class CloudTransport : IDisposable
{
    public const int AnswerTicks = 3;
    public const int TimeOutTicks = 10 * Ticks.PerSecond;

    private const int LateTicks = 5 * Ticks.PerSecond;

    private readonly List<Waiting> _waiting = [];
    private readonly BackendThread? _backend;
    private long _tick;

    /// <param name="backend">Without one nothing is sent, and everything fails.</param>
    internal CloudTransport(BackendThread? backend)
    {
        _backend = backend;
        Only<CloudTransport>.Set(this);
    }

    /// <summary>Reads files that lie outside the cloud; none at an address that isn't theirs.</summary>
    public Func<string, byte[]?> ReadOutside { get; init; } = static _ => null;

    /// <summary>None after a quick start, which has no cloud.</summary>
    public static CloudTransport? Instance => Only<CloudTransport>.Instance;

    /// <summary>Requests that haven't ended, and what is still to leave with the next saving.</summary>
    public int Pending => _waiting.Count + OnceSaved.Waiting;

    /// <summary>One of them is going to be answered.</summary>
    public bool IsBusy => OnceSaved.Waiting > 0 || _waiting.Exists(static waiting => waiting.Answer is not null);

    /// <summary>Requests since the start.</summary>
    public int Sent { get; private set; }

    private static ReadOnlyDictionary<string, string> NoHeads => ReadOnlyDictionary<string, string>.Empty;

    /// <summary>Gets what the backend has published, or what lies outside. No other address leads anywhere; a failure brings no bytes.</summary>
    public static void Fetch(string address, Action<byte[], CloudRequestState> callback)
    {
        CloudResponse? outside = Instance?.ReadOutside(address) is { } file ? new CloudResponse(200, NoHeads, file) : null;
        Instance?.Add(new CloudRequest("GET", address, NoHeads, []), backend => outside ?? backend.Resolve(address), state => callback(state.ResponseSuccess ? state.Data : [], state));
    }

    /// <summary>Once a fixed step, also while the game loads.</summary>
    public void Update()
    {
        _tick++;
        for (int i = 0; i < _waiting.Count;)
        {
            Waiting next = _waiting[i];
            if (Outcome(next) is { } response)
            {
                _waiting.RemoveAt(i);
                End(next, response);
            }
            else if (next.Answer is null)
            {
                i++;
            }
            else
            {
                return;
            }
        }
    }

    /// <summary>Nobody is called back any more.</summary>
    public void Dispose()
    {
        _waiting.Clear();
        _backend?.Dispose();
    }

    internal static void Send(string method, string address, HeadParameters heads, JsonObject? body, Action<CloudRequestState> ended) =>
        Send(method, address, heads, body is null ? [] : Encoding.UTF8.GetBytes(CloudJson.Write(body)), "application/json", ended);

    internal static void Send(string method, string address, HeadParameters heads, byte[] body, string contentType, Action<CloudRequestState> ended)
    {
        var request = new CloudRequest(method, address, HeadLoader.HeadsOf(heads, contentType), body);
        Instance?.Add(request, backend => backend.Answer(request), ended);
    }

    internal static CloudResponse Failure(int status, string message) =>
        new(status, NoHeads, Encoding.UTF8.GetBytes(CloudJson.Write(new JsonObject { ["message"] = message })));

    private static Task<CloudResponse> NotSent(string why) => Task.FromResult(Failure(CloudRequestState.NoAnswer, why));

    private static void End(Waiting waiting, CloudResponse response)
    {
        var state = new CloudRequestState(waiting.Request, response);
        Log.Info("[Cloud] request", ("method", state.Method), ("address", state.Url), ("status", state.ResponseCode), ("message", state.Message));
        Guard.Run("what follows a cloud request", () => waiting.Ended(state));
    }

    private void Add(CloudRequest request, Func<LocalBackend, CloudResponse> question, Action<CloudRequestState> ended)
    {
        Sent++;
        CloudAnswer order = CloudOrders.TakeFor(request.Address);
        Task<CloudResponse>? answer = order switch
        {
            CloudAnswer.Silent => null,
            CloudAnswer.Fail => NotSent("No connection"),
            _ => Ask(request, question),
        };
        long due = _tick + (order == CloudAnswer.Late ? LateTicks : AnswerTicks);
        _waiting.Add(new Waiting(request, _tick, due, ended, order == CloudAnswer.Lost ? null : answer));
    }

    private Task<CloudResponse> Ask(CloudRequest request, Func<LocalBackend, CloudResponse> question)
    {
        if (_backend is null)
        {
            return NotSent("There is no cloud");
        }

        return Uri.TryCreate(request.Address, UriKind.Absolute, out Uri? address) && address.Host.Length > 0
            ? _backend.Ask(question)
            : NotSent("The address has no host");
    }

    /// <summary>None while it has to wait on.</summary>
    private CloudResponse? Outcome(Waiting waiting)
    {
        // A run by a scripted clock has to come out the same on a busy machine, so there the tick waits. A player's never does.
        if (_tick >= waiting.Due && waiting.Answer is { } answer && (answer.IsCompleted || GameClock.Current is ScriptedClock))
        {
            return answer.Result;
        }

        return _tick - waiting.Since >= TimeOutTicks ? Failure(CloudRequestState.NoAnswer, "Timed out") : null;
    }

    /// <param name="Due">No answer is given before that tick.</param>
    private sealed record Waiting(CloudRequest Request, long Since, long Due, Action<CloudRequestState> Ended, Task<CloudResponse>? Answer);
}
