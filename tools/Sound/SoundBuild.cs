using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Sound;

/// <summary>Renders the sources that have changed since the last time, and names every fault that it finds.</summary>
public sealed class SoundBuild(string sources, string target)
{
    /// <summary>The folder of music, both of its sources and of what they become.</summary>
    private const string Music = "Music/";

    /// <summary>Another version of this program, or of the ceiling that it takes from the engine, may render the same text differently.</summary>
    private static readonly string Renderer =
        $"{Assembly.GetExecutingAssembly().ManifestModule.ModuleVersionId}\n{File.ReadAllText("src/Engine/Sound/SoftCeiling.cs")}";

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
                after.Add(name, new Rendered(hash, Render(name, text, Band.Read(SourceLine.Read("content/Sound/Band.txt", bandText)))));
            }
            catch (SourceException fault)
            {
                Console.Error.WriteLine(fault.Message);
                complete = false;
            }
        }

        foreach (string sound in before.Values.SelectMany(rendered => rendered.Sounds).Except(after.Values.SelectMany(rendered => rendered.Sounds)))
        {
            File.Delete(FileOf(sound));
        }

        File.WriteAllText(_list, JsonSerializer.Serialize(after));
        return complete;
    }

    private string[] Render(string name, string text, Band band)
    {
        IEnumerable<SourceLine> lines = SourceLine.Read($"content/Sound/{name}", text);
        List<Piece> pieces = name.StartsWith(Music, StringComparison.Ordinal)
            ? [new MusicReader(band).Read(Path.ChangeExtension(name, null), lines)]
            : new EffectsReader(band).Read(lines);
        Parallel.ForEach(pieces, piece =>
        {
            Mix mix = Mix.Render(piece, band);
            WavFile.Write(FileOf(piece.Name), mix);
            Console.WriteLine(FormattableString.Invariant(
                $"{piece.Name,-18} {mix.Seconds,6:0.00} s  loudness {Loudness.Of(mix, piece.LoopSeconds is not null),5:0.0} dB  peak {20 * Math.Log10(mix.Peak),5:0.0} dB"));
        });
        return [.. pieces.Select(piece => piece.Name)];
    }

    private string FileOf(string sound) => Path.Combine(target, $"{sound}.wav");

    private static string Hash(string band, string text) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{Renderer}\n{band}\n{text}")));

    /// <summary>What a source has become.</summary>
    private sealed record Rendered(string Hash, string[] Sounds);
}
