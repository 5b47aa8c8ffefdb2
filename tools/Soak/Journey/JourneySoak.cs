namespace Tools.Soak;

/// <summary>Lets the <see cref="Traveller"/> play the whole game, prints the diary and judges by it.</summary>
internal static class JourneySoak
{
    private const string Folder = "build/journey";

    public static int Run(JourneyOptions options)
    {
        DirectoryInfo save = Directory.CreateTempSubdirectory("journey");
        var traveller = new Traveller(options, save.FullName);
        if (options.SavesFolder is { } saves)
        {
            KeptSave.KeepAlong(traveller.Game, saves);
        }

        using WindowAlbum? album = options.PicturesFolder is { } pictures ? new WindowAlbum(traveller.Game, pictures) : null;
        string? failure = Travel(traveller);
        album?.LaySheets();
        save.Delete(recursive: true);

        string script = $"{Folder}/seed-{options.Seed}{(options.IsOffline ? "-offline" : "")}{(options.LikesVideos ? "-videos" : "")}-{options.FirstVisit:MM-dd}.txt";
        Directory.CreateDirectory(Folder);
        File.WriteAllLines(script, traveller.Game.Transcript);
        foreach (string line in JourneyTable.Lines(traveller.Diary).Concat(Verdict.Complaints(traveller.Diary)))
        {
            Console.WriteLine(line);
        }

        if (failure is not null)
        {
            Console.Error.WriteLine($"After stage {traveller.Stage}: {failure}");
            Console.Error.WriteLine($"./play --script {script} --seed {options.Seed} --clock {options.FirstVisit:s}");
        }

        return failure is null ? 0 : 1;
    }

    private static string? Travel(Traveller traveller)
    {
        while (!traveller.HasArrived)
        {
            if (traveller.Visit() is { } failure)
            {
                return failure;
            }

            Console.Error.WriteLine($"{traveller.Game.Utc:ddd yyyy-MM-dd HH:mm}  stage {traveller.Stage}");
        }

        return null;
    }
}
