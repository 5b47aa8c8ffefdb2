using Engine.Scenes;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Play;
using Game.Rewards;
using Game.Shop;

namespace Game.Tests.Rewards;

/// <summary>Wins that pay several things at once. That of stage 32 is made hard, fills the piggy bank, brings a pet, raises the streak and reaches a board.</summary>
public sealed class GreatWinTests : PiggyGame
{
    private const int Stage = 32;

    private static readonly (int, int, int, int, bool) Everything = (70, 1000, 1, Stage + 1, true);

    private static (int Coins, int Saved, int Streak, int Newest, bool HasBear) Booked =>
        (LocalUser.Current.Coins, Piggy.CurrCoin, WinningStreak.Instance!.CurrentLevel, LocalUser.Current.StageAvailableCount, PetManager.Instance!.Owns(PetEnum.Pet_Bear));

    [Fact]
    public void ItIsOneWriteAndAKillRightAfterItLosesNothing()
    {
        Win();
        Kill();
        Start();
        PlayUntil("UILogin");

        Assert.Equal(Everything, Booked);
        Assert.Equal(PetEnum.Pet_Bear, PetManager.Instance!.Newcomer?.Id);
    }

    [Fact]
    public void WhoAlwaysPressesOnSeesAllOfItBeforeTheNextStage()
    {
        Win();
        List<string> seen = [];
        PlayUntil(() =>
        {
            if (PopUp is { } shown && !seen.Contains(shown))
            {
                seen.Add(shown);
            }

            PressOn();
            return PopUp == "UIStageInfo";
        });

        Assert.Equal(["UIPiggyEffect", "UIDevilRewards", "UIRetry", "UIPiggyPush", "UIUnlockPet", "UIWinningStreak", "UIUnlockItem", "UIStageInfo"], seen);
        Assert.Equal(Everything, Booked);
        Assert.Empty(Faults);
    }

    [Fact]
    public void ThePiggyBankIsSeenToBecomeFull()
    {
        Win();
        PlayUntil("UIPiggyEffect");
        PiggyFigure piggy = Windows.Get<UIPiggyEffect>().GetChildComponent<PiggyFigure>("Figure");
        Assert.False(piggy.Glory!.Active);
        Play(4.5);
        Assert.True(piggy.Glory.Active);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(12)]
    public void TheBarHasAllStarsThatThePiggyBankTakesFromItAndEveryGoalTicked(int steps)
    {
        Win(steps);
        PlayUntil(static () => Windows.IsVisible<UIPiggyEffect>());
        UIGameHead bar = Windows.Get<UIGameHead>();
        Assert.Equal((true, steps > 1 ? 3 : 1, Piggy.LastDeposit.Stars), (bar.Visible, Piggy.LastDeposit.Stars, bar.Score.LitStars));
        Assert.True(bar.GetChild("Collect0State").ActiveInTree);
    }

    [Fact]
    public void TheWinThatBringsTheGoatBringsItsTicketsToo()
    {
        StartBefore(23);
        PlayUntilLogin();
        Assert.Equal(1, Tickets());
        Book(23);
        KillAndStart();

        Assert.Equal((true, 2), (PetManager.Instance!.Owns(PetEnum.Pet_Goat), Tickets()));

        static int Tickets() => Owned(PurchasedItem.Item_Challenge);
    }

    /// <summary>Up to the tick that books it. What the steps would still bring is skipped.</summary>
    private void Win(int steps = 1)
    {
        StartWith(PiggyType.Level1, 990, newest: Stage);
        DB.SetInt("KEY_ALREADY_MIN_COIN", 1);
        Piggy.Reload();
        GlobalVars.CurAppFlow = TAppFlow.LoginScreen;
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(DayOfWeek.Saturday - GlobalVars.TimeNow.DayOfWeek));
        CapsConfig.HardStages.Add(new HardStage(Stage, new GameRewards(RewardValue.Coins(70))));
        ScriptedStages.Replace(Stage, "trials/one-move", steps);
        EnterStage();
        PlayUntilBoard();
        Swipe(new(3, 4), new(4, 4));
        if (steps > 1)
        {
            PlayUntil("UIQuickEnd");
            GameLogic.Singleton.QuickEnd();
        }

        PlayUntil(() => LocalUser.Current.FinishedStageCount == Stage);
    }

    private void PressOn()
    {
        Node? front = Windows.Front?.UIObject;
        PressFirstOf(front?.Find("NextLevelBtn"), front?.Find("ButtonContinue"), MapHand.NextButton(MapHand.NoStage), front?.Find("CloseBtn"));
    }
}
