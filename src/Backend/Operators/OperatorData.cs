/*
 * Loads the operators' files in the constructor and keeps the results for as long as the object
 * lives, so a changed file shows only in a new one. The Read methods turn JSON and text into
 * OperatorObjects and rooms. Only Offers does work later, since its version depends on the facts
 * passed in.
 */
using Foundation;

namespace Backend;

/// <summary>What the operators publish, read once a start. Entries are handed on as they stand: it is for the client to judge them.</summary>
internal sealed class OperatorData
{
    private const string PackageKeys = "Package.json";

    /// <summary>
    /// Each name is both the file to read, without .json, and the key under which its list is
    /// handed on.
    /// </summary>
    private static readonly string[] Lists = ["Activities", "Notices", "RollBacks", "RewardCodes"];

    private readonly string? _offers;

    public OperatorData(OperatorFiles files)
    {
        // Must come first: ReadGameInformation, ReadPackage and ReadRooms all read through this
        // property.
        Files = files;
        GameInformation = ReadGameInformation();
        Packages = [.. files.List("Packages").Select(ReadPackage).OfType<OperatorObject>()];
        Rooms = ReadRooms();
        PlayerNames = [.. Lines(files.ReadText("Players.txt")).SelectMany(line => line.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))];
        _offers = files.ReadTable("NewGiftBag");
    }

    public OperatorFiles Files { get; }

    public OperatorObject GameInformation { get; }

    public OperatorObject[] Packages { get; }

    public Room[] Rooms { get; }

    public string[] PlayerNames { get; }

    public Room? FindRoom(long id) => Array.Find(Rooms, room => room.RoomId == id);

    /// <summary>The version rises with each change of the text; clients then drop the offers that they have running.</summary>
    public OperatorObject[] Offers(Facts facts)
    {
        const string Version = "version of the offers";
        if (_offers is null)
        {
            return [];
        }

        // Only a digest is compared, not the text. An unchanged digest gives the current version
        // again, so clients keep their running offers.
        long version = facts.Change("offers", Secrets.Digest(_offers)) ? facts.Next(Version) : facts.Current(Version);
        return [new OperatorObject(new JsonObject { ["Content"] = _offers, ["Version"] = version })];
    }

    /// <summary>
    /// Cuts each line at its first //, so a value can't contain one: "a, b // c" gives "a, b".
    /// Trimming also removes the carriage return of Windows line ends.
    /// </summary>
    private static IEnumerable<string> Lines(string? text) =>
        (text ?? "").Split('\n').Select(line => line.Split("//")[0].Trim()).Where(line => line != "");

    private JsonArray ReadList(string name) => Files.ReadJson<JsonArray>(name + ".json") ?? [];

    private OperatorObject ReadGameInformation() => new(
        new JsonObject
        {
            ["ServerExtend"] = string.Join('|', Lines(Files.ReadTable("ServerExtend"))),
            ["NewGameVersion"] = ReadList("Versions").ToJsonString(),
        },
        new JsonObject(Lists.Select(name => KeyValuePair.Create(name, (JsonNode?)ReadList(name)))));

    /// <summary>
    /// A folder without readable keys gives null, which the constructor filters out.
    /// </summary>
    private OperatorObject? ReadPackage(string folder)
    {
        if (Files.ReadJson<JsonObject>(Path.Combine(folder, PackageKeys)) is not { } keys)
        {
            return null;
        }

        // The key file is no table itself. Each table repeats the package's version, or 0 if the
        // keys name none.
        IEnumerable<JsonObject> tables = Files.List(folder).Where(file => Path.GetFileName(file) != PackageKeys).Select(file => new JsonObject
        {
            ["ConfigVersion"] = keys.Whole("ConfigVersion") ?? 0,
            ["FileName"] = Path.GetFileNameWithoutExtension(file),
            ["Content"] = Files.ReadText(file),
        });
        return new OperatorObject(keys, new JsonObject { ["ConfigFiles"] = new JsonArray([.. tables]) });
    }

    private Room[] ReadRooms()
    {
        JsonArray entries = ReadList("Rooms");
        // Of entries with the same number the first one stays. Five entries, one unreadable and
        // one repeated, leave three rooms and a warning that counts two.
        Room[] rooms = [.. entries.Select(Room.Read).OfType<Room>().DistinctBy(room => room.RoomId)];
        if (rooms.Length < entries.Count)
        {
            Log.Warning("Rooms without places or a number of their own are left out", ("count", entries.Count - rooms.Length));
        }

        return rooms;
    }
}
