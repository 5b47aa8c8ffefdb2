namespace Backend;

/// <summary>All that a caller learns of the backend. A status from 200 to 299 is a success.</summary>
public sealed record CloudResponse(int Status, IReadOnlyDictionary<string, string> Heads, byte[] Body)
{
    /// <summary>Without the body, which may hold a token.</summary>
    public override string ToString() => $"{Status} ({Body.Length} bytes)";
}
