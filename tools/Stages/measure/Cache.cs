using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using BoardBot;
using Foundation;
using Game.Board;

namespace Tools.Stages;

/// <summary>Answers that took many games, kept until the question or the code that plays and counts changes.</summary>
internal static class Cache
{
    private const string Folder = "build/stages/measured";

    private static readonly string Code = string.Join(' ', new[] { typeof(BoardGame), typeof(Bot), typeof(Cache) }.Select(type => type.Module.ModuleVersionId));

    public static bool Has(string question) => File.Exists(FileOf(question));

    public static T Get<T>(string question, Func<T> find)
    {
        string file = FileOf(question);
        if (File.Exists(file))
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllText(file))!;
        }

        T answer = find();
        Directory.CreateDirectory(Folder);
        WholeFile.Write(file, JsonSerializer.Serialize(answer));
        return answer;
    }

    private static string FileOf(string question) => Path.Combine(Folder, $"{Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Code + question)))}.json");
}
