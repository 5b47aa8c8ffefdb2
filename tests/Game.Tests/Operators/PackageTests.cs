/*
 * Puts configuration packages into the cloud folder, logs in and reads the game's settings to see
 * which package was taken. PutPackage writes a package for exactly this client, and Changed makes
 * its tables out of the built-in ones, so that a price or a number tells which version is in
 * force. Tests log in again after adding packages or turning the cloud off, since what an earlier
 * login kept decides what the next one does. The last test follows listed pictures from download
 * to the renderer.
 */
using System.Text.RegularExpressions;
using Engine.Device;
using Engine.Drawing;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.OutOfReach;
using Game.Shop;

namespace Game.Tests.Operators;

public sealed class PackageTests : OperatedGame
{
    /// <summary>
    /// Read afresh at each use, so it follows whatever configuration is in force.
    /// </summary>
    private static int HammerPrice => CapsConfig.GetItemPrice(PurchasedItem.ItemInGame_Hammer);

    [Fact]
    public void APriceChangesAtOnceOtherNumbersAtTheNextStartAndBothStay()
    {
        int price = HammerPrice;
        int spin = CapsConfig.PetSpinNeedPoint;
        PutPackage(3, "", ("Items", ItemsWithHammerAt(price + 1)), ("GameConfig", Changed("GameConfig", @"PetSpinNeedPoint\s+\d+", "PetSpinNeedPoint 77")));
        Arrive();
        // One package, two moments: the price is already new while the spin points are still the
        // old ones, though the version reads 3.
        Assert.Equal((price + 1, spin, 3), (HammerPrice, CapsConfig.PetSpinNeedPoint, CloudConfig.Version));

        // Without a cloud, both numbers can only come from what the device kept.
        CloudOptions = CloudOptions.None;
        LogIn();
        Assert.Equal((price + 1, 77), (HammerPrice, CapsConfig.PetSpinNeedPoint));
        Assert.Empty(Faults);
    }

    [Fact]
    public void TheNewestForThisClientIsTakenAndOneForItsChannelHidesTheRest()
    {
        PutPackage(5, "", ("Items", ItemsWithHammerAt(5)));
        PutPackage(6, "", ("Items", ItemsWithHammerAt(6)));
        PutPackage(20, "IOS", ("Items", ItemsWithHammerAt(20)));
        PutCloudFile("Packages/old/Package.json", """{"ConfigVersion": "21", "ConfigGameMinVersion": 1, "ConfigGameMaxVersion": 2, "ChannelName": ""}""");
        Arrive();
        // 20 is for another channel, and 21 ends at client 2, far below 8500000. Of 5 and 6 the
        // newer wins.
        Assert.Equal(6, HammerPrice);

        PutPackage(4, "GooglePlay", ("Items", ItemsWithHammerAt(4)));
        PutPackage(9, "", ("Items", ItemsWithHammerAt(9)));
        LogIn();
        // Package 4 is for this channel and so hides 9, but it is older than the 6 already held.
        // Nothing changes, and the download still counts as finished.
        Assert.Equal((6, true), (HammerPrice, GlobalVars.DownloadConfigFinished));
    }

    [Fact]
    public void OneBrokenFileKeepsAllOfItsPackageOut()
    {
        (string Name, string Text)[] broken =
        [
            ("HardLevel", "3 gold:much"),
            ("GameConfig", "TotalStageCount 3"),
            ("StoreSetting", "1\t1"),
            ("Ftue", "{"),
            ("FTUE1", "what"),
            ("Level3", "no stage"),
            ("NetResource", "../save db 0 https://files.cloud.invalid/a"),
        ];
        // Read before any package comes, as one of the broken files tries to set this to 3.
        int stages = CapsConfig.TotalStageCount;
        PutPackage(1, "", ("Items", ItemsWithHammerAt(1)));
        Arrive();

        int version = 1;
        foreach ((string Name, string Text) file in broken)
        {
            // Each package also carries a good price of 2. If that price ever showed, a package
            // would have been taken in part.
            PutPackage(++version, "", ("Items", ItemsWithHammerAt(2)), file);
            // Empties the log, so that the single warning expected below belongs to this login.
            TakeLog();
            LogIn();
            Assert.Contains($"package {version}", Assert.Single(Dropped));
            Assert.Equal((1, 1, stages), (HammerPrice, CloudConfig.Version, CapsConfig.TotalStageCount));
            Assert.Equal(["Items"], CloudConfig.LocalMap.Keys);
        }
    }

