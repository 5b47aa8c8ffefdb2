namespace Tools.Pack;

/// <summary>Lays out each platform's folder as the player will see it, and makes an archive of it.</summary>
internal static class Packer
{
    private const string Work = "build/pack/work";
    private const long Megabyte = 1_000_000;

    /// <summary>Above the first a download is a burden, and above the second there is none.</summary>
    private const long Heavy = 150 * Megabyte, Largest = 200 * Megabyte;

    public static void Pack(Platform[] platforms)
    {
        Console.WriteLine("Packing pictures and sounds …");
        using var icon = new AppIcon();
        string data = Folders.Empty($"{Work}/data");
        GameData.Write(data, icon);
        string windowsIcon = Path.GetFullPath($"{Work}/icon.ico");
        icon.WriteForWindows(windowsIcon);
        var standard = StandardLicences.Install($"{Work}/licences");
        foreach (Platform platform in platforms)
        {
            Console.WriteLine($"Compiling for {platform.Name} …");
            File.Delete(platform.Archive);
            var program = GameProgram.Publish(platform, Work, windowsIcon);
            string folder = Folders.Empty($"{Work}/{Product.Name}");
            program.CopyTo(folder);
            Folders.Copy(data, Path.Combine(folder, platform.Data));
            foreach ((string file, string place) in platform.Texts)
            {
                File.WriteAllText(Folders.Place(folder, place), Product.Fill(file));
            }

            if (platform == Platform.MacOS)
            {
                icon.WriteForMacOS(Path.Combine(folder, platform.Data, "icon.icns"));
            }

            foreach (Package package in program.Packages().Concat(Package.OfContent()))
            {
                File.WriteAllText(Folders.Place(folder, "Licences", package.FileName), package.Notice(standard));
            }

            File.WriteAllText(Folders.Place(folder, "Licences", InsideRaylib.FileName), InsideRaylib.Notice(standard));
            Archive.Write(platform, folder);
            Weigh(platform.Archive);
            Directory.Delete(folder, recursive: true);
        }

        Directory.Delete(data, recursive: true);
    }

    private static void Weigh(string archive)
    {
        long size = new FileInfo(archive).Length;
        Console.WriteLine($"{archive}  {size / (double)Megabyte:0.0} MB");
        if (size > Largest)
        {
            throw new PackException($"That is more than {Largest / Megabyte} MB.");
        }

        if (size > Heavy)
        {
            Console.Error.WriteLine($"That is more than {Heavy / Megabyte} MB, which is a lot to download. Above {Largest / Megabyte} MB packing fails.");
        }
    }
}
