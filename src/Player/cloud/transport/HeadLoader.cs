/*
 * Turns the caller's parameters into the heads that go out with a request: the server type picks a
 * set of head names, and the app's id, its key and the token are filed under them.
 */
using Backend;

namespace Game.Cloud;

/// <summary>Makes the heads of a request.</summary>
public static class HeadLoader
{
    private static readonly IServerHead Kii = new KiiHead(), Norvanta = new NorvantaHead();

    public static IServerHead? GetHeader(HeadParameters headparas) => headparas.ServerType switch
    {
        CloudServerType.Kii => Kii,
        CloudServerType.Norvanta => Norvanta,
        _ => null,
    };

    internal static Dictionary<string, string> HeadsOf(HeadParameters parameters, string contentType)
    {
        Dictionary<string, string> heads = new() { [HeadNames.ContentType] = contentType };
        // Parameters from a snapshot without an endpoint have the type None, so such a request
        // carries its content type alone.
        if (GetHeader(parameters)?.Names is { } names)
        {
            heads[names.AppId] = parameters.AppId;
            heads[names.AppKey] = parameters.Appkey;
            // Empty while no account is logged in; the head is then left out, not sent blank.
            if (parameters.Token.Length > 0)
            {
                heads[names.Token] = parameters.Token;
            }
        }

        return heads;
    }

    private sealed class KiiHead : IServerHead
    {
        public HeadNames Names => HeadNames.Kii;
    }

    private sealed class NorvantaHead : IServerHead
    {
        public HeadNames Names => HeadNames.Norvanta;
    }
}
