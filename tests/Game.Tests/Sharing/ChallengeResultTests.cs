/*
 * Sends a challenge result that first finds no room and then gets no answer, and checks that the
 * player can give up or try again.
 */
using Game.App;
using Game.Cloud;
using Game.Modes;

namespace Game.Tests.Sharing;

public sealed class ChallengeResultTests : SharingTest
{
    [Fact]
    public void AResultThatIsRefusedOrLostCanBeSentAgainOrGivenUp()
    {
        LogIn("Ann");
        Store.UploadChallengeData(500, 2);
        PlayUntil("UIMessageBox");
        Assert.True(RankManager.IsCommitingChallengeResult, "It has no room.");
        Assert.DoesNotContain(TakeLog(), entry => entry.ToString().Contains("result commited"));
        // Escape gives the result up, which ends the committing state.
        PressEscape();
        Assert.False(RankManager.IsCommitingChallengeResult);

        Assert.True(Succeeds(Store.AutoJoinRoom));
        // The first upload stays unanswered; RightBtn sends it again, and then score and level
        // arrive.
        CloudOrders.Order(CloudAnswer.Silent);
        Store.UploadChallengeData(500, 2);
        PlayUntil("UIMessageBox");
        Click("UIMessageBox", "RightBtn");
        PlayUntil(() => !Windows.IsVisible<UIMessageBox>());
        PlayUntilAnswered();
        Assert.Equal((false, 500, 2), (RankManager.IsCommitingChallengeResult, Me.ChallengeScore, Me.ChallengeLevel));
    }
}
