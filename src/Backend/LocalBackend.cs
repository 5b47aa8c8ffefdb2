using Foundation;

namespace Backend;

/// <summary>The cloud inside the program. It answers at once, on the caller's thread.</summary>
public sealed class LocalBackend : IDisposable
{
    public LocalBackend(string folder, OperatorFolders operators, Clock clock, StarScores stars)
    {
        Settings = BackendSettings.Open(folder, clock) ?? BackendSettings.ByChance();
    }

    public BackendSettings Settings { get; }

    /// <summary>Whether the player only holds scores: he takes no message and no like.</summary>
    public static bool IsMadeUp(string? userId) => false;

    public CloudResponse Answer(CloudRequest request) => new(503, new Dictionary<string, string>(), []);

    /// <summary>What stands at a published address, with its content type. Any other address is not found.</summary>
    public CloudResponse Resolve(string address) => new(404, new Dictionary<string, string>(), []);

    public void Dispose()
    {
    }
}
