using Run;

const string Game = "build/game/Desktop.dll";

// Run by ./play, ./test and ./bench from the top folder, with what they were given.
return args switch
{
    ["play", .. string[] rest] when IsWatched(rest) => Prepare() ? Command.Dotnet([Game, .. rest]) : 1,
    ["play", .. string[] rest] => Prepare() ? VirtualScreen.Dotnet([Game, .. rest]) : 1,
    ["test", .. string[] rest] => Prepare(tests: true) ? Command.Dotnet(["test", "Match3.slnx", "-c", "Release", "--nologo", .. rest]) : 1,
    ["bench", .. string[] rest] => Prepare() ? VirtualScreen.Dotnet([Content.Tool("Bench"), .. rest]) : 1,
    ["content"] => Content.Build() ? 0 : 1,
    _ => throw new ArgumentException("play, test, bench or content"),
};

static bool Prepare(bool tests = false) => SystemPackages.InstallForWindow() && Content.Build(tests);

// A person plays, or nobody needs a picture. All else may run on a machine without a screen.
static bool IsWatched(string[] arguments) =>
    arguments.Contains("--headless") || !(arguments.Contains("--shot") || arguments.Contains("--script"));
