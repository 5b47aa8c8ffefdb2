using Tools.Soak;

namespace Tools.Bench;

/// <summary>
/// A passing copy of a player's save and cloud. The journey makes them, which takes a minute, so they are kept until
/// their folder is deleted.
/// </summary>
internal sealed class JourneySave : IDisposable
{
    private const string Saves = "build/bench/saves";

    public JourneySave(Player player)
    {
        string kept = Path.Combine(Saves, $"stage-{player.Stage:000}");
        if (!Directory.Exists(kept))
        {
            Travel(Player.Late.Stage);
        }

        new KeptSave(kept, player.Today).CopyTo(Folder);
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("match3-").FullName;

    public void Dispose() => Directory.Delete(Folder, recursive: true);

    private static void Travel(int lastStage)
    {
        Console.Error.WriteLine($"Playing to stage {lastStage} …");
        DirectoryInfo save = Directory.CreateTempSubdirectory("match3-");
        var traveller = new Traveller(new JourneyOptions { LastStage = lastStage }, save.FullName);
        KeptSave.KeepAlong(traveller.Game, Saves);
        while (!traveller.HasArrived)
        {
            if (traveller.Visit() is { } failure)
            {
                throw new InvalidOperationException(failure);
            }
        }

        save.Delete(recursive: true);
    }
}
