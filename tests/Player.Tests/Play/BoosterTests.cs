using Game.App;
using Game.Board;
using Game.Config;
using Game.Map;
using Game.Play;
using Game.Shop;
using static Game.Shop.PurchasedItem;

namespace Player.Tests.Play;

/// <summary>What a player takes into a stage, from the window before it to the board.</summary>
public sealed class BoosterTests : PlayerTest
{
    private static readonly int[] AllSlots = [0, 1, 2];

    private readonly GameRuntimeStatistics _try = new();

    public BoosterTests() => Start();

    private static GameUserItemManager Items => GameUserItemManager.Instance;

    /// <summary>No rainbow goes into stage 95, and none comes for nothing where a lesson is due.</summary>
    [Theory]
    [InlineData(95, 95, "Chosen Locked Chosen", 0, 1)]
    [InlineData(96, 96, "Chosen Free Chosen", 1, 1)]
    [InlineData(95, 94, "Chosen Locked Chosen", 0, 1)]
    [InlineData(96, 95, "Chosen Chosen Chosen", 1, 0)]
    public void AllThatIsTickedComesAndWhatCameForNothingIsNotSpent(int stage, int lessonsHad, string slots, int rainbows, int rainbowsLeft)
    {
        CloudConfig.Save(new Dictionary<string, string> { [$"FTUE{stage}"] = ConfigFiles.FindBuiltIn("FTUE5")! }, version: 3);
        CloudConfig.Restore();
        Stock(1, 1, 1);
        ItemTimeLimitManager.Instance.SetItemTimeLimit(ItemPreGame_AddEatColor, 30);
        Choose(stage, lessonsHad);
        Assert.All(AllSlots, slot => Assert.True(BoosterChoice.Toggle(slot)));
        Assert.Equal(slots, string.Join(' ', AllSlots.Select(BoosterChoice.StateOf)));

        Assert.Equal(
            [PreGameItem.PlusStep, .. Enumerable.Repeat(PreGameItem.AddEatColor, rainbows), PreGameItem.AddBomb],
            Begin().Where(use => use.Result == PreGameResult.Applied).Select(use => use.Item).Order());

        Assert.Equal([0, rainbowsLeft, 0], AllSlots.Select(BoosterChoice.Owned));
        Assert.Equal(2 + rainbows, _try.useItemCount);
    }

    [Fact]
    public void ABoosterWithoutStockIsOfferedAndDoesNotCome()
    {
        Stock(1, 1, 0);
        Choose(30);
        Assert.False(BoosterChoice.Toggle(2));
        Assert.Equal(BoosterState.Open, BoosterChoice.StateOf(2));
        Assert.Empty(Begin());
        Assert.All(GlobalVars.StartStageItem, item => Assert.Equal(None, item));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void ABoosterThatWasBoughtIsTickedHoweverOftenItWasPressedBefore(int presses)
    {
        Stock(0, 0, 0);
        Choose(30);
        Assert.All(Enumerable.Range(0, presses), static _ => Assert.False(BoosterChoice.Toggle(0)));
        Stock(1, 0, 0);
        Assert.Equal(BoosterState.Chosen, BoosterChoice.StateOf(0));
        Assert.True(BoosterChoice.Toggle(0));
        Assert.Equal(BoosterState.Open, BoosterChoice.StateOf(0));
    }

    [Fact]
    public void WhatWasFreeAtTheEntryComesOnceThoughItsTimeEndsBeforeTheBoardStands()
    {
        ItemTimeLimitManager.Instance.SetItemTimeLimit(ItemPreGame_AddEatColor, 30);
        Choose(30);
        GlobalVars.IsRainbowPromised = BoosterChoice.IsRainbowFree;
        Pass(minutes: 31);
        Assert.Equal(BoosterState.Open, BoosterChoice.StateOf(1));
        Assert.Equal([PreGameSource.TimedRainbow], Begin().Select(use => use.Source));
        Assert.Empty(Begin());
    }

    [Theory]
    [InlineData(30, ItemPreGame_AddEatColor, 1, None)]
    [InlineData(95, ItemPreGame_AddEatColor, 0, ItemPreGame_AddEatColor)]
    public void AFreeBoosterServesOnceAndWaitsForAStageThatTakesIt(int stage, PurchasedItem booster, int uses, PurchasedItem left)
    {
        GlobalVars.FreeStartStageItem = booster;
        Choose(stage);
        Assert.Equal(uses, Begin().Length);
        Assert.Equal(left, GlobalVars.FreeStartStageItem);
    }

    /// <summary>They were chosen for the map, and the challenge has no window to see them in.</summary>
    [Fact]
    public void NothingThatWasChosenOrWonSlipsIntoTheChallenge()
    {
        Stock(1, 1, 1);
        Choose(30);
        GlobalVars.FreeStartStageItem = ItemPreGame_AddBomb;
        Assert.True(BoosterChoice.Toggle(0));
        GlobalVars.IsRainbowPromised = true;
        Assert.Empty(Begin(TAppFlow.GameMode_Challenge));
        Assert.Equal([PreGameSource.Free, PreGameSource.Chosen], Begin().Select(use => use.Source));
    }

    [Theory]
    [InlineData(40, 15, false, true, 0)]
    [InlineData(41, 2, true, true, 180)]
    [InlineData(41, 40, true, false, 1800)]
    public void TheVideoForOneComesLessOftenToThoseWhoMayBuy(int stage, float payScore, bool offered, bool announced, int pause)
    {
        Choose(stage);
        User.PayScore = payScore;
        Assert.Equal((offered, announced, true), (BoosterVideo.IsOffered, BoosterVideo.IsAnnounced, BoosterVideo.Wait <= TimeSpan.Zero));

        PurchasedItem won = None;
        BoosterVideo.Watch(booster => won = booster);
        Assert.Equal((None, pause), (GlobalVars.FreeStartStageItem, BoosterVideo.Wait.TotalSeconds));
        Life.Videos.End();
        Assert.Contains(won, BoosterChoice.Items);
        Assert.Equal((won, false), (GlobalVars.FreeStartStageItem, BoosterVideo.IsOffered));
    }

    [Fact]
    public void NoVideoBringsABoosterThatTheStageDoesNotTake()
    {
        Choose(95);
        Assert.All(Enumerable.Range(0, 40), static _ => Assert.NotEqual(ItemPreGame_AddEatColor, BoosterChoice.WinFree()));
    }

    private static void Stock(params int[] counts) => Array.ForEach(AllSlots, slot => Items.RefreshItem(BoosterChoice.Items[slot], counts[slot]));

    private static void Choose(int stage, int? lessonsHad = null)
    {
        User.StageAvailableCount = stage;
        User.StageFTUEFinished = lessonsHad ?? stage;
        GlobalVars.CurAppFlow = TAppFlow.Map;
        GlobalVars.CurStageNum = stage;
        ScriptedStages.Replace(stage, "mechanics/jelly");
        GlobalVars.CurStageData = StageLoader.LoadChosen();
    }

    private PreGameUse[] Begin(TAppFlow flow = TAppFlow.GameMode_Normal)
    {
        GlobalVars.CurAppFlow = flow;
        StageData stage = GlobalVars.CurStageData!;
        var game = new BoardGame(stage, seed: 1, CapsConfig.Instance.BoardSettings, PreGameBoosters.ValuesFor(stage, StageLessons.IsDue), new SilentListener());
        PreGameBoosters.Book(game, _try);
        return [.. game.PreGameUses];
    }
}
