using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Sound;

/// <summary>Renders the sources that have changed since the last time, and names every fault that it finds.</summary>
public sealed class SoundBuild(string sources, string target)
{
    /// <summary>The folder of music, both of its sources and of what they become.</summary>
    private const string Music = "Music/";

    /// <summary>
    /// The code of this program and of the ceiling that it takes from the engine: another version may render the same text
    /// differently. The built program won't do, since each folder has another.
    /// </summary>
    private static readonly string Renderer =
        string.Concat(Directory.EnumerateFiles("tools/Sound", "*.cs").Order(StringComparer.Ordinal).Append("src/Engine/Sound/SoftCeiling.cs").Select(File.ReadAllText));

    private readonly string _list = Path.Combine(target, "rendered.json");

    /// <summary>False when a source has a fault. What can be rendered is rendered all the same.</summary>
    public bool Run()
    {
        Directory.CreateDirectory(Path.Combine(target, Music));
        string bandText = File.ReadAllText(Path.Combine(sources, "Band.txt"));
        Dictionary<string, Rendered> before = File.Exists(_list)
            ? JsonSerializer.Deserialize<Dictionary<string, Rendered>>(File.ReadAllText(_list)) ?? []
            : [];
        var after = new Dictionary<string, Rendered>();
        var pieces = new List<Piece>();
        var band = new Lazy<Band>(() => Band.Read(SourceLine.Read("content/Sound/Band.txt", bandText)));
        bool complete = true;
        foreach (string file in Directory.EnumerateFiles(sources, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string name = Path.GetRelativePath(sources, file).Replace('\\', '/');
            if (name == "Band.txt")
            {
                continue;
            }

            string text = File.ReadAllText(file);
            string hash = Hash(bandText, text);
            if (before.TryGetValue(name, out Rendered? rendered) && rendered.Hash == hash && rendered.Sounds.All(sound => File.Exists(FileOf(sound))))
            {
                after.Add(name, rendered);
                continue;
            }

            try
            {
                List<Piece> changed = Read(name, text, band.Value);
                pieces.AddRange(changed);
                after.Add(name, new Rendered(hash, [.. changed.Select(piece => piece.Name)]));
            }
            catch (SourceException fault)
            {
                Console.Error.WriteLine(fault.Message);
                complete = false;
            }
        }

        Render(pieces, band);
        foreach (string sound in before.Values.SelectMany(rendered => rendered.Sounds).Except(after.Values.SelectMany(rendered => rendered.Sounds)))
        {
            File.Delete(FileOf(sound));
        }

        File.WriteAllText(_list, JsonSerializer.Serialize(after));
        return complete;
    }

    private static List<Piece> Read(string name, string text, Band band)
    {
        IEnumerable<SourceLine> lines = SourceLine.Read($"content/Sound/{name}", text);
        return name.StartsWith(Music, StringComparison.Ordinal)
            ? [new MusicReader(band).Read(Path.ChangeExtension(name, null), lines)]
            : new EffectsReader(band).Read(lines);
    }

    private void Render(List<Piece> pieces, Lazy<Band> band)
    {
        int done = 0;
        Parallel.ForEach(pieces, piece =>
        {
            WavFile.Write(FileOf(piece.Name), Mix.Render(piece, band.Value));
            Console.WriteLine($"{Interlocked.Increment(ref done)} of {pieces.Count}");
        });
    }

    private string FileOf(string sound) => Path.Combine(target, $"{sound}.wav");

    private static string Hash(string band, string text) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{Renderer}\n{band}\n{text}")));

    /// <summary>What a source has become.</summary>
    private sealed record Rendered(string Hash, string[] Sounds);
}
