/*
 * Plays a new player through stages 1 to 18 by touch, once with cloud options and once without,
 * and counts the gifts at the end. Each round swaps in a one-move board before entering, wins it
 * with a single swipe and presses on until the map is back.
 */
using Engine.Scenes;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Map;
using Game.Play;
using Game.Rewards;

namespace Game.Tests.Gifts;

public sealed class NewPlayerTests : GiftGame
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EighteenWinsByTouchBringThreeBoxesTheSignInAHardStageAndTwoPets(bool online)
    {
        CloudOptions = online ? new CloudOptions() : CloudOptions.None;
        Start();
        for (int stage = 1; stage <= 18; stage++)
        {
            ScriptedStages.Replace(stage, "trials/one-move", 1);
            EnterStage();
            PlayUntilBoard();
            Swipe(new(3, 4), new(4, 4));
            // The condition does the pressing itself, as PlayUntil asks it again before each tick.
            PlayUntil(() =>
            {
                PressOn();
                return GlobalVars.CurAppFlow == TAppFlow.Map;
            });
        }

        Assert.Equal((16, 7, 2), (GiftBox.Stage, LocalUser.Current.DailyRewardedDay, PetManager.Instance!.MyPets.Count));
        Assert.Equal(60 + 30 + SignIn.Instance!.Rewards[0].Value + 20, Holdings.Coins);
        Assert.Empty(Faults);
    }

    /// <summary>Presses what leads from a win to the map, and takes no video.</summary>
    private void PressOn()
    {
        // Between two windows there is no front one, so both finds may give null.
        Node? front = Windows.Front?.UIObject;
        PressFirstOf(MapHand.NextButton(0), front?.Find("NextLevelBtn"), front?.Find("CloseBtn"));
    }
}
