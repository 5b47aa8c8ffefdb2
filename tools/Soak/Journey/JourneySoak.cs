namespace Tools.Soak;

/// <summary>Lets the <see cref="Traveller"/> play the whole game, prints the diary and judges by it.</summary>
internal static class JourneySoak
{
    private const string Folder = "build/journey";

    public static int Run(JourneyOptions options)
    {
        (Traveller traveller, string? failure) = Travel(options);
        foreach (string line in JourneyTable.Lines(traveller.Diary).Concat(Verdict.Complaints(traveller.Diary)))
        {
            Console.WriteLine(line);
        }

        if (failure is not null)
        {
            Console.Error.WriteLine($"After stage {traveller.Stage}: {failure}");
            Console.Error.WriteLine($"./play --script {ScriptOf(options)} --seed {options.Seed} --clock {options.FirstVisit:s}");
        }

        return failure is null ? 0 : 1;
    }

    /// <summary>Plays the journey to its end, and leaves its script.</summary>
    public static (Traveller Traveller, string? Failure) Travel(JourneyOptions options)
    {
        DirectoryInfo save = Directory.CreateTempSubdirectory("journey");
        var traveller = new Traveller(options, save.FullName);
        if (options.SavesFolder is { } saves)
        {
            KeptSave.KeepAlong(traveller.Game, saves);
        }

        using WindowAlbum? album = options.PicturesFolder is { } pictures ? new WindowAlbum(traveller.Game, pictures) : null;
        string? failure = null;
        while (failure is null && !traveller.HasArrived)
        {
            failure = traveller.Visit();
            Console.Error.WriteLine($"{traveller.Game.Utc:ddd yyyy-MM-dd HH:mm}  stage {traveller.Stage}");
        }

        album?.LaySheets();
        save.Delete(recursive: true);
        Directory.CreateDirectory(Folder);
        File.WriteAllLines(ScriptOf(options), traveller.Game.Transcript);
        return (traveller, failure);
    }

    private static string ScriptOf(JourneyOptions options) =>
        $"{Folder}/{options.Person.Name}{(options.IsWeak ? "-weak" : "")}{(options.IsOffline ? "-offline" : "")}-{options.Seed}-{options.FirstVisit:MM-dd}.txt";
}
