using Art;

Places places = Places.Find();
var packages = new InstalledPackages(places);
packages.Install();
FontFiles.Copy(places, packages);
