namespace Backend;

/// <summary>All that the backend learns of a caller. The README lists what can be asked.</summary>
public sealed record CloudRequest(string Method, string Address, IReadOnlyDictionary<string, string> Heads, byte[] Body)
{
    /// <summary>Without heads and body, which hold the secrets.</summary>
    public override string ToString() => $"{Method} {Address}";
}
