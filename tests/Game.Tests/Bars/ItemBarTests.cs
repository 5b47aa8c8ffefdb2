/*
 * Plays the item bar under the board through real clicks, touches and swipes, and checks counts,
 * badges, glow and spoken tips. A test starts a stage with a chosen number, level file or step
 * count, stocks items through GameUserItemManager, and then advances the loop until a named state
 * is reached. Many checks depend on stopping in the middle of a turn, so the kind of wait matters:
 * PlayUntilRest lets things settle, while PlayUntil stops at the first tick that meets its
 * condition.
 */
using System.Numerics;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Game.IngameUi;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Bars;

public sealed class ItemBarTests : BarsGame
{
    private const PurchasedItem Hammer = PurchasedItem.ItemInGame_Hammer;

    private static GameUserItemManager Items => GameUserItemManager.Instance;

    /// <summary>
    /// Buttons counts from 0 but the node names count from 1, so Buttons[0] is the one clicked as
    /// "UseItem1Btn".
    /// </summary>
    private static ItemButton HammerButton => Bottom.Buttons[0];

    [Fact]
    public void ItemsAppearAsTheyAreUnlocked()
    {
        StartWithBars(number: 5);
        Assert.Equal(Hammer, Assert.Single(Bottom.Buttons, static button => button.Node.Active).Item);
        Assert.True(Bottom.GetChild("ItemBoardSprite").Active);
    }

    [Fact]
    public void FreeItemsAreShownAndSpentFirstThenTimedOnesThenTheOwn()
    {
        // The stock is one own hammer, one timed and two free ones, so four blows use up all of it
        // in the order free, free, timed, own.
        StartWithBars();
        Items.RefreshItem(Hammer, 1);
        Items.AddItem(Hammer, 1, timelimit: 2);
        Items.AddTemporaryFreeBoxItem(Hammer, 2);
        Bottom.OnItemArrived(Hammer);
        Assert.Equal("UIGameBottomFreeItemTip", Bottom.Saying);

        var shown = new List<(string, string, bool)>();
        for (int blow = 0; blow < 4; blow++)
        {
            // The button is read before each blow. Its count covers just the kind that is spent
            // next: 2 and 1 free, then 1 timed, then 1 own, and "+" once nothing is left.
            shown.Add((HammerButton.Count, HammerButton.Badge, HammerButton.Glows));
            Click(nameof(UIGameBottom), "UseItem1Btn");
            Touch(new Position(blow, 0));
            PlayUntilRest();
        }

        Assert.Equal([("2", "Icon_FreeGift", true), ("1", "Icon_FreeGift", true), ("1", "Icon_LimitedTime", false), ("1", "", false)], shown);
        Assert.Equal(("+", true), (HammerButton.Count, StageTry.Current!.FreeItems.IsFreeItemUsed));
        Assert.Empty(Faults);
    }

    [Fact]
    public void AFlameIsNoTargetForTheHammer()
    {
        StageTry stage = StartWithBars("mechanics/flame");
        // Lists the 9 by 9 cells row by row; i = 10 becomes column 1, row 1.
        Position[] cells = [.. Enumerable.Range(0, 81).Select(i => new Position(i % 9, i / 9))];
        Items.RefreshItem(Hammer, 1);
        Click(nameof(UIGameBottom), "UseItem1Btn");

        Touch(cells.First(cell => stage.Game.Area.GetBlock(cell)?.special == TSpecialBlock.Flame));
        Play(1);

        // The first call returns true because the refused touch left the hammer in hand, and it
        // puts the hammer away. The second call therefore returns false.
        Assert.Equal((true, 1), (Bottom.HideUseItemState(), Items.GetItemCount(Hammer)));
        Assert.False(Bottom.HideUseItemState());
    }

