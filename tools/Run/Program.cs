using Run;

// Run by ./play and ./test from the top folder, with what they were given.
return args switch
{
    ["play", .. string[] rest] => SystemPackages.Install() && Content.Build() ? Command.Dotnet([Content.Program("src", "Desktop"), .. rest]) : 1,
    ["test", .. string[] rest] => SystemPackages.Install() && Content.Build() ? Command.Dotnet(["test", "Match3.slnx", "-c", "Release", "--nologo", .. rest]) : 1,
    ["content"] => Content.Build() ? 0 : 1,
    _ => throw new ArgumentException("play, test or content"),
};
