/*
 * Checks how the HUD's groups, such as coins, hearts, side menus and main menu, come, go and
 * change places. The tests ask for a set of groups through the Hud's show and hide calls and then
 * often step tick by tick, since jumps and flashes show only between the ticks. Others check the
 * texts of hearts, stars and achievements, and what an open menu does to a running stage. The last
 * one presses at random and expects nothing to stay paused or blurred.
 */
using System.Numerics;
using Engine.Device;
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.BoardView;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Modes;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Hud;

public sealed class HudGroupTests : HudGame
{
    [Fact]
    public void ANumberGlidesIntoTheRoomOfTheButtonThatFadesBesideIt()
    {
        StartOnMap();
        Node number = Child("MoneyNumber");
        float start = number.Position.X;
        Hud.SetShowItem(HudItem.Coins);
        // Each round compares the number's place with that of the round before and ends when the
        // button has faded. In 0.02 seconds it may move at most 5 units, and never back.
        for (float last = start; Sees("AddCoinBtn"); last = number.Position.X)
        {
            Play(0.02);
            Assert.InRange(number.Position.X - last, 0, 5);
        }

        Play(0.02);
        // Together the steps come to 13 units, the room that the button leaves.
        Assert.Equal(13, number.Position.X - start, 0.1);
    }

    [Fact]
    public void AGroupSlidesAndTurnsRoundWithoutAJump()
    {
        StartOnMap();
        float home = Child("CoinsBoard").Position.Y;
        var way = new List<float> { home };
        Hud.SetShowItem(HudItem.Hearts);
        // Nine ticks are too few for the group to leave, so the next call turns it round halfway.
        Follow(9);
        Assert.False(CanReach("AddCoinBtn"));
        Hud.ShowMapItems();
        Follow(25);

        // The largest distance shows that the group had really set out and yet turned before 109
        // units.
        Assert.InRange(way.Max() - home, 20, 109);
        // Pairs each place with the next, so that a jump in either direction within one tick is
        // caught.
        Assert.All(way.Zip(way.Skip(1)), step => Assert.InRange(step.Second - step.First, -45, 45));
        Assert.Equal(home, way[^1]);
        Assert.True(CanReach("AddCoinBtn"));

        void Follow(int ticks)
        {
            for (int tick = 0; tick < ticks; tick++)
            {
                Loop.Tick();
                way.Add(Child("CoinsBoard").Position.Y);
            }
        }
    }

    /// <summary>Else the next window to show the coins would seem to cost them.</summary>
    [Fact]
    public void APriceLeavesWithTheCounterAndAGainRollsInWhenItComesBack()
    {
        StartOnMap();
        Ledger.Grant(RewardValue.Coins(300), "Test");
        Play(2);
        Ledger.Spend(RewardValue.Coins(90), "Test");
        Hud.SetShowItem(HudItem.MainMenu);
        Loop.Tick();
        // 300 - 90 = 210 stands there one tick after the group is sent away. The price is not
        // rolled off while the counter leaves.
        Assert.Equal("210", Says("MoneyNumber"));

        Play(1);
        Ledger.Grant(RewardValue.Coins(100), "Test");
        Play(1);
        Hud.ShowMapItems();
        Loop.Tick();
        // The 100 coins came while the counter was hidden. It returns with the old number and
        // rolls up to 310 before the player's eyes.
        Assert.Equal("210", Says("MoneyNumber"));
        Play(2);
        Assert.Equal("310", Says("MoneyNumber"));
    }

    [Fact]
    public void AllOfItGoesASecondAfterTheWishUnlessAnotherComes()
    {
        StartOnMap();
        // With false the HUD goes after a second. At 0.9 seconds the hearts have left, but the
        // frame around them still stands.
        Hud.HideAllItem(false);
        Play(0.9);
        Assert.Equal((true, false), (Sees("TopLeft"), Sees("HeartBoard")));
        // A new wish within that second calls the hiding off, and two seconds later the main
        // button is still there.
        Hud.JustShowMainMenu();
        Play(2);
        Assert.True(Sees("MainBtn"));

        Hud.HideAllItem(false);
        Play(1.1);
        Assert.False(Sees("TopLeft"));

        Hud.ShowMapItems();
        Play(1);
        Hud.HideAllItem(true);
        // After an immediate hide, only the group asked for comes back, already at the next tick.
        Hud.SetShowItem(HudItem.Coins);
        Loop.Tick();
        Assert.Equal((true, false, false), (Sees("CoinsBoard"), Sees("HeartBoard"), Sees("LeftMenu")));
    }

