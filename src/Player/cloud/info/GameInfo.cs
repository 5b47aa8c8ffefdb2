using System.Globalization;
using System.Text.Json.Nodes;
using Foundation;
using Game.Config;

namespace Game.Cloud;

/// <summary>The one record in which the operators speak to all players: flags and versions in its keys, the long lists in its body.</summary>
public sealed class GameInfo
{
    /// <summary>They are read in this order, up to the first that is no number.</summary>
    private static readonly (string Flag, Action<int>? Take)[] NumberFlags =
    [
        ("FriendPassStage", null),
        ("FriendCount", null),
        ("ADLevel", null),
        ("PurchaseRemoveAds", static cents => GameEnviroment.Instance.PurchaseRemoveAds = cents / 100f),
        ("PurchaseExtraHeart", static on => GameEnviroment.Instance.PurchaseExtraHeart = on == 1),
    ];

    private readonly CloudObject? _data;

    /// <summary>Says nothing: for the time before the record has come.</summary>
    public GameInfo()
    {
    }

    /// <summary>Its flags hold from now on.</summary>
    public GameInfo(CloudObject data)
    {
        _data = data;
        if (data.Get<string>("ServerExtend") is { } flags)
        {
            ServerFlag.LoadServerFlag(flags);
        }

        TakeNumberFlags();
        if (data.Get<string>("NewGameVersion") is { } versions)
        {
            Version = OperatorData.ListOf<GameVersion>(OperatorData.Parse("NewGameVersion", versions));
        }
    }

    public List<GameVersion> Version { get; } = [];

    public List<ActivityItem> Activities { get; private set; } = [];

    public List<NoticeItem> Notices { get; private set; } = [];

    public List<CloudRollBack> RollBacks { get; set; } = [];

    public List<CloudReward> RewardCodes { get; private set; } = [];

    /// <summary>The body has been read.</summary>
    public bool HasGetDataFromServer { get; set; }

    /// <summary>The record itself has come.</summary>
    internal bool IsFetched => _data is not null;

    /// <summary>Reads the lists anew. A body that has come but can't be read leaves them as they are.</summary>
    public void DownLoadBody(Action callback, Action? onError = null) => _data!.Body.DownLoadText((_, text, state) =>
    {
        if (!state.ResponseSuccess)
        {
            HasGetDataFromServer = false;
            onError?.Invoke();
            return;
        }

        JsonNode? body = null;
        Only<Workers>.Needed.RunAsync(() => body = OperatorData.Unpack(nameof(GameInfo), text), () =>
        {
            if (body is JsonObject lists)
            {
                Take(lists);
            }

            callback();
        });
    });

    /// <summary>The entry of the client's own channel hides that for all.</summary>
    public GameVersion? FindVersion(int client, string channel)
    {
        GameVersion? own = Version.Find(entry => entry.IsFor(client, channel));
        GameVersion? chosen = own ?? Version.Find(entry => entry.IsFor(client, ""));
        if (chosen is not null)
        {
            CloudLog.Log(own is null ? "[kiicloud] Get game base information." : "[kiicloud] Get game channel information.");
        }

        return chosen;
    }

    private static void TakeNumberFlags()
    {
        foreach ((string flag, Action<int>? take) in NumberFlags.Where(entry => ServerFlag.Instance.ContainsKey(entry.Flag)))
        {
            if (!int.TryParse(ServerFlag.Instance.GetStringFlag(flag), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value))
            {
                CloudLog.LogWarning("GameInfo 中有未配置的服务器项!");
                return;
            }

            take?.Invoke(value);
        }
    }

    private void Take(JsonObject body)
    {
        Activities = OperatorData.ListOf<ActivityItem>(body[nameof(Activities)]);
        Notices = OperatorData.ListOf<NoticeItem>(body[nameof(Notices)]);
        RollBacks = OperatorData.ListOf<CloudRollBack>(body[nameof(RollBacks)]);
        RewardCodes = OperatorData.ListOf<CloudReward>(body[nameof(RewardCodes)]);
        HasGetDataFromServer = true;
    }
}
