using System.Text;
using Foundation;

namespace Game.Board;

/// <summary>The file that an edited stage came from. A save keeps its form and its comments.</summary>
public sealed record StageDocument(string Path)
{
    private string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    /// <summary>The stage in a form that doesn't depend on the order in which its parts were made.</summary>
    public static string Essence(StageData original)
    {
        StageData stage = original.Copy();
        Array.ForEach([stage.JetBottles, stage.TreasureBoxes, stage.FishBirths, stage.BigGridsMap, stage.SpecialBlockNum, stage.ColorArray], Sort);
        Array.ForEach([stage.Flowers, stage.RoundDoors, stage.DoorsData], Sort);
        Array.ForEach([stage.PortalToMap, stage.TransporterToMap], Sort);
        Sort(stage.SpecialBlock);
        Sort(stage.SpecialDrops);
        Sort(stage.Ropes);
        for (int i = 0; i < stage.Ropes.Count; i++)
        {
            stage.Ropes.SetAt(i, stage.Ropes.GetAt(i).Value.Sort());
        }

        return StageFile.Write(stage);
    }

    /// <summary>A file that isn't there yet begins as a plain stage.</summary>
    /// <exception cref="InvalidDataException">Says what is wrong with the file.</exception>
    public StageData Load() => File.Exists(Path) ? StageFile.Read(File.ReadAllText(Path), Name) : StageRework.Blank(Name);

    /// <summary>Replaces the file as a whole, and only by a text that reads back as this stage.</summary>
    /// <exception cref="InvalidDataException">It wouldn't, and nothing is written.</exception>
    public void SaveStageData(StageData stage)
    {
        string old = File.Exists(Path) ? File.ReadAllText(Path) : "";
        IEnumerable<string> comments = old.Split('\n').Select(line => line.Split("//", 2)).Where(parts => parts.Length == 2).Select(parts => $"//{parts[1].TrimEnd()}\n");
        string text = string.Concat(comments) + (old.Length == 0 || StageSource.IsSource(old) ? StageSource.Format(stage) : StageFile.Write(stage));
        StageData read = StageFile.Read(text, Name, stage.LoadedStageNum);
        if (Essence(stage).Split('\n').Except(Essence(read).Split('\n')).FirstOrDefault() is { } lost)
        {
            throw new InvalidDataException($"the text would not keep {lost.Trim()}");
        }

        new FileInfo(Path).Directory?.Create();
        WholeFile.Write(Path, Encoding.UTF8.GetBytes(text));
    }

    private static void Sort<TKey, TValue>(OrderedDictionary<TKey, TValue> table)
        where TKey : notnull
    {
        List<KeyValuePair<TKey, TValue>> sorted = [.. table.OrderBy(entry => entry.Key)];
        table.Clear();
        sorted.ForEach(entry => table.Add(entry.Key, entry.Value));
    }
}
