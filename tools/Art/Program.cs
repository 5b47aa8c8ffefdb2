using Art;

var packages = new InstalledPackages();
packages.Install();
FontFiles.Copy(packages);
bool complete = ArtBuild.Run(packages);
if (args is ["sheet", ..])
{
    ContactSheet.Write(args.ElementAtOrDefault(1) ?? "");
}

return complete ? 0 : 1;
