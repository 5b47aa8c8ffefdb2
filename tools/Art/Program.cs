using Art;

Places places = Places.Find();
var packages = new InstalledPackages(places);
packages.Install();
FontFiles.Copy(places, packages);
ArtBuild.Run(places, packages);
if (args is ["sheet", ..])
{
    ContactSheet.Write(places, args.ElementAtOrDefault(1) ?? "");
}
