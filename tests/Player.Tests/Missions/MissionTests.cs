/*
 * Checks the mission chain: how each type counts, when a mission is complete, and which missions
 * are passed over without a cloud. UseTable replaces the chain with short rows of id, type and
 * values, then the tests report deeds through the Invoke methods or change User and read the id
 * and count from Chain. CurMission and CurMissionProgress in User act as the account's view, which
 * ChangeMission takes over. Tests without UseTable check the chain that MissionTable reads.
 */
using Game.App;
using Game.Board;
using Game.Cloud;
using Game.Events;
using Game.Rewards;
using Game.Shop;
using static Game.Events.MissionManager;

namespace Player.Tests.Missions;

public sealed class MissionTests : MissionsTest
{
    private const PurchasedItem Hammer = PurchasedItem.ItemInGame_Hammer;

    /// <summary>
    /// Some types count reported deeds, others measure the player's state. Using two different
    /// items gives 1 when the row names item 5 and 2 when it names none; challenge results 1, 3 and
    /// 2 leave the best, 3; riddle progress 3, 3 and 1 adds up to 7.
    /// </summary>
    [Fact]
    public void EachTypeMovesByItsHookOrMeasure()
    {
        StartAfter(finished: 5);
        // Both items must be in stock, as the item missions count what is spent from the ledger.
        Ledger.Grant(Bundle("item:4-9,item:5-9"), "Test");
        (string Row, Action Deed, int Progress, int Target)[] cases =
        [
            ("2 3,4", () => User.StageStars[3] = 2, 2, 3),
            ("3 9", () => User.FinishedStageCount = 7, 7, 9),
            ("4 5,5", UseHammerAndPinwheel, 1, 5),
            ("4 5", UseHammerAndPinwheel, 2, 5),
            ("5 3", () => Chain.InvokeMissionCumulative(MissionCase.Challenge, 1), 1, 3),
            ("6 4", () => Array.ForEach([1, 3, 2], won => Chain.InvokeMissionOnce(MissionCase.FinishChallengeStage, won)), 3, 4),
            ("7 30", () => User.StageStars.Set([12]), 12, 30),
            ("8 3,4", () => PetManager.Instance!.LoadServerPets("4,2,"), 2, 3),
            ("9 2", () => PetManager.Instance!.LoadServerPets("2,3,"), 1, 1),
            ("10 3,2", () => Array.ForEach([2, 7], pet => Chain.InvokeMissionCumulative(MissionCase.UsePetSkill, 1, pet)), 1, 3),
            ("11 2", () => CloudGameUser.Current.Friends.Add(new()), 1, 2),
            ("12 2", () => User.RiddleProgress.Set([3, 2]), 2, 3),
            ("13 4,2", () => User.RiddleRewardProgress.Set([3, 1, 2]), 2, 4),
            ("14 9", () => User.RiddleProgress.Set([3, 3, 1]), 7, 9),
        ];
        // The position in the array becomes the mission's id, which the loop below relies on when
        // it sets CurMission.
        UseTable("Mission", [.. cases.Select((entry, id) => $"{id} {entry.Row}")]);
        foreach ((int id, (string row, Action deed, int progress, int target)) in cases.Index())
        {
            // Past the rule that skips what is closed.
            User.CurMission = id;
            // Cleared so that no count of the previous case remains in the next.
            User.CurMissionProgress = 0;
            deed();
            // The row is compared with itself so that a failure names its case.
            Assert.Equal((row, progress, target), (row, Chain.GetCurMissionProgress(), Chain.GetCurMissionTargetProgress()));
        }

        static void UseHammerAndPinwheel() => Array.ForEach([Hammer, PurchasedItem.ItemInGame_Resort], item => Ledger.Spend(RewardValue.Item(item), "Test"));
    }

