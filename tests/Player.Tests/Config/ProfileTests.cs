/*
 * Guards the profile in LocalUser: that what is set comes back from the save under the keys that
 * players' saves already use, that the statistics have room for the last colour and pack, and that
 * clearing the progress takes the right things along. The first test finds the properties by
 * reflection, gives each a value made from its index, opens the save again and compares. A
 * property added to LocalUser is therefore covered without a change here, unless it is named in
 * OfTheRun.
 */
using System.Reflection;
using Game.Board;
using Game.Cloud;
using Game.Config;
using Game.IngameUi;
using Game.Shop;

namespace Player.Tests.Config;

public sealed class ProfileTests : PlayerTest
{
    /// <summary>The keys under which players' saves hold the profile. A property that is renamed goes on under its old one.</summary>
    private const string Keys =
        """
        StageAvailableCount FinishedStageCount NeedMoveHeadToNextStage StageStars StageScores RiddleStars RiddleScores TotalStep Coins FreeItems PetPoint Pets
        PetsInChallenge ArchivementData HasBuyGiftBags HasBuyNewGiftBags RemoveAD LukyDrawWithGoldCount CurMission CurMissionProgress HasPassedChallenge
        HasOpenChallenge ChallengeTakePetCount Reputation LastOpenChallengeUIDay LastClickChallengeStartDay RiddleProgress RiddleRewardProgress RiddleIsOpening
        RiddleOpenCountDown RiddleAskFriendCount RiddleAskedHelpFriends ActivityLevelRewardGet ActivityLevelStartTime ActivityPhoneFareProgress StageFTUEFinished
        LocalHead DisplayName Sentiment SentimentChance HasSetSentiment EveryDayFlag ContinuousLoginCount LastLoginDay LoginCountToday LastLoginToServerDay LoginToServerCountToday
        LoginGotRewardCount LastWatchChallengeVideoTickL LastWatchGiftTickL LastWatchFreeCoinsVideoTickL LastWatchHeartVideoTickL VipStartDay VipRewardedDay
        VipGetRewardDay DailyRewardedDay DailyGetRewardDay VideoDailyDay IAPTest_UseCoinsIn1_15 IAPTest_UseCoinsIn16_30 IAPTest_UseCoinsIn31_40 IAPTest_FailedCount1_15
        IAPTest_FailedCount16_30 IAPTest_StepChange IAPTest_HideAd HardScore HardScoresCountArray PayScore PayScoresCountArray UnseenNews
        """;

    /// <summary>
    /// These are left out of the comparison, as they are not expected to come back from the save.
    /// </summary>
    private static readonly string[] OfTheRun =
        [nameof(LocalUser.Loaded), nameof(LocalUser.NeedMoveHeadToGate), nameof(LocalUser.CurStageNum), nameof(LocalUser.GameStatistics)];

    /// <summary>
    /// Takes the properties with an instance setter, and those of type SavedNumbers, which can
    /// change without one. The array is built once, so an index means the same property when
    /// writing and when comparing.
    /// </summary>
    private static readonly PropertyInfo[] Kept =
        [.. typeof(LocalUser).GetProperties().Where(property => !OfTheRun.Contains(property.Name) && (property.SetMethod is { IsStatic: false } || property.PropertyType == typeof(SavedNumbers)))];

    [Fact]
    public void AllThatIsSetIsFoundAgainAndUnderItsOldKey()
    {
        Start();
        foreach ((int i, PropertyInfo property) in Kept.Index())
        {
            if (property.GetValue(User) is SavedNumbers list)
            {
                // The last slot is used, so a list that came back shorter would show another
                // number there.
                list[^1] = i + 1;
            }
            else
            {
                property.SetValue(User, Value(i, property.PropertyType));
            }
        }

        // Opening the save again and resetting the user makes the values below come from what was
        // saved, not from the objects that were just set.
        Assert.True(DB.Open(Folder));
        LocalUser.Reset();
        // The null separator splits at any white space, line breaks included, and the cast picks
        // the overload. A renamed key fails here even if its value survives the round trip.
        Assert.All(Keys.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries), static key => Assert.True(DB.HasKey(key), key));
        Assert.Equal(
            Kept.Select((property, i) => $"{property.Name} {Value(i, property.PropertyType)}"),
            Kept.Select(property => $"{property.Name} {(property.GetValue(User) is SavedNumbers list ? list[^1] : property.GetValue(User))}"));
    }

    [Fact]
    public void WhatIsAddedToTheBoardOrTheStoreIsCountedToo()
    {
        Start();
        StatisticsData statistics = User.GameStatistics!;

        // MaxCount - 1 is the highest colour and has to fall into the last slot. A colour added
        // without room in the array would fail here, and so would a pack beyond Store_PayPack1, as
        // its gold is looked for at the end.
        statistics.AddEatBlock(TBlockColor.MaxCount - 1, 3);
        statistics.PayGetGolds((int)PayIndex.Store_PayPack1, 300);

        Assert.Equal((3, 300), (statistics.TotalEatSomeBlocks[^1], statistics.PayGolds[^1]));
    }

    [Fact]
    public void WhatAnotherPlayerMustNotFindLeavesWithTheAccount()
    {
        // Gives the player finished stages, so that there is progress to clear.
        StartBefore(61);
        User.DisplayName = "Marigold";
        User.Coins = 70;
        User.Reputation = 5;
        LessonsLearnt.Of(FtueType.Map).Value = 22;
        CloudStore.Instance!.ClearLocalProgress();
        // Stages, stars, name and lessons go back to a beginner's values, while the 70 coins and
        // the reputation of 5 stay.
        Assert.Equal((1, 0, 0, "User", 70, 5), (User.StageAvailableCount, User.FinishedStageCount, User.TotalStar, User.DisplayName, User.Coins, User.Reputation));
        Assert.Equal(0, LessonsLearnt.Of(FtueType.Map).Value);
    }

    /// <summary>
    /// Gives i + 1, so neighbouring numbers differ and two properties under one key would be
    /// noticed. A bool is true for any i, which is not its zero value, and an enum may get a number
    /// without a name. For a list the value is the int in its last slot.
    /// </summary>
    private static object Value(int i, Type type) =>
        type.IsEnum ? Enum.ToObject(type, i + 1) : Convert.ChangeType(i + 1, type == typeof(SavedNumbers) ? typeof(int) : type);
}
