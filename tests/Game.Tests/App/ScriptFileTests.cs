namespace Game.Tests.App;

/// <summary>Plays every script below tests/scripts, each as a case of its own.</summary>
public sealed class ScriptFileTests : ScriptedGame
{
    private static readonly string Scripts = Repository.PathOf("tests/scripts");

    public static TheoryData<string> Files =>
    [
        .. Directory.GetFiles(Scripts, "*.txt", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(Scripts, file).Replace('\\', '/')),
    ];

    [Theory]
    [MemberData(nameof(Files))]
    public void Play(string script)
    {
        string? failure = Run(new() { Script = File.ReadAllText(Path.Combine(Scripts, script)) });

        Assert.True(failure is null, string.Join('\n', [$"tests/scripts/{script}, {failure}", .. Errors]));
    }
}
