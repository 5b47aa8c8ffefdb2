using Foundation;
using Game.App;
using Game.Cloud;

namespace Tools.Soak;

/// <summary>The saves with which monkeys begin, all made by playing: along a journey, and among other players.</summary>
internal static class MonkeySaves
{
    /// <summary>Of tests/stories. A traveller has no friends, no messages and no rival but the made-up ones.</summary>
    private static readonly string[] Stories = ["friends", "challenge-rivals"];

    /// <summary>They are made once, since with other saves a seed means another player.</summary>
    public static KeptSave[] In(string folder)
    {
        if (!Directory.Exists(folder))
        {
            string unfinished = $"{folder}-unfinished";
            Directory.CreateDirectory(unfinished).Delete(recursive: true);
            if (JourneySoak.Run(new JourneyOptions { SavesFolder = unfinished }) != 0)
            {
                throw new InvalidDataException("The journey that makes the saves has failed");
            }

            Array.ForEach(Stories, story => KeepAlong(story, unfinished));
            Directory.Move(unfinished, folder);
        }

        return KeptSave.AllIn(folder);
    }

    /// <summary>Keeps each player as a turn finds them, with all that the others have sent meanwhile.</summary>
    private static void KeepAlong(string story, string saves)
    {
        DirectoryInfo world = Directory.CreateTempSubdirectory("story");
        string cloud = Path.Combine(world.FullName, "cloud");
        DateTime utc = ScriptedClock.DefaultStart;
        foreach (string turn in Directory.GetFiles($"tests/stories/{story}").Order())
        {
            string name = Path.GetFileNameWithoutExtension(turn);
            string save = Path.Combine(world.FullName, name.Split('-')[^1]);
            if (Directory.Exists(save))
            {
                string kept = Path.Combine(saves, $"{story}-{name}");
                new KeptSave(cloud, utc).CopyTo(new CloudOptions().FolderFor(kept));
                KeptSave.Keep(save, utc, kept);
            }

            var game = new DrivenGame(new ScriptedRunOptions { Script = File.ReadAllText(turn), SaveFolder = save, Cloud = new() { Folder = cloud } }, ScriptedClock.DefaultStart);
            utc = game.Start([]) is { } failure ? throw new InvalidDataException($"{turn}, {failure}") : game.Utc;
        }

        world.Delete(recursive: true);
    }
}
