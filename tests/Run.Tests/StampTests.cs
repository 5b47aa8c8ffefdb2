namespace Run.Tests;

/// <summary>A game with an engine below it and a tool beside it, all just built.</summary>
public sealed class StampTests : IDisposable
{
    private static readonly DateTime Written = DateTime.UtcNow.AddHours(-1);

    private readonly DirectoryInfo _top = Directory.CreateTempSubdirectory();

    public StampTests()
    {
        Write("Game/Game.csproj", Written, """<Project><ProjectReference Include="../Engine/Engine.csproj" /></Project>""");
        Write("Engine/Engine.csproj", Written, """<Project><EmbeddedResource Include="../content/Curves.txt;../content/Clips/*.txt" /></Project>""");
        Write("Directory.Build.props", Written, """<Project><Compile Include="$(MSBuildThisFileDirectory)Shared/*.cs" /><PackageReference Include="xunit" /></Project>""");
        foreach (string file in (string[])["Game/map/Map.cs", "Engine/Node.cs", "content/Curves.txt", "Tool/Tool.cs"])
        {
            Write(file, Written);
        }

        Look().Write();
    }

    public void Dispose() => _top.Delete(recursive: true);

    [Theory]
    [InlineData("Game/map/Map.cs", true)]
    [InlineData("Game/map/New.cs", true)]
    [InlineData("Engine/Node.cs", true)]
    [InlineData("Engine/Engine.csproj", true)]
    [InlineData("Directory.Build.props", true)]
    [InlineData("Shared/New.cs", true)]
    [InlineData("content/Curves.txt", true)]
    [InlineData("content/Clips/New.txt", true)]
    [InlineData("content/Texts.txt", false)]
    [InlineData("Tool/Tool.cs", false)]
    [InlineData("Game/bin/Release/Game.dll", false)]
    [InlineData("Engine/obj/Made.cs", false)]
    public void OnlyWhatItIsMadeOfMakesAProgramStale(string file, bool stale)
    {
        Write(file, DateTime.UtcNow.AddSeconds(1));

        Assert.Equal(stale, !Look().IsCurrent);
        Assert.False(Look().HasBackdatedSource);
    }

    [Fact]
    public void TheSolutionIsMadeOfAllThatItsProjectsAreMadeOf()
    {
        Write("All.slnx", Written, """<Solution><Folder Name="/src/"><Project Path="Game/Game.csproj" /></Folder></Solution>""");

        Assert.Equal(Sources.OfProject(PathOf("Game/Game.csproj")).Append(PathOf("All.slnx")).Order(), Sources.OfProject(PathOf("All.slnx")).Order());
    }

    [Fact]
    public void ADeletedFileIsNoticed()
    {
        File.Delete(PathOf("Engine/Node.cs"));

        Assert.False(Look().IsCurrent);
    }

    [Fact]
    public void AFileSavedDuringTheBuildIsCompiledThoughItIsOlderThanTheProgram()
    {
        Stamp building = Look();
        Write("Engine/Node.cs", Written.AddMinutes(1));
        building.Write();

        Assert.False(Look().IsCurrent);
        Assert.True(Look().HasBackdatedSource);
    }

    private Stamp Look() => new(PathOf("build/stamp"), Sources.OfProject(PathOf("Game/Game.csproj")));

    private string PathOf(string file) => Path.Combine(_top.FullName, file);

    private void Write(string file, DateTime time, string text = "")
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(file))!);
        File.WriteAllText(PathOf(file), text);
        File.SetLastWriteTimeUtc(PathOf(file), time);
    }
}
