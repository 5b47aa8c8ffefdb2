/*
 * Wins a stage with the cloud answering or silent, and compares the sign in the window with what
 * the ranking board has stored.
 */
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Tests.Sharing;

public sealed class WonStageTests : SharingTest
{
    [Theory]
    [InlineData(CloudAnswer.Ok, "CloudSaved")]
    [InlineData(CloudAnswer.Silent, "CloudNotSaved")]
    public void AWonStageGoesOntoItsBoardAndTheSignSaysHowThatEnded(CloudAnswer answer, string sign)
    {
        StartInStage("mechanics/jelly", steps: 200);
        PlayUntilLogin();
        // Ordered before the win, whose upload it is meant for.
        CloudOrders.Order(answer, "NewGameLevel");
        WinStage();
        PlayUntilAnswered();

        Assert.Equal(sign, Windows.Get<UICloudConnect>().GetChildComponent<Label>("SyncLabel").Key);
        // The stage is number 5, so its stars and score lie at index 4. After silence no entry may
        // exist.
        Assert.Equal(
            answer == CloudAnswer.Ok ? [CloudStore.RankingValue(LocalUser.Current.StageStars[4], LocalUser.Current.StageScores[4])] : [],
            Stored("NewGameLevel", CloudClause.Equals("Level", 5), CloudClause.Equals("UserId", Me.UserId)).Select(entry => entry.Get<int>("Score")));
    }
}
