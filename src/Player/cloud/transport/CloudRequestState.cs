using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.Json.Nodes;
using Backend;

namespace Game.Cloud;

/// <summary>How a request has ended. Every callback gets one.</summary>
public sealed class CloudRequestState
{
    /// <summary>In place of a status: no answer came.</summary>
    public const int NoAnswer = 0;

    /// <summary>The token, or name and password, were refused. Nothing else has this status.</summary>
    public const int Refused = 401;

    public const int NotFound = 404;

    /// <summary>It is there already, or somebody else was quicker.</summary>
    public const int Conflict = 409;

    /// <summary>Another machine has written the account since this one loaded it.</summary>
    public const int Outdated = 412;

    private readonly byte[] _request = [];

    /// <summary>The success of a request that could be answered without the server.</summary>
    public CloudRequestState()
    {
        ResponseCode = 200;
        ResponseSuccess = true;
        CloudLog.Log("[kiicloud] request need't to upload server!");
    }

    internal CloudRequestState(CloudRequest request, CloudResponse response)
    {
        _request = request.Body;
        Method = request.Method;
        Url = request.Address;
        ResponseCode = response.Status;
        Data = response.Body;
        ContentType = response.Heads.GetValueOrDefault(HeadNames.ContentType, "");
        ResponseSuccess = response.Status is >= 200 and < 300;
        Message = ResponseSuccess ? "" : CloudJson.Parse(Encoding.UTF8.GetString(Data))?["message"]?.ToString() ?? "";
    }

    public int ResponseCode { get; }

    public string Message { get; private set; } = "";

    public bool ResponseSuccess { get; private set; }

    public string Url { get; } = "";

    public string Method { get; } = "";

    /// <summary>What was sent, without secrets.</summary>
    public string RequestData => WithoutSecrets(_request);

    /// <summary>What came back, without secrets.</summary>
    public string DataText => WithoutSecrets(Data);

    /// <summary>What kind of data came back, such as "image/png".</summary>
    public string ContentType { get; } = "";

    internal byte[] Data { get; } = [];

    public override string ToString() => $"{Method} {Url}: {ResponseCode} {Message}".TrimEnd();

    /// <summary>The reply of a success. One that is no JSON object turns it into a failure.</summary>
    internal bool TryRead([NotNullWhen(true)] out JsonObject? reply)
    {
        reply = ResponseSuccess ? CloudJson.Parse(Encoding.UTF8.GetString(Data)) : null;
        if (reply is null)
        {
            FailAsUnreadable();
        }

        return reply is not null;
    }

    internal void FailAsUnreadable()
    {
        if (ResponseSuccess)
        {
            ResponseSuccess = false;
            Message = "The reply can't be read";
        }
    }

    private static string WithoutSecrets(byte[] body)
    {
        string text = Encoding.UTF8.GetString(body);
        return CloudJson.Parse(text) is { } json && json.Remove("password") | json.Remove("token") ? CloudJson.Write(json) : text;
    }
}
