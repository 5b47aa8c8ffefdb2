using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Social;

namespace Game.Modes;

/// <summary>For the gallery: fills whichever window of the challenge it stands on with a made-up room.</summary>
public sealed class ChallengeSample : Component
{
    private const int Players = 87;

    public int Rows { get; set; } = RankManager.ListedRanks;

    /// <summary>The player's; 0 without a result.</summary>
    public int Rank { get; set; }

    protected override void OnCreate()
    {
        if (Node.Find("WeekRankCount") is not null)
        {
            ShowWeek();
        }
        else if (Node.Find("RankHead") is { } own)
        {
            ShowRooms(own);
        }
        else if (Node.Find("rule") is not null)
        {
            UIChallengeRuleAndReward.Turn(Node, toRewards: Rows > 0);
            UIChallengeRuleAndReward.WriteBrackets(Node, Players, Rank);
        }
        else if (Node.Find("RewardType") is not null)
        {
            UIChallengeNotice.Write(Node, [100, 80, 65], hasPassed: Rank > 0, gold: Rank > 0 ? 50 : 125);
        }
        else
        {
            ShowRoom();
        }
    }

    private void ShowRoom()
    {
        RankEntry[] all = SamplePlayers.Board(Math.Max(Rows, Rank + RoomRanks.ShownBehind), Rank);
        RankEntry[] listed = [.. Enumerable.Range(0, Rows).Select(index => all[RoomRanks.RankAt(index, Rank) - 1])];
        RoomRanks.Display(Node.Find<RankTable>("ClipPanel")!, listed, [.. listed.Select(entry => ChallengeManager.Stages - ((entry.Rank + 4) / 7))]);
        if (Node.Find<Label>("Notice") is { } notice)
        {
            RoomRanks.NameRoom(Node.Find<Label>("SectionLabel")!, 1);
            Node.Find<Label>("UserCount")!.Write($"{(Rows < RankManager.ListedRanks ? Rows : Players)}");
            UIChallengeList.WriteNotice(notice, Rank > 0 ? 1 : -1, Rank, Players);
        }
        else
        {
            Node.Find<Label>("TimeTxt")!.SetKey("UIChallengeDay", "2026.05.01");
            UIChallengeReward.Write(Node, Rank, Players, gold: 80 / Rank, reputation: 100 / Rank);
        }
    }

    private void ShowWeek()
    {
        RankEntry[] entries = [.. SamplePlayers.Board(Rows, Rank).Select(entry => entry with { Score = 640 - (entry.Rank * 6) })];
        Node.Find<RankTable>("ClipPanel")!.Show(entries, (row, index) => row.Find("GoodJobBtn")!.Active = !entries[index].IsOwn);
        Node.Find<Label>("WeekRankCount")!.SetKey("WeekRankCount", Rows);
        Node.Find<Label>("TimeTxt")!.SetKey("ChallengeWeek", 2026, 18);
    }

    private void ShowRooms(Node own)
    {
        CloudChallenge[] best = [.. SamplePlayers.Board(3, 0).Select(entry => new CloudChallenge { ChallengeName = entry.Name, HeadUrl = entry.Head })];
        new RoomRow(own, join: null).Show(1, best);
        new RowList<RoomRow>(Node.GetBelow<ScrollList>()!, node => new RoomRow(node, join: null)).Show([.. Enumerable.Range(0, Rows)], (row, index) =>
        {
            row.Show(new CloudRoom { RoomId = index + 2, Area = index % 3, EmptyPosition = 700 - (index * 280) });
            row.Show(index + 2, best[(index % 3)..]);
        });
    }
}
