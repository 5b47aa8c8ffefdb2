using System.Text.Json.Serialization;

namespace Game.Cloud;

/// <summary>One player's best result on the board of a stage. The save holds its properties in this order.</summary>
public sealed class CloudLevelData : IBoardEntry
{
    public const int MostPoints = 1_000_000;

    private const int MostStars = 3;

    private readonly CloudObject? _gamedata;

    /// <summary>One out of the save.</summary>
    public CloudLevelData()
    {
    }

    public CloudLevelData(CloudObject gamedata)
    {
        _gamedata = gamedata;
        Head = gamedata.Text("Head");
        Star = gamedata.Number("StarNum");
        Score = gamedata.Number("Score");
        UserId = gamedata.Text("UserId");
        DisplayName = gamedata.Text("DisplayName");
        NumberId = gamedata["NumberId"].Or(0L);
        Level = gamedata.Number("Level");
        Tag = gamedata.Text("Tag");

        // So the next result takes its place.
        if (!IsPossible)
        {
            Star = 0;
            Score = 0;
        }
    }

    public string Head { get; set => field = value ?? ""; } = "";

    public int Star { get; set; }

    /// <summary>What it ranks by: the stars times <see cref="CloudStore.ChallengeLevelScore"/>, and the points.</summary>
    public int Score { get; set; }

    public string UserId { get; set => field = value ?? ""; } = "";

    public string DisplayName { get; set => field = value ?? ""; } = "";

    public long NumberId { get; set; }

    public int Level { get; set; }

    public string Tag { get; set => field = value ?? ""; } = "";

    /// <summary>A stage can give it. Anybody can write anything on a board.</summary>
    [JsonIgnore]
    public bool IsPossible => Star is >= 0 and <= MostStars && Score - CloudStore.RankingValue(Star, 0) is > 0 and <= MostPoints;

    /// <summary>It was fetched in this run, and so can be saved.</summary>
    public bool IsServerData() => _gamedata is not null;

    internal void Save(Action<bool> end)
    {
        CloudObject data = _gamedata ?? throw new InvalidOperationException("An entry out of the save can't be uploaded");
        data["Score"] = Score;
        data["StarNum"] = Star;
        data["Head"] = Head;
        data["DisplayName"] = DisplayName;
        data["UserId"] = UserId;
        data["NumberId"] = NumberId;
        data["Level"] = Level;
        data["Tag"] = Tag;
        data.Save((_, state) =>
        {
            if (state.ResponseSuccess)
            {
                CloudLog.Log("[kiicloud] upload level data success!");
            }

            end(state.ResponseSuccess);
        });
    }
}
