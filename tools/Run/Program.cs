using Run;

// Run by ./play, ./test and ./bench from the top folder, with what they were given.
return args switch
{
    ["play", .. string[] rest] when rest.Contains("--shot") || rest.Contains("--script") => SystemPackages.Install() && Content.Build() ? VirtualScreen.Dotnet([Content.Program("src", "Desktop"), .. rest]) : 1,
    ["play", .. string[] rest] => SystemPackages.Install() && Content.Build() ? Command.Dotnet([Content.Program("src", "Desktop"), .. rest]) : 1,
    ["test", .. string[] rest] => SystemPackages.Install() && Content.Build() ? Command.Dotnet(["test", "Match3.slnx", "-c", "Release", "--nologo", .. rest]) : 1,
    ["bench", .. string[] rest] => SystemPackages.Install() && Content.Build() ? VirtualScreen.Dotnet([Content.Program("tools", "Bench"), .. rest]) : 1,
    ["content"] => Content.Build() ? 0 : 1,
    _ => throw new ArgumentException("play, test, bench or content"),
};