    [Fact]
    public void OnlyTheBestTryOfItsStageAndOnlyItsColourCounts()
    {
        StartAfter(finished: 5);
        UseTable("Mission", "0 0 500,6,5");
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        // Red on stage 6 counts. After 3, the green blocks, those on stage 5 and a weaker try of 2
        // leave the count at 3; a try of 7 then replaces it and is not added to it.
        foreach ((int stage, TBlockColor color, int eaten, int progress) in ((int, TBlockColor, int, int)[])
            [(6, TBlockColor.Red, 3, 3), (6, TBlockColor.Green, 9, 3), (5, TBlockColor.Red, 9, 3), (6, TBlockColor.Red, 2, 3), (6, TBlockColor.Red, 7, 7)])
        {
            GlobalVars.CurStageNum = stage;
            // Begins a new try; without it the eaten blocks of earlier rounds would mix with this
            // one.
            Chain.ClearStageRecord();
            ArchivementManager.AddEatBlock(color, eaten);
            Assert.Equal(progress, Chain.GetCurMissionProgress());
        }
    }

    [Fact]
    public void APetsSkillIsAskedForOnlyOnceAPetCanBeTakenAlong()
    {
        List<MissionData> chain = MissionTable.Read();
        int first = chain.FindIndex(mission => mission.Type == MissionCase.UsePetSkill);
        // Finishes just as many stages as the missions before the first pet mission demand, the
        // earliest point at which a player can meet it.
        StartAfter(finished: chain.Take(first).Where(mission => mission.Type == MissionCase.FinishStage).Max(mission => mission.Target));
        Assert.Contains((PetEnum)chain[first].Pet!, PetManager.Instance!.PetsUsedInChallenge);
    }

    [Fact]
    public void WhoOwnsNothingIsGivenWhatTheNextMissionUsesUp()
    {
        StartAfter(finished: 60);
        List<MissionData> chain = MissionTable.Read();
        // Pairs each mission with the one before it, whose rewards must cover what the later one
        // uses up. The first mission has no predecessor and is not checked.
        foreach ((MissionData before, MissionData mission) in chain.Zip(chain.Skip(1)))
        {
            (int needed, Predicate<RewardValue> helps) = mission.Type switch
            {
                MissionCase.UseItem => (mission.Target, entry => entry.Type == GameRewardType.Item && (int)entry.ItemId == mission.Value1),
                MissionCase.UpgragePet => (PointsFor(mission), entry => entry.Type == GameRewardType.PetPoint),
                _ => (0, (Predicate<RewardValue>)(_ => false)),
            };
            Assert.True(before.Rewards.Items.FindAll(helps).Sum(entry => entry.Value) >= needed, $"Mission {mission.ID} needs {needed}.");
        }

        // Adds up the points from level 1 to the target level: target 3 needs the first two
        // entries of exps.
        static int PointsFor(MissionData mission) => PetManager.Instance!.GetPetData((PetEnum)mission.Pet!)!.exps.Take(mission.Target - 1).Sum();
    }

    [Fact]
    public void AJumpTakesNeitherCountNorEndAlong()
    {
        StartAfter(finished: 5);
        UseTable("Mission", "0 1 10,1", "1 1 5,2", "2 1 50,3");
        // The target is 10: the count goes 6, 12, 18, and only the call that crosses the target
        // answers true.
        Assert.Equal([false, true, false], ((int[])[6, 6, 6]).Select(count => Chain.InvokeMissionCumulative(MissionCase.CollectColors, count, 1)));

        // Neither the surplus nor the completed state moves on to mission 1, which starts at 0 and
        // needs its own five.
        Chain.ChangeMission(1);
        Assert.Equal(0, Chain.GetCurMissionProgress());
        Assert.True(Chain.InvokeMissionCumulative(MissionCase.CollectColors, 5, 2));

        User.CurMission = 2;
        // The 40 set here is kept by ChangeMission, so ten more reach the target of 50.
        User.CurMissionProgress = 40;
        Chain.ChangeMission(User.CurMission);
        Assert.False(Chain.IsComplete);
        Assert.True(Chain.InvokeMissionCumulative(MissionCase.CollectColors, 10, 3));

        // The table ends at id 2, so no mission is left.
        Chain.ChangeMission(3);
        Assert.False(Chain.MissionAvailable());
    }

