/*
 * Holds the source tree to its layers in two ways. The project references read from the csproj
 * files must equal a fixed table, and certain names may occur only under listed paths. Both checks
 * read the files in the repository as they are written.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Game.Tests.House;

/// <summary>What may use what, as docs/architecture.md draws it.</summary>
public sealed class LayerTests
{
    /// <summary>
    /// Each list stands in alphabetical order because ReferencesOf sorts what it reads. The whole
    /// table is compared, so a new project under src needs its row here.
    /// </summary>
    private static readonly Dictionary<string, string[]> References = new()
    {
        ["Foundation"] = [],
        ["Engine"] = ["Foundation"],
        ["Board"] = ["Foundation"],
        ["Backend"] = ["Foundation"],
        ["BoardBot"] = ["Board"],
        ["Player"] = ["Backend", "Board", "Foundation"],
        ["Game"] = ["Backend", "Board", "BoardBot", "Engine", "Player"],
        ["Desktop"] = ["Game"],
    };

    [Fact]
    public void EachProjectRefersOnlyToThoseBelowIt() =>
        Assert.Equal(References, Repository.Files("src", "*.csproj").ToDictionary(NameOf, ReferencesOf));

    /// <summary>
    /// The first argument is a pattern and the rest are path prefixes where it is allowed. A row
    /// without prefixes forbids the name in all of src, even in a comment, since the raw text is
    /// searched.
    /// </summary>
    [Theory]
    [InlineData(@"\bRaylib_cs\b", "src/Engine/Device/", "src/Engine/Sound/RaylibSoundDevice.cs")]
    [InlineData(@"\bMicrosoft\.Data\.Sqlite\b", "src/Backend/", "src/Player/config/save/")]
    [InlineData(@"\bDateTime(Offset)?\.(Utc)?Now\b", "src/Foundation/SystemClock.cs")]
    [InlineData(@"\bSystem\.Net\.(Http|Sockets)\b")]
    [InlineData(@"\bOutOfReach\b", "src/Game/out_of_reach/", "src/Player/out_of_reach/", "src/Game/app/features/Features.cs", "src/Game/map/gallery/", "src/Game/board_view/effects/gallery/")]
    public void FewPlacesUse(string use, params string[] places) => Assert.DoesNotContain(
        Repository.Files("src", "*.cs"),
        file => !places.Any(file.StartsWith) && Regex.IsMatch(File.ReadAllText(Repository.PathOf(file)), use));

    private static string NameOf(string project) => Path.GetFileNameWithoutExtension(project);

    private static string[] ReferencesOf(string project) =>
        [.. XDocument.Load(Repository.PathOf(project)).Descendants("ProjectReference").Attributes("Include").Select(include => NameOf(include.Value)).Order()];
}
