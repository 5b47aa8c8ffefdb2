using Run;

const string Game = "build/game/Desktop.dll";
Tool bench = new("Bench"), films = new("Films"), soak = new("Soak"), stages = new("Stages"), pack = new("Pack"), inputCheck = new("InputCheck"), sound = new("Sound");

// Started by launch and launch.cmd in the top folder, with the name of the command and what it was given.
try
{
    return args switch
    {
        ["play", .. string[] rest] when IsWatched(rest) => Prepare() ? Command.Dotnet([Game, .. Caller(), .. rest]) : 1,
        ["play", .. string[] rest] => Prepare() ? VirtualScreen.Dotnet([Game, .. Caller(), .. rest]) : 1,
        ["test", .. string[] rest] => Prepare(Tests.Compile, isStrict: true) ? Tests.Run(rest) : 1,
        ["bench", .. string[] rest] => Prepare() && bench.Compile() ? VirtualScreen.Dotnet([bench.Program, .. rest]) : 1,
        ["films", .. string[] rest] => Prepare() && films.Compile() ? VirtualScreen.Dotnet([films.Program, .. rest]) : 1,
        ["sounds", .. string[] rest] => Prepare() ? Command.Dotnet([sound.Program, "measure", .. rest]) : 1,
        ["soak", "view" or "purchases" or "journey" or "people" or "game", ..] when !Prepare() => 1,
        ["soak", .. string[] rest] when rest.Contains("--pictures") => soak.Compile() ? VirtualScreen.Dotnet([soak.Program, .. rest]) : 1,
        ["soak", .. string[] rest] => soak.Compile() ? Command.Dotnet([soak.Program, .. rest]) : 1,
        ["stages", "sheet", .. string[] rest] => Prepare() && stages.Compile() ? VirtualScreen.Dotnet([stages.Program, "sheet", .. rest]) : 1,
        ["stages", .. string[] rest] => stages.Compile() ? Command.Dotnet([stages.Program, .. rest]) : 1,
        ["pack", "try"] => pack.Compile() ? VirtualScreen.DotnetApart(pack.Program, "try") : 1,
        ["pack", "wine"] => SystemPackages.InstallProgram("wine", "wine", "wine64") && pack.Compile() ? VirtualScreen.DotnetApart(pack.Program, "wine") : 1,
        ["pack", .. string[] rest] => Prepare(isStrict: true) && pack.Compile() ? Command.Dotnet([pack.Program, .. rest]) : 1,
        ["input-check"] => InstallForInputCheck() && inputCheck.Compile() ? VirtualScreen.DotnetApart(inputCheck.Program) : 1,
        ["content"] => Prepare() ? 0 : 1,
        ["is-current"] => OwnStamp().IsCurrent ? 0 : 1,
        ["mark-current"] => MarkCurrent(),
        _ => ListCommands(),
    };
}
catch (IOException failure)
{
    Trouble.Tell([failure.ToString()]);
    return 1;
}

static bool CompileGame() => Compiler.Compile("tools/Playable/Playable.csproj", [Game, .. Content.Programs], extraSteps: 1);

// Whatever is compiled, all that makes the content is among it.
static bool Prepare(Func<bool>? compile = null, bool isStrict = false)
{
    using var packages = new Packages();
    bool isReady = SystemPackages.InstallForWindow()
        && packages.Begin()
        && (compile ?? CompileGame)()
        && packages.Finish()
        && Content.Build(isStrict);
    if (isReady)
    {
        Step.TellTime();
    }

    return isReady;
}

static bool InstallForInputCheck() => SystemPackages.InstallForWindow() && SystemPackages.InstallProgram("xdotool", "xdotool") && SystemPackages.InstallProgram("openbox", "openbox") && SystemPackages.InstallProgram("xrandr", "x11-xserver-utils");

// A person plays, or nobody needs a picture. All else may run on a machine without a screen.
static bool IsWatched(string[] arguments) =>
    arguments.Contains("--headless") || !(arguments.Contains("--shot") || arguments.Contains("--script"));

// The files that a player names lie where they stand.
static string[] Caller() => Environment.GetEnvironmentVariable("CALLED_FROM") is { Length: > 0 } folder ? ["--from", folder] : [];

static Stamp OwnStamp() => new("build/launcher/sources", new Tool("Run").FindSources());

static int MarkCurrent()
{
    OwnStamp().Write();
    return 0;
}

static int ListCommands()
{
    Console.Error.WriteLine("There are play, test, bench, films, sounds, soak, stages, pack, input-check and content.");
    return 1;
}
