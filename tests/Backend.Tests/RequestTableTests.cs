/*
 * Plays a table of requests against a fresh cloud and compares each answer with the one written
 * beside it. Chapters is read once from the text file, and Cases runs every chapter under both
 * kinds of header names. Within a chapter the rows run in order on the same cloud, so a row may
 * rely on what earlier ones have stored, and may use an id that one of them kept under a name.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Backend.Tests;

/// <summary>Plays Requests.txt, whose head explains its form.</summary>
public sealed partial class RequestTableTests
{
    /// <summary>
    /// Chapters begin with "# " at the start of a line. The text before the first one is skipped, a
    /// chapter's first line is its name, and lines that start with // are left out. Two chapters of
    /// the same name would make ToDictionary throw.
    /// </summary>
    private static readonly Dictionary<string, string[]> Chapters = File.ReadAllText(Repository.PathOf("tests/Backend.Tests/Requests.txt"))
        .Split("\n# ")
        .Skip(1)
        .Select(chapter => chapter.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        .ToDictionary(lines => lines[0], lines => lines[1..].Where(line => !line.StartsWith("//")).ToArray());

    public static IEnumerable<object[]> Cases => from chapter in Chapters.Keys from type in new[] { "Kii", "Norvanta" } select new object[] { chapter, type };

    [Theory]
    [MemberData(nameof(Cases))]
    public void Answers(string chapter, string serverType)
    {
        using var cloud = new TestCloud { Heads = serverType == "Kii" ? HeadNames.Kii : HeadNames.Norvanta };
        Dictionary<string, TestPlayer> players = new[] { "ann", "bob", "cyd" }.ToDictionary(name => name, cloud.Join);
        Dictionary<string, string> values = players.ToDictionary(entry => entry.Key, entry => entry.Value.Id);
        // Ann joins first and is player10001, so this gives player1, an id among the made-up
        // players.
        values["madeup"] = values["ann"].Replace("10001", "1");
        values["password"] = cloud.Backend.Settings.Password;
        values["share"] = "buckets/GameUserShareData";
        values["run"] = "server-code/versions/current";
        players["nobody"] = cloud.Stranger();
        players["forger"] = cloud.Stranger();
        players["forger"].Token = new string('0', 64);

        foreach (string line in Chapters[chapter])
        {
            // Names such as $ann are filled in before the row is matched, so the pattern sees only
            // finished text. A name that nobody has set throws.
            GroupCollection row = Row().Match(Name().Replace(line, name => values[name.Groups[1].Value])).Groups;
            Assert.True(row[0].Success, line);
            // A row that begins with a server type holds for that type only.
            if (row["type"].Success && row["type"].Value != serverType)
            {
                continue;
            }

            CloudResponse answer = players[row["who"].Value].Send(row["request"].Value, row["body"].Value);
            string text = Encoding.UTF8.GetString(answer.Body);
            Assert.True(
                $"{answer.Status}" == row["status"].Value && (!row["answer"].Success || Fits(JsonNode.Parse(row["answer"].Value), JsonNode.Parse(text))),
                $"{line}\nwas answered {answer.Status} {text}");
            if (row["keep"].Success)
            {
                values[row["keep"].Value] = (string)JsonNode.Parse(text)!["_id"]!;
            }
        }
    }

    /// <summary>
    /// An object fits if the wanted keys do, so {"a":1} fits {"a":1,"b":2}, and a wanted null also
    /// fits a missing key. Lists must agree in length and order, and other values must be equal.
    /// </summary>
    private static bool Fits(JsonNode? wanted, JsonNode? given) => (wanted, given) switch
    {
        (JsonObject keys, JsonObject record) => keys.All(key => Fits(key.Value, record[key.Key])),
        (JsonArray items, JsonArray list) => items.Count == list.Count && items.Zip(list, Fits).All(fits => fits),
        _ => JsonNode.DeepEquals(wanted, given),
    };

    [GeneratedRegex(@"^((?<type>Kii|Norvanta) )?(?<who>\w+) (?<request>[A-Z]+ \S+)( (?<body>.*))? -> (?<status>\d+)( (?<answer>\{.*\}))?( as (?<keep>\w+))?$")]
    private static partial Regex Row();

    [GeneratedRegex(@"\$([a-z]+)")]
    private static partial Regex Name();
}
