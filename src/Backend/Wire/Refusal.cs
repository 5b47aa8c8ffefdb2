/*
 * Carries a request's failure as an exception, with the HTTP status and the message for the
 * answer. Each factory pairs one status with a text, and Reply.With turns the object into JSON.
 * Unreadable takes its text from the caller, who must therefore keep what was sent out of it.
 */
using System.Net;

namespace Backend;

/// <summary>Ends a request, and takes back whatever it had written. Its message never repeats what was sent.</summary>
internal sealed class Refusal(HttpStatusCode status, string message) : Exception(message)
{
    public HttpStatusCode Status => status;

    public static Refusal Unreadable(string message) => new(HttpStatusCode.BadRequest, message);

    public static Refusal Stranger() => new(HttpStatusCode.Unauthorized, "No such login");

    public static Refusal Forbidden() => new(HttpStatusCode.Forbidden, "Not the caller's to change");

    public static Refusal NotFound() => new(HttpStatusCode.NotFound, "Not found");

    public static Refusal Exists() => new(HttpStatusCode.Conflict, "It exists already");

    public static Refusal TooLarge() => new(HttpStatusCode.RequestEntityTooLarge, "The body is too large");

    public static Refusal Outdated() => new(HttpStatusCode.PreconditionFailed, "It has been written since");

    public static Refusal Unavailable() => new(HttpStatusCode.ServiceUnavailable, "The backend's folder can't be used");
}
