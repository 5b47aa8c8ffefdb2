/*
 * Turns results into a CloudResponse. JSON objects become UTF-8 bytes in Json, which hands them to
 * Bytes, where a Body enters directly and gets its status and content type. Done is the one form
 * with neither body nor headers.
 */
using System.Net;
using System.Text;

namespace Backend;

/// <summary>The few forms that an answer takes.</summary>
internal static class Reply
{
    public static CloudResponse With(JsonObject json) => Json(HttpStatusCode.OK, json);

    public static CloudResponse With(Body body) => Bytes(HttpStatusCode.OK, body);

    public static CloudResponse With(Refusal refusal) => Json(refusal.Status, new JsonObject { ["message"] = refusal.Message });

    public static CloudResponse Created(JsonObject json) => Json(HttpStatusCode.Created, json);

    public static CloudResponse Done(Action work)
    {
        // The work runs first: if it throws, no answer of success is made.
        work();
        return new CloudResponse((int)HttpStatusCode.NoContent, new Dictionary<string, string>(), []);
    }

    private static CloudResponse Json(HttpStatusCode status, JsonObject json) =>
        Bytes(status, new Body("application/json", Encoding.UTF8.GetBytes(json.ToJsonString())));

    private static CloudResponse Bytes(HttpStatusCode status, Body body) =>
        new((int)status, new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase) { [HeadNames.ContentType] = body.ContentType }, body.Bytes);
}