    [Fact]
    public void AnEditionCanDoWithoutTheOverviewAndPetPoints()
    {
        StartOnMap();
        // The edition is changed by reflection on the shared instance, before the groups are asked
        // for. Of the three in the request, only the coins may then appear.
        typeof(GameEnviroment).GetProperty(nameof(GameEnviroment.useMiniMap))!.SetValue(GameEnviroment.Instance, false);
        typeof(GameEnviroment).GetProperty(nameof(GameEnviroment.OffLineMode))!.SetValue(GameEnviroment.Instance, true);
        Hud.SetShowItem(HudItem.MapBtn | HudItem.PetPoints | HudItem.Coins);
        Play(1);
        Assert.Equal((false, false, true), (Sees("BottomMenu"), Sees("CompaionBoard"), Sees("CoinsBoard")));
    }

    [Fact]
    public void LockedItTakesNoFingerWhateverComesAndGoes()
    {
        StartOnMap();
        Hud.HideCollider();
        Hud.JustShowMainMenu();
        Play(0.5);
        Hud.ShowMapItems();
        Play(0.5);
        // CanReach serves as the condition here: none of the three may be reachable, though groups
        // came and went after the lock.
        Assert.DoesNotContain(["MainBtn", "AddCoinBtn", "VideoADBtn"], CanReach);

        Hud.OpenCollider();
        Assert.All(["MainBtn", "AddCoinBtn", "VideoADBtn"], button => Assert.True(CanReach(button), button));
    }

    [Fact]
    public void TheHeartsSayHowManyAndHowLong()
    {
        StartOnMap();
        Assert.Equal(("5/5", "", "FULL"), Hearts());
        Press("AddHeartBtn");
        // With full hearts the button opens nothing.
        Assert.Null(PopUp);

        HeartManager.UseHeart();
        PassMinutes(100 / 60.0);

        // This player has come far enough for the rabbit, which saves a minute.
        Assert.Equal(("4/5", "27:20", ""), Hearts());

        // The display shows full hearts although one has been used and its time is still running.
        Hud.ShowFakeHeart(true);
        Loop.Tick();
        Assert.Equal(("5/5", "", "FULL"), Hearts());

        // Free hearts replace the number by their own time. 50 hours stay hours and are not turned
        // into days.
        HeartManager.StartFreeHeart1(50);
        Loop.Tick();
        Assert.Equal((("", "50:00:00", ""), "HeartLimit", false), (Hearts(), Hud.Heart.Picture, Sees("AddHeartBtn")));

        // When that time is over, the usual picture and the button return.
        PassMinutes(50 * 60);
        Assert.Equal(("IconHeart", true), (Hud.Heart.Picture, Sees("AddHeartBtn")));

        static (string, string, string) Hearts() => (Says("HeartNum"), Says("HeartTime"), Says("HeartMax"));
    }

    /// <summary>
    /// The first two rows give the same number, so finishing 40 stages does not yet lead to the
    /// next gate. With riddles the goal rises from 120 to 147 for the same progress.
    /// </summary>
    [Theory]
    [InlineData(35, false, "0/120")]
    [InlineData(40, false, "0/120")]
    [InlineData(35, true, "0/147")]
    [InlineData(161, true, "0/792")]
    public void TheStarsCountUpToTheNextGate(int finished, bool riddles, string said)
    {
        StartOnMap();
        LocalUser.Current.FinishedStageCount = finished;
        if (!riddles)
        {
            // Without its manager the riddles no longer count towards the goal.
            Only<RiddleManager>.Clear();
        }

        Hud.RefreshLeftOrRightMenu();
        Assert.Equal(said, Says("TotalStarTxt"));
    }

