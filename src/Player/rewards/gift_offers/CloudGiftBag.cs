using System.Text.Json.Serialization;
using Game.Shop;

namespace Game.Rewards;

/// <summary>
/// An offer as the server describes it: what it holds, what it costs and whom it is for. A key that is left out
/// reads as zero, which for <see cref="PayCount"/> and <see cref="HeartCount"/> is a condition too.
/// </summary>
public sealed class CloudGiftBag
{
    public const int ByVideo = -1;

    /// <summary>0 to 99: its place among the counts of what was bought.</summary>
    public int Id { get; init; }

    /// <summary>The key of its title, or the title itself.</summary>
    public string GiftName { get; init => field = value ?? ""; } = "";

    /// <summary>What the analytics call it.</summary>
    public string GaKey { get; init => field = value ?? ""; } = "";

    /// <summary>Its goods, as tables write them.</summary>
    public string Content { get; init => field = value ?? ""; } = "";

    public bool Active { get; init; }

    /// <summary>It is for a listing in the store, and never comes by itself.</summary>
    public bool StoreGift { get; init; }

    /// <summary>Its place in the catalogue, or <see cref="ByVideo"/>.</summary>
    public int PayIndex { get; init; }

    public float OriginalPrice { get; init; }

    /// <summary>By video: the minutes between two of them.</summary>
    public float Price { get; init; }

    /// <summary>The discount, 0 to 1. By video: how many of them it takes.</summary>
    public float Sale { get; init; }

    /// <summary>Hours for which it stands.</summary>
    public int Duration { get; init; }

    /// <summary>Hours after those, in which no other offer takes its place.</summary>
    public int CD { get; init; }

    /// <summary>Chosen so many times and not bought, it is retired.</summary>
    public int PopMaxcount { get; init; }

    public GiftBagManager.PopPos PopPosition { get; init; }

    /// <summary>How often in one run it comes unasked.</summary>
    public int UIPopCount { get; init; }

    /// <summary>Like all ranges here, without its ends; an end of 0 or less is open.</summary>
    public int StageFrom { get; init; }

    public int StageTo { get; init; }

    public int GoldFrom { get; init; }

    public int GoldTo { get; init; }

    /// <summary>Dollars spent in all.</summary>
    public float PayFrom { get; init; }

    public float PayTo { get; init; }

    /// <summary>Negative: anybody. 0: who has never paid. Else: more purchases than this.</summary>
    public int PayCount { get; init; }

    /// <summary>More days than this since the last purchase.</summary>
    public int NoPayDay { get; init; }

    /// <summary>More stages than this since the last purchase.</summary>
    public int NoPaySpace { get; init; }

    /// <summary>At least so many stages lost in a row.</summary>
    public int FailCount { get; init; }

    /// <summary>At most so many hearts; negative for any number.</summary>
    public int HeartCount { get; init; }

    /// <summary>More days than this since a new stage was opened.</summary>
    public int StopDay { get; init; }

    /// <summary>At least so many days since the first login.</summary>
    public int RegDay { get; init; }

    /// <summary>1 for Sunday to 7 for Saturday.</summary>
    public int Week { get; init; }

    /// <summary>At least so many earlier starts of the game today.</summary>
    public int LoginCount { get; init; }

    /// <summary>Only from this day on, for <see cref="Duration"/> hours.</summary>
    public DateTime SpecialDate { get; init; }

    public string ImgUrl { get; init => field = value ?? ""; } = "";

    [JsonIgnore]
    public GameRewards Rewards { get; set; } = new();

    [JsonIgnore]
    public bool IsByVideo => PayIndex == ByVideo;

    [JsonIgnore]
    public int VideosNeeded => Math.Max((int)Sale, 1);

    /// <summary>How often it has come unasked in this run.</summary>
    [JsonIgnore]
    public int uiPopCount { get; set; }

    /// <summary>How often it has been chosen.</summary>
    [JsonIgnore]
    public int popCount { get; set; }

    /// <summary>When it was chosen, by the steady clock.</summary>
    [JsonIgnore]
    public DateTime activeTime { get; set; }

    /// <summary>When its last video ended, by the steady clock.</summary>
    [JsonIgnore]
    public DateTime watchAdsTime { get; set; }
}