    [Fact]
    public void ListedFilesAreKeptOnlyWithTheirDigestAndAPictureHasOnePage()
    {
        byte[] picture = PutPicture("sun.png");
        string digest = NetResourceManager.GetMD5(picture);
        PutCloudFile("Files/words.png", "words");
        // Only the last entry may stay. "wrong" has a digest of the right length with its
        // characters shifted, "words" has a true digest but is no picture, and "local" points to a
        // file on disk.
        PutPackage(2, "", ("NetResource", $"""
            // name ending digest address
            wrong png {digest[1..]}0 https://files.cloud.invalid/sun.png
            words png {NetResourceManager.GetMD5("words"u8.ToArray())} https://files.cloud.invalid/words.png
            local png {digest} file://{Path.Combine(CloudFolder, "Files", "sun.png")}
            sun png {digest} http://files.cloud.invalid/sun.png
            """));
        Arrive();
        string folder = Path.GetDirectoryName(NetResourceManager.Singleton.GetLocalPath("sun"))!;
        Assert.Equal(["sun.png"], Directory.GetFiles(folder).Select(Path.GetFileName));
        // The version of the resources stays at 0 while any listed file is missing.
        Assert.Equal((0, 3), (CloudConfig.ResourcesVersion, Dropped.Count()));

        // Nothing was put at this address. The version still reaches 3, because the file held from
        // before matches the digest.
        PutPackage(3, "", ("NetResource", $"sun png {digest} https://files.cloud.invalid/gone.png"));
        LogIn();
        Assert.Equal(3, CloudConfig.ResourcesVersion);

        Sprite sprite = Windows.Open<UIComeingSoon>().GetChildComponent<Sprite>("Thing");
        PlayUntil("UIComeingSoon");
        var renderer = new Renderer(Scene);
        var pages = new HashSet<IPage>();
        for (int loads = 0; loads < 100;)
        {
            // The callback raises loads, so remembering the old value lets the loop wait for
            // exactly this load.
            int before = loads;
            NetResourceManager.Singleton.LoadNetImage(sprite, "sun", () => loads++);
            PlayUntil(() => loads > before);
            renderer.Compose(1);
            // Gathered over all 100 loads, so a new page for each load would make the set grow.
            // The one page allowed is as wide as the picture, 4.
            pages.UnionWith(Scene.Services.Pages.Held.Select(number => Scene.Services.Pages[number]).Where(page => page.IsLoose));
        }

        Assert.Equal(4, Assert.Single(pages).Width);
    }

    /// <summary>
    /// The pattern skips four numbers after the item's name and replaces the fifth.
    /// </summary>
    private static string ItemsWithHammerAt(int price) => Changed("Items", @"(?<=ItemInGame_Hammer(\t\d+){4}\t)\d+", $"{price}");

    /// <summary>
    /// A pattern that matches nothing returns the table unchanged, so a test whose number does not
    /// move may have lost its column.
    /// </summary>
    private static string Changed(string table, string pattern, string replacement) => Regex.Replace(ConfigFiles.FindBuiltIn(table)!, pattern, replacement);

    private void PutPackage(int version, string channel, params (string Name, string Text)[] files)
    {
        PutCloudFile(
            $"Packages/{version}/Package.json",
            $$"""{"ConfigVersion": {{version}}, "ConfigGameMinVersion": {{Client}}, "ConfigGameMaxVersion": {{Client}}, "ChannelName": "{{channel}}"}""");
        Array.ForEach(files, file => PutCloudFile($"Packages/{version}/{file.Name}.txt", file.Text));
    }

    private byte[] PutPicture(string name)
    {
        string path = Path.Combine(CloudFolder, "Files", name);
        // Four bytes for each of the 4 by 4 pixels, 64 in all.
        new Snapshot(4, 4, new byte[4 * 4 * 4]).Save(path);
        return File.ReadAllBytes(path);
    }
}