    [Fact]
    public void TheAchievementsBadgeRidesOnItsButtonWhileTheMenuIsOpen()
    {
        StartOnMap();
        Login.ChangeLoginState(KiiLoginState.LoginFailed);
        ArchivementManager.Instance!.LoadLocalSave("0,0,35,1/1,0,25,1/16,0,4,1");
        Hud.RefreshAchievementCount();
        // After a failed login the badge stays hidden, though the loaded save has achievements to
        // report.
        Assert.False(Sees("ArchivementCount"));

        OpenEverything();
        Assert.Equal(("3", true, false), Badge());
        Press("MainBtn");
        Assert.Equal(("3", false, true), Badge());
        PressKey(Key.Escape);
        float top = Child("ArchivementCount").WorldPosition.Y;
        // While the menu closes, the achievements button must not be seen at any tick without the
        // badge on it.
        for (int tick = 0; tick < 20; tick++)
        {
            Loop.Tick();
            Assert.False(Sees("ArchivementBtn") && !IsOn("ArchivementBtn"));
        }

        Assert.Equal((("3", true, false), null), (Badge(), PopUp));
        // The badge has travelled with the menu, back down to the main button.
        Assert.InRange(top - Child("ArchivementCount").WorldPosition.Y, 200, 400);

        static (string, bool, bool) Badge() => (Says("ArchivementCount"), IsOn("MainBtn"), IsOn("ArchivementBtn"));

        // A hidden button never counts as carrying the badge. Within 50 units the badge is taken
        // to sit on it.
        static bool IsOn(string button) => Sees(button) && Vector3.Distance(Child("ArchivementCount").WorldPosition, Child(button).WorldPosition) < 50;
    }

    [Fact]
    public void TheBoardsFadeBehindTheOpenMenuAndDoNotLightUpForAWindow()
    {
        StartOnMap();
        Panel boards = Child("LeftMenu").Get<Panel>()!;
        Assert.Equal(1, boards.Alpha);
        Press("MainBtn");
        // The boards are transparent but stay active, so alpha and visibility are checked apart.
        Assert.Equal((0, true), (boards.Alpha, Sees("LeftMenu")));
        Press("MainBtn");
        Assert.Equal(1, boards.Alpha);

        Press("MainBtn");
        Reach reach = Scene.Touches.ReachOf(Child("BagBtn"));
        // The finger is moved by hand because Press would play half a second, and a brief flash of
        // the boards in that time would go unseen.
        Finger(InputKind.Press, reach.Point);
        Finger(InputKind.Release, reach.Point);
        for (int tick = 0; tick < 50; tick++)
        {
            Loop.Tick();
            Assert.True(boards.Alpha < 0.4f || !Sees("LeftMenu"));
        }

        Windows.CloseFront();
        Play(1);
        Assert.Equal((1, true), (boards.Alpha, Sees("LeftMenu")));
    }

    [Fact]
    public void APauseThatIsTakenAwayLeavesTheStageRunning()
    {
        StageTry stage = StartInStage("trials/fenced");
        Play(0.5);
        Press("MainBtn");
        // The open menu pauses the stage, and its button wears the pause picture.
        Assert.Equal((true, false, "settings-Pause"), (Hud.IsMainMuneShowingExtend, stage.IsMoveAble, Child("MainBtn").Get<Sprite>()!.Picture));

        // Nobody presses the button a second time here: hiding the HUD has to close the menu and
        // let the stage go on.
        Hud.HideAllItem(false);
        Play(0.5);
        Assert.Equal((false, true), (Hud.IsMainMuneShowingExtend, stage.IsMoveAble));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AHailOnTheMenuLeavesNothingPausedOrBlurred(bool inStage)
    {
        if (inStage)
        {
            StartInStage("trials/fenced", steps: 30);
            PlayMove();
        }
        else
        {
            StartOnMap(finished: 2);
        }

        // The fixed seed gives the same presses in every run, so a failure can be repeated.
        var chance = new Random(4);
        // Next(-3, 5) gives -3 to 4 and Max lifts the negative ones to 0, so half the presses land
        // on the lowest place at y 1074. The others spread up the column to y 674.
        for (int deed = 0; deed < 400; deed++)
        {
            // The column of the menu, where no window has a button that ends anything.
            var point = new Vector2(30, 1136 - 62 - (100 * Math.Max(0, chance.Next(-3, 5))));
            Finger(InputKind.Press, point);
            Finger(InputKind.Release, point);
            if (chance.Next(3) == 0)
            {
                PressKey(Key.Escape);
            }

            // Between 0 and 7 ticks pass, so presses also fall into the middle of slides and
            // fades.
            Play(chance.Next(8) * Ticks.Seconds);
        }

        Play(1);
        // Whatever the presses have opened is closed first, as a window could cover the main
        // button.
        while (Windows.CloseFront())
        {
            Play(1);
        }

        // An open menu pauses the stage by right, so it is closed before the state is judged.
        if (Hud.IsMainMuneShowingExtend)
        {
            Press("MainBtn");
        }

        // The stage must be movable again if there was one, and on the map no stage may have
        // begun.
        Assert.Equal((false, inStage, true), (CameraEffectManager.Singleton.Blured, StageTry.Current is { IsMoveAble: true }, CanReach("MainBtn")));
        Assert.Empty(Faults);
    }
}
