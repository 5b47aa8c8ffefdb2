/*
 * Recognises a challenge window by the first marker node found in it and hands it to the branch
 * that writes invented results there. The branches go through static methods of the real windows,
 * such as UIChallengeReward.Write, so a change to those or to their node names reaches here too.
 * OnStart runs Fill with Rows and Rank, then adds pets and countdowns if the window has a
 * PetPanel, so both properties must be set before it.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Rewards;
using Game.Social;

namespace Game.Modes;

/// <summary>For the gallery: fills whichever window of the challenge it stands on with a made-up room.</summary>
public sealed class ChallengeSample : Component
{
    private const int Players = 87;

    public int Rows { get; set; } = RankManager.ListedRanks;

    /// <summary>The player's; 0 without a result.</summary>
    public int Rank { get; set; }

    public override TickPhase Phase => TickPhase.Behaviour;

    public static void Fill(Node window, int rows, int rank)
    {
        // The first match wins, so the order matters for a window with several of these nodes.
        if (window.Find("WeekRankCount") is not null)
        {
            ShowWeek(window, rows, rank);
        }
        else if (window.Find("RankHead") is { } own)
        {
            ShowRooms(window, own, rows);
        }
        else if (window.Find("rule") is not null)
        {
            // Zero rows shows the rules and more than zero the rewards, but the brackets are
            // written either way.
            UIChallengeRuleAndReward.Turn(window, toRewards: rows > 0);
            UIChallengeRuleAndReward.WriteBrackets(window, Players, rank);
        }
        else if (window.Find("RewardType") is not null)
        {
            UIChallengeNotice.RefreshRankReward(window);
            UIChallengeNotice.SetReward(window, isFirstPass: rank == 0);
        }
        else
        {
            ShowRoom(window, rows, rank);
        }
    }

    /// <summary>
    /// Each id must exist in the pet data: Find returns null for an unknown one, and the ! only
    /// quiets the compiler.
    /// </summary>
    internal static PetObj[] Team(params PetEnum[] ids) => [.. ids.Select(id => new PetObj(PetData.Load().Find(pet => pet.id == id)!))];

    protected override void OnStart()
    {
        Fill(Node, Rows, Rank);
        if (Node.Find("PetPanel") is { } chooser)
        {
            Node.Find<Countdown>("Time")!.Show(new TimeSpan(7, 42, 15));
            Node.Find("WatchVideoCountDown")!.GetBelow<Countdown>()!.Show(TimeSpan.FromMinutes(28));
            ShowPets(chooser);
        }
    }

    private static void ShowRoom(Node window, int rows, int rank)
    {
        // RankAt goes by the player's rank as well as the index, so the board extends ShownBehind
        // places past that rank even when rows is small.
        RankEntry[] all = SamplePlayers.Board(Math.Max(rows, rank + RankManager.ShownBehind), rank);
        RankEntry[] listed = [.. Enumerable.Range(0, rows).Select(index => all[RoomRanks.RankAt(index, rank) - 1])];
        // Integer division lowers the stage in steps: ranks 1 and 2 have all stages, 3 to 9 one
        // fewer, 10 to 16 two fewer.
        RoomRanks.Display(window.Find<RankTable>("ClipPanel")!, listed, [.. listed.Select(entry => ChallengeManager.Stages - ((entry.Rank + 4) / 7))]);
        // A short list is taken for the whole room, so 5 rows mean 5 players.
        int players = rows < RankManager.ListedRanks ? rows : Players;
        if (window.Find<Label>("Notice") is { } notice)
        {
            RoomRanks.NameRoom(window.Find<Label>("SectionLabel")!, 1);
            window.Find<Label>("UserCount")!.Write($"{players}");
            UIChallengeList.WriteNotice(notice, rank > 0 ? 1 : -1, rank, players);
        }
        else
        {
            window.Find<Label>("TimeTxt")!.SetKey("UIChallengeDay", "2026.05.01");
            RankReward reward = ChallengeManager.GetChallengeReward(players, rank);
            UIChallengeReward.Write(window, rank, players, reward.Gold, reward.Reputation);
        }
    }

    private static void ShowWeek(Node window, int rows, int rank)
    {
        // Scores fall by 6 a rank, 634 then 628, which keeps them in the order of the ranks.
        RankEntry[] entries = [.. SamplePlayers.Board(rows, rank).Select(entry => entry with { Score = 640 - (entry.Rank * 6) })];
        window.Find<RankTable>("ClipPanel")!.Show(entries, (row, index) => row.Find("GoodJobBtn")!.Active = !entries[index].IsOwn);
        window.Find<Label>("WeekRankCount")!.SetKey("WeekRankCount", rows);
        window.Find<Label>("TimeTxt")!.SetKey("ChallengeWeek", 2026, 18);
    }

    private static void ShowRooms(Node window, Node own, int rows)
    {
        CloudChallenge[] best = [.. SamplePlayers.Board(3, 0).Select(entry => new CloudChallenge { ChallengeName = entry.Name, HeadUrl = entry.Head })];
        new RoomRow(own, join: null).RefreshMyItem(1, best);
        new RowList<RoomRow>(window.GetBelow<ScrollList>()!, node => new RoomRow(node, join: null)).Show([.. Enumerable.Range(0, rows)], (row, index) =>
        {
            // Ids start at 2 because the own row above took 1. The position runs 700, 420, 140,
            // then below zero from the fourth row.
            row.RefreshItem(new CloudRoom { RoomId = index + 2, Area = index % 3, EmptyPosition = 700 - (index * 280) });
            // The slice gives three names, then two, then one, and starts over.
            row.RefreshMyItem(index + 2, best[(index % 3)..]);
        });
    }

    /// <summary>A ranked player has a seat of each kind: taken, empty and for sale.</summary>
    private void ShowPets(Node chooser)
    {
        PetObj[] pets = Team([.. PetData.Load().Where(pet => pet.canUseInChallenge).Select(pet => pet.id)]);
        // At Rank 0 the loop never runs, and the seats stay as the window left them.
        for (int slot = 0; slot < PetManager.SlotCount && Rank > 0; slot++)
        {
            PetSlots.Show(Node.Find($"Pet{slot + 1}Btn")!, isOwned: slot < 2, isForSale: slot == 2, slot == 0 ? pets[0] : null);
        }

        if (chooser.Active)
        {
            var cards = new ChooserCards(chooser);
            cards.Show(pets, (card, pet) => card.Get<Button>()!.OnClick = () => Choose(pet));
            Choose(pets[0]);

            // The skill text comes from the pet's data and level, without asking PetManager.
            void Choose(PetObj pet) => cards.Choose(pet.Id, Scene.Services.Texts.Format(pet.petData.SkillKey, PetSkills.Figure(pet.petData, pet.level)));
        }
    }
}
