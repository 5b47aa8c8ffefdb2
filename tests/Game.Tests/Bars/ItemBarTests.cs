using Game.App;
using Game.Board;
using Game.IngameUi;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Bars;

public sealed class ItemBarTests : BarsGame
{
    private const PurchasedItem Hammer = PurchasedItem.ItemInGame_Hammer;

    private static GameUserItemManager Items => GameUserItemManager.Instance;

    private static ItemButton HammerButton => Bottom.Buttons[0];

    [Fact]
    public void Items_appear_as_they_are_unlocked()
    {
        StartWithBars(number: 5);
        Assert.Equal(Hammer, Assert.Single(Bottom.Buttons, static button => button.Node.Active).Item);
        Assert.True(Bottom.GetChild("ItemBoardSprite").Active);
    }

    [Fact]
    public void Free_items_are_shown_and_spent_first_then_timed_ones_then_the_own()
    {
        StartWithBars();
        Items.RefreshItem(Hammer, 1);
        Items.AddItem(Hammer, 1, timelimit: 2);
        Items.AddTemporaryFreeBoxItem(Hammer, 2);
        Bottom.OnItemArrived(Hammer);
        Assert.Equal("UIGameBottomFreeItemTip", Bottom.Saying);

        var shown = new List<(string, string, bool)>();
        for (int blow = 0; blow < 4; blow++)
        {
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
    public void A_flame_is_no_target_for_the_hammer()
    {
        StageTry stage = StartWithBars("mechanics/flame");
        Position[] cells = [.. Enumerable.Range(0, 81).Select(i => new Position(i % 9, i / 9))];
        Items.RefreshItem(Hammer, 1);
        Click(nameof(UIGameBottom), "UseItem1Btn");

        Touch(cells.First(cell => stage.Game.Area.GetBlock(cell)?.special == TSpecialBlock.Flame));
        Play(1);

        Assert.Equal((true, 1), (Bottom.HideUseItemState(), Items.GetItemCount(Hammer)));
        Assert.False(Bottom.HideUseItemState());
    }

    [Fact]
    public void The_back_key_puts_an_item_back_once_nothing_lies_over_it()
    {
        StartWithBars();
        Items.RefreshItem(Hammer, 1);
        Click(nameof(UIGameBottom), "UseItem1Btn");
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
    public void An_item_is_not_aimed_at_pieces_that_still_fall(int button)
    {
        StageTry stage = StartWithBars();
        PurchasedItem item = Bottom.Buttons[button - 1].Item;
        Items.RefreshItem(item, 1);
        SwipeLikeTheBot();
        PlayUntil(() => stage.StepsUsed == 1 && stage.IsMoveAble);
        Click(nameof(UIGameBottom), $"UseItem{button}Btn");

        Touch(new Position(1, 8));
        Assert.False(stage.Game.IsTurnOver);
        PlayUntilRest();

        Assert.Equal(($"Use_{item}", 1), (Bottom.Saying, Items.GetItemCount(item)));
    }

    [Fact]
    public void The_hurry_outlasts_a_reshuffle()
    {
        StartWithBars(steps: 3);
        Items.RefreshItem(PurchasedItem.ItemInGame_Resort, 1);
        Click(nameof(UIGameBottom), "UseItem2Btn");
        PlayUntilRest();
        Click(nameof(UIGameBottom), "BtnUseItem");
        PlayUntilRest();

        Assert.Equal((0, true), (Items.GetItemCount(PurchasedItem.ItemInGame_Resort), Head.Steps.Hurries));
    }

    [Fact]
    public void The_hurry_ends_when_the_goals_are_met()
    {
        StageTry stage = StartWithBars("trials/one-move", steps: 3);
        Assert.True(Head.Steps.Hurries);
        Swipe(new Position(3, 4), new Position(4, 4));
        PlayUntil(() => stage.Game.Flow == TGameFlow.EGameState_BonusPhaseAnim);

        Assert.False(Head.Steps.Hurries);
    }

    [Fact]
    public void A_hammer_that_swings_when_its_try_ends_costs_nothing_and_leaves_no_trace()
    {
        StartWithBars();
        Items.RefreshItem(Hammer, 1);
        Click(nameof(UIGameBottom), "UseItem1Btn");
        Touch(new Position(0, 8));

        RestartStage(25);
        StageTry next = PlayUntilBoard();
        PlayUntilRest();

        Assert.Equal((1, false, PurchasedItem.None), (Items.GetItemCount(Hammer), Bottom.IsItemShown, GlobalVars.UsingItem));
        Assert.Null(next.View.EffectPanel.Find("itemhammer"));
    }

    [Theory]
    [InlineData(FourGoals, 25, 2)]
    [InlineData(FourGoals, 16, 0)]
    [InlineData("mechanics/nut", 25, 3)]
    [InlineData("mechanics/stone", 25, 0)]
    [InlineData(FourGoals, 3, -1)]
    public void At_five_steps_the_bar_points_at_the_unlocked_item_that_suits_the_goals(string file, int number, int button)
    {
        StartWithBars(file, number, steps: 6);
        Assert.False(Head.Steps.Hurries);

        SwipeLikeTheBot();
        PlayUntil(() => Head.Steps.Shown == 5);

        Assert.Equal(button, Bottom.Buttons.FirstOrDefault(item => item.Glows)?.Index ?? -1);
        Assert.Equal((true, button < 0 ? "" : "UIGameBottomItemTip"), (Head.Steps.Hurries, Bottom.Saying));
        Play(3.1);
        Assert.Equal("", Bottom.Saying);
    }

    [Fact]
    public void An_item_that_runs_out_within_a_day_is_announced_once_a_day()
    {
        StartWithBars();
        Items.AddItem(Hammer, 1, timelimit: 1);
        var said = new List<string>();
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