    [Fact]
    public void AStartWithoutACloudTakesNeitherAMissionNorAnythingCountedForOne()
    {
        const int Run = (int)MissionCase.Challenge;
        const int Collect = (int)MissionCase.CollectColors;
        StartAfter(finished: 5);
        // Missions 0 and 3 need challenges and mission 2 needs a friend, so an offline start
        // passes over them while they are unfinished. Missions 1, 4 and 5 can be done alone.
        UseTable("Mission", $"0 {Run} 2", $"1 {Collect} 5,1", "2 11 1", $"3 {Run} 1", $"4 {Collect} 5,1", "5 3 9");

        Come(online: true);
        Chain.InvokeMissionCumulative(MissionCase.Challenge, 1);
        AssertAt(0, count: 1);
        // Mission 0 is passed over but not lost: its count of 1 is back at the next online start,
        // just as the 4 counted for mission 1 survives in between.
        Come(online: false);
        AssertAt(1, count: 0);
        Chain.InvokeMissionCumulative(MissionCase.CollectColors, 4, 1);
        Come(online: false);
        AssertAt(1, count: 4);
        Come(online: true);
        AssertAt(0, count: 1);
        Chain.InvokeMissionCumulative(MissionCase.Challenge, 1);

        Come(online: false);
        // Mission 0 was completed online, so its reward can still be taken offline; the chain then
        // goes on at mission 1 with its 4.
        Assert.NotNull(Chain.GetMissionRewards(isDouble: false));
        AssertAt(1, count: 4);
        Chain.InvokeMissionCumulative(MissionCase.CollectColors, 1, 1);

        Come(online: true);
        Assert.NotNull(Chain.GetMissionRewards(isDouble: false));
        CloudGameUser.Current.Friends.Add(new());
        // The friend completes mission 2, and this is reported at the first login only.
        Assert.Equal([true, false], ((int[])[1, 2]).Select(_ => LogIn()));
        Come(online: false);
        // Already complete, mission 2 is not passed over offline. Its reward leads past the open
        // mission 3 to mission 4.
        AssertAt(2, count: 1);
        Assert.NotNull(Chain.GetMissionRewards(isDouble: false));

        AssertAt(4, count: 0);
        Chain.InvokeMissionCumulative(MissionCase.CollectColors, 5, 1);
        Assert.NotNull(Chain.GetMissionRewards(isDouble: false));
        Come(online: true);
        // Mission 4 has been paid, so the chain does not go back to mission 3. Mission 5 measures
        // the five finished stages.
        AssertAt(5, count: 5);

        void Come(bool online)
        {
            // Every online start uses the same folder, so the account's data outlasts the offline
            // starts.
            Life.Cloud = online ? new CloudOptions { Folder = Path.Combine(Folder, "cloud") } : CloudOptions.None;
            Restart();
        }

        static bool LogIn()
        {
            Chain.ChangeMission(User.CurMission);
            return Chain.InvokeMission(MissionCase.FriendsCount);
        }

        static void AssertAt(int id, int count) => Assert.Equal((id, count), (Chain.GetCurMissionID(), Chain.GetCurMissionProgress()));
    }

    [Fact]
    public void WhatWasCountedWithoutACloudStaysThoughTheAccountHasComeToThatMissionToo()
    {
        StartAfter(finished: 5);
        UseTable("Mission", "0 5 1", "1 1 5,1");
        // Mission 0 is passed over, so these four count for mission 1. The account's 2 must not
        // replace them: 4 + 1 reaches the target of 5, while 2 + 1 would not.
        Chain.InvokeMissionCumulative(MissionCase.CollectColors, 4, 1);
        User.CurMission = 1;
        User.CurMissionProgress = 2;
        Chain.ChangeMission(User.CurMission);
        Assert.True(Chain.InvokeMissionCumulative(MissionCase.CollectColors, 1, 1));
    }

    [Fact]
    public void WithoutACloudOnlyWhatNeedsOtherPlayersIsSkipped()
    {
        StartAfter(finished: 5);
        // Missions 0 to 3 are passed over at once, and so is mission 6 after mission 5.
        // StartNewMission still answers true there, although nothing is available any more.
        UseTable("Mission", "0 5 1", "1 6 1", "2 10 1,2", "3 11 1", "4 9 4", "5 8 2,4", "6 11 1");
        Assert.Equal(4, Chain.GetCurMissionID());
        Chain.StartNewMission();
        Assert.Equal(5, Chain.GetCurMissionID());
        Assert.True(Chain.StartNewMission());
        Assert.False(Chain.MissionAvailable());
    }
}
