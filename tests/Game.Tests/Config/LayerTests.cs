/*
 * Reads the C# sources of a folder as text and looks for names of types that live in higher
 * namespaces. Reflection over the assembly of DB supplies those types, Sources strips comments and
 * plain strings, and NamesFromAbove reduces the matches to a sorted list without duplicates. The
 * tests compare that list with the two arrays, or expect it to be empty.
 */
using System.Text.RegularExpressions;
using Game.Config;

namespace Game.Tests.Config;

/// <summary>Everything uses the configuration, so it may use next to nothing: the basics, the board's rules, and what is listed here.</summary>
public sealed partial class LayerTests : TestGame
{
    private static readonly string[] PlainData =
    [
        "PurchasedItem", "GameRewards", "GameRewardType", "RewardValue", "GameItem", "GameItemPack", "GiftBag", "PiggyData", "PiggyType", "StoryData",
        "GameDifficulty", "TAppFlow", "SocialLoginState", "AdPlatform", "CloudSyncMode", "MapNews",
    ];

    private static readonly string[] Questions =
    [
        "GlobalVars.CurAppFlow", "GlobalVars.CurStageNum", "SteadyClock.Now", "SteadyClock.Today", "Analytics.DesignEvent", "SocialLoginManager.State",
        "RiddleManager.Instance",
    ];

    /// <summary>
    /// A lookup and not a dictionary, because one type name can occur in several namespaces. The
    /// split cuts the arity from generic names, so Pool`1 would be found as Pool.
    /// </summary>
    private static readonly ILookup<string, string> Above = typeof(DB).Assembly.GetTypes()
        .Where(type => !type.IsNested && type.Namespace is not (null or "Game" or "Game.Config"))
        .ToLookup(type => type.Name.Split('`')[0], type => type.Namespace!);

    /// <summary>
    /// The lists must match exactly, so an entry that the configuration no longer uses fails the
    /// test just as a new name does.
    /// </summary>
    [Fact]
    public void TheConfigurationNamesOnlyWhatIsListed() => Assert.Equal(PlainData.Concat(Questions).Order(), NamesFromAbove("config"));

    [Fact]
    public void TheBasicsNameNothingOfTheGame()
    {
        Assert.Empty(NamesFromAbove("basics"));
        Assert.DoesNotContain(Sources("basics"), code => code.Contains("Config"));
    }

    private static IEnumerable<string> Sources(string folder) => Directory
        .GetFiles(Path.Combine(ConfigFiles.ContentFolder, "../src/Player", folder), "*.cs", SearchOption.AllDirectories)
        .Select(file => CommentOrPlainText().Replace(File.ReadAllText(file), ""));

    /// <summary>
    /// A type in PlainData counts as a whole, while another type is listed with the member used, so
    /// GlobalVars.CurStageNum allows no other member of GlobalVars.
    /// </summary>
    private static IEnumerable<string> NamesFromAbove(string folder) => Sources(folder)
        .SelectMany(code => Name().Matches(code).Where(name => IsFromAbove(name, code)))
        .Select(name => PlainData.Contains(name.Groups["type"].Value) ? name.Groups["type"].Value : name.Groups["type"].Value + name.Groups["member"].Value)
        .Distinct()
        .Order();

    /// <summary>The name of the timer holds in each file without being asked for.</summary>
    private static bool IsFromAbove(Match name, string code) => name.Groups["type"].Value is nameof(Timer)
        || Above[name.Groups["type"].Value].Any(space => code[name.Index - 1] == '.'
            ? code[..name.Index].EndsWith($"{space.Split('.')[^1]}.", StringComparison.Ordinal)
            : code.Contains($"using {space};"));

    /// <summary>
    /// Interpolated strings and strings with braces stay in, since code inside the braces can name
    /// types.
    /// </summary>
    [GeneratedRegex("""//.*|(?<!\$)"[^"{}\n]*"(?=[,;)\]])""")]
    private static partial Regex CommentOrPlainText();

    /// <summary>Not the name of an argument.</summary>
    [GeneratedRegex(@"\b(?<type>[A-Z]\w*)\b(?!: )(?=(?<member>\.\w+)?)")]
    private static partial Regex Name();
}