    [Fact]
    public void TheBackKeyPutsAnItemBackOnceNothingLiesOverIt()
    {
        StartWithBars();
        Items.RefreshItem(Hammer, 1);
        Click(nameof(UIGameBottom), "UseItem1Btn");
        // The message lies over the held item, so the first Escape must close the message and
        // leave the item shown; the second puts the item back.
        UIMessageBox.Tell("ServerTimeOut");

        PressEscape();
        Assert.Equal((null, true), (PopUp, Bottom.IsItemShown));

        PressEscape();
        Assert.False(Bottom.IsItemShown);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4)]
    public void AnItemIsNotAimedAtPiecesThatStillFall(int button)
    {
        StageTry stage = StartWithBars();
        PurchasedItem item = Bottom.Buttons[button - 1].Item;
        Items.RefreshItem(item, 1);
        SwipeLikeTheBot();
        // Stops when the swap has been counted and moves are accepted again, although the turn is
        // not yet over.
        PlayUntil(() => stage.StepsUsed == 1 && stage.IsMoveAble);
        Click(nameof(UIGameBottom), $"UseItem{button}Btn");

        Touch(new Position(1, 8));
        // Guards the test itself: had the turn already ended, the touch would no longer meet
        // falling pieces and the result would prove nothing.
        Assert.False(stage.Game.IsTurnOver);
        PlayUntilRest();

        // The bar still shows the item's usage text and the count is still 1, so the touch was
        // ignored and the item stays ready.
        Assert.Equal(($"Use_{item}", 1), (Bottom.Saying, Items.GetItemCount(item)));
    }

    [Fact]
    public void TheHurryOutlastsAReshuffle()
    {
        StartWithBars(steps: 3);
        Items.RefreshItem(PurchasedItem.ItemInGame_Resort, 1);
        Click(nameof(UIGameBottom), "UseItem2Btn");
        PlayUntilRest();
        // The reshuffle needs no target cell; it is confirmed with this button after the item has
        // been chosen.
        Click(nameof(UIGameBottom), "BtnUseItem");
        PlayUntilRest();

        Assert.Equal((0, true), (Items.GetItemCount(PurchasedItem.ItemInGame_Resort), Head.Steps.Hurries));
    }

    [Fact]
    public void TheHurryEndsWhenTheGoalsAreMet()
    {
        StageTry stage = StartWithBars("trials/one-move", steps: 3);
        Assert.True(Head.Steps.Hurries);
        Swipe(new Position(3, 4), new Position(4, 4));
        PlayUntil(() => stage.Game.Flow == TGameFlow.EGameState_BonusPhaseAnim);

        Assert.False(Head.Steps.Hurries);
    }

    [Fact]
    public void TheTipForAnItemGoesWhenTheGoalsAreMetThoughTheyStillFly()
    {
        StageTry stage = StartWithBars("trials/one-move", steps: 3);
        // The tip is brought up by hand and awaited first, so that the empty text at the end means
        // it was removed and not that it had yet to appear.
        Bottom.ShowTip();
        PlayUntil(() => Bottom.Saying.Length > 0);
        Swipe(new Position(3, 4), new Position(4, 4));
        PlayUntil(() => stage.IsStageFinish);
        Assert.Equal(("", false), (Bottom.Saying, Head.Steps.Hurries));
    }

    [Fact]
    public void AHammerThatSwingsWhenItsTryEndsCostsNothingAndLeavesNoTrace()
    {
        StartWithBars();
        Items.RefreshItem(Hammer, 1);
        Click(nameof(UIGameBottom), "UseItem1Btn");
        // No time is played after this touch, so the restart catches the hammer in mid-swing. The
        // item must be kept, the global UsingItem reset and the next board free of the hammer
        // effect.
        Touch(new Position(0, 8));

        RestartStage(25);
        StageTry next = PlayUntilBoard();
        PlayUntilRest();

        Assert.Equal((1, false, PurchasedItem.None), (Items.GetItemCount(Hammer), Bottom.IsItemShown, GlobalVars.UsingItem));
        Assert.Null(next.View.EffectPanel.Find("itemhammer"));
    }

    /// <summary>
    /// The last value is the index of the glowing button, or -1 for none. The same goals point at
    /// button 2 in stage 25 but at button 0 in stage 16, because the choice is limited to unlocked
    /// items.
    /// </summary>
    [Theory]
    [InlineData(FourGoals, 25, 2)]
    [InlineData(FourGoals, 16, 0)]
    [InlineData("mechanics/nut", 25, 3)]
    [InlineData("mechanics/stone", 25, 0)]
    [InlineData(FourGoals, 3, -1)]
    public void AtFiveStepsTheBarPointsAtTheUnlockedItemThatSuitsTheGoals(string file, int number, int button)
    {
        // Six steps put the stage one swap above the limit, so the hurry must still be off here
        // and start with the next step.
        StartWithBars(file, number, steps: 6);
        Assert.False(Head.Steps.Hurries);

        SwipeLikeTheBot();
        PlayUntil(() => Head.Steps.Shown == 5);
        // The counter already shows 5, but the bar has to stay silent until the turn is over; the
        // extra tick below gives it the chance to speak.
        Assert.Equal("", Bottom.Saying);
        PlayUntil(() => StageTry.Current!.Game.IsTurnOver);
        Loop.Tick();

        Assert.Equal(button, Bottom.Buttons.FirstOrDefault(item => item.Glows)?.Index ?? -1);
        Assert.Equal((true, button < 0 ? "" : "UIGameBottomItemTip"), (Head.Steps.Hurries, Bottom.Saying));
        Play(3.1);
        Assert.Equal("", Bottom.Saying);
    }

    [Fact]
    public void NoItemIsPointedAtWhenTheSwapWins()
    {
        StageTry stage = StartWithBars("trials/one-move", steps: 6);
        Swipe(new Position(3, 4), new Position(4, 4));
        // Waiting for either outcome makes a wrong tip end the wait and fail the check, instead of
        // going unseen.
        PlayUntil(() => Bottom.Saying.Length > 0 || stage.Game.Flow == TGameFlow.EGameState_BonusPhaseAnim);

        Assert.Equal((5, ""), (stage.Game.StepsLeft, Bottom.Saying));
    }

    [Theory]
    [InlineData(480, 852)]
    [InlineData(640, 1136)]
    [InlineData(640, 1001)]
    [InlineData(1024, 600)]
    [InlineData(2560, 1080)]
    public void WhatTheBarSaysCoversNoPiece(int width, int height)
    {
        StageTry stage = StartWithBars();
        Scene.Services.Screen.Resize(width, height);
        // Takes the point half a block below the centre of cell (4, 8) as the edge of the pieces
        // and turns it into world coordinates for the comparison on screen.
        Vector3 edge = stage.View.Node.ToWorld(stage.View.Geometry.PlaceOf(new Position(4, 8)) - new Vector3(0, BoardGeometry.BLOCKHEIGHTHALF, 0));
        HintBubble hint = Bottom.GetChildComponent<HintBubble>("IntroBoard");
        foreach (Language language in Enum.GetValues<Language>())
        {
            Scene.Services.Texts.Language = $"{language}";
            // Pairs each of the three texts with each button, because the width depends on the
            // item's name and the place on the button's tag.
            foreach ((string key, ItemButton button) in ((string[])["UIGameBottomItemTip", "ItemHammerTimeOut", "UIGameBottomFreeItemTip"]).SelectMany(_ => Bottom.Buttons, (key, button) => (key, button)))
            {
                hint.ShowOver(Bottom.GetChild($"TipTag{button.Index}"), 60, key, Localization.Get(button.Item.NameKey()));
                Play(0.4);

                ScreenRect cloud = UIToolkits.GetUIObjectScreenRect(hint.Text.Node.Find("Cloud")!, Bottom.CurCamera);
                string what = $"{language}: \"{hint.Text.Text}\" at {cloud}";
                Assert.True(cloud.Y < UIToolkits.GetUIObjectScreenPos(edge, Bottom.CurCamera).Y, what);
                Assert.True(cloud.X > 0 && cloud.X + cloud.Width < Scene.Services.Screen.Width, what);
            }
        }
    }

    [Fact]
    public void AnItemThatRunsOutWithinADayIsAnnouncedOnceADay()
    {
        StartWithBars();
        Items.AddItem(Hammer, 1, timelimit: 1);
        var said = new List<string>();
        // Both rounds start a new try on the same calendar day. The first announces the item and
        // the second must stay silent.
        for (int round = 0; round < 2; round++)
        {
            RestartStage(25);
            PlayUntilBoard();
            Play(1);
            said.Add(Bottom.Saying);
        }

        Assert.Equal(["ItemHammerTimeOut", ""], said);
    }
}
