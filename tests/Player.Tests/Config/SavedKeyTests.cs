/*
 * Holds a list of the entries found in players' saves against those that the code declares now, so
 * that no key, type or starting value is changed by accident. Shared collects the static entries
 * of the whole game assembly by reflection, and OfOne those that belong to objects, from one
 * object of each kind. Describe turns each into the text form used in InSaves, and Keys takes the
 * lines of that list apart into the same form. The test then looks for listed texts that no entry
 * produces.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Rewards;
using Game.Shop;
using Game.Social;

namespace Player.Tests.Config;

public sealed class SavedKeyTests : PlayerTest
{
    /// <summary>What players' saves hold beside the profile: the type, what stands for a missing entry, and the keys. A value can be given up, but never goes on under another.</summary>
    private const string InSaves =
        """
        ActivityItem: Activitys
        Boolean False: BiftBagPopLimit_7 GDPRUser GetGiftGuidReward GiftGuidProgress GooglePlayLoginState HasGiveFacebookGold HeartBeforeFirstStep JumpGiftGuide KEY_ALREADY_MIN_COIN
        Boolean False: KEY_HAD_FREE_SUBSCRIBE KEY_SUBSCRIBE_SUCCESS Key_Chasing_Had_Bonus Key_Chasing_Had_Box Key_Clear_DataHalloween Key_Had_RewardHalloween5
        Boolean False: Key_Season_OverHalloween NeedPopRate PiggyExpiryUntold Subscription_vip Track_Registation VideoDaily
        ChasingState UnStart: Key_User_Chasing_State
        ChasingViewState None: Key_Chasing_View_State
        Claim: RewardCodeClaims
        DateTime 01/01/0001 00:00:00: ActivityDailyDate ActivityLuckyDrawDate ActivityPhoneFareLoginDate FreeHeartEndTime KEY_LAST_NOHEART_DATE
        DateTime 01/01/0001 00:00:00: KEY_LAST_REWARD_DATE KEY_PIGGY_OPEN_TIME Key_Chasing_Start_Limit_Date Key_Collect_Week Key_Energy_Change_TimeHalloween
        DateTime 01/01/0001 00:00:00: Key_Get_Free_Energy_TimeHalloween Key_Last_Start_Chasing_Date Key_User_Open_Date_Chasing StartDate Win_Key_Last_Active
        Int32 -1: ActivityLukyDrawRandIndex ActivityLukyDrawRandSecIndex CurrentGiftBagId_1 GooglePlayLoginType Key_Last_Collect_Color LastShowNewVersionDay LuckyDrawOwedSector
        Int32 -1: TimeStageCurrentIndex TimeStageFinishedIndex TimeStageRewardIndex
        Int32 0: ActivityDailyProgress ActivityLuckyDrawChance ActivityLuckyDrawPayedTimes ActivityLuckyDrawTimes ActivityPhoneFareLoginDay
        Int32 0: ActivityRewardGetProgress BackDay BanClient BlockerStage_20 ClientVersion ContinuousFailCount CurrentGiftBagPopCount_1
        Int32 0: DownloadedConfigVersion DownloadedNetResource ForceUpdate FriendHeart FtueType_1 GiftPackVideoPlayCount_1 KEY_PIGGY_COIN
        Int32 0: KEY_PIGGY_RESET_TIMES KEY_PIGGY_TYPE Key_Chasing_Drawn_Reward Key_Collect_Count Key_Collect_Reward_State Key_FinishStageIdHalloween
        Int32 0: Key_Key_Generate_Times Key_New_Stage_In_Chasing Key_Start_Chasing_Stage LastRewardBoard LocalChallengeDataMyLevel LocalChallengeDataMyScore
        Int32 0: LuckyDrawItemFreeCount LuckyDrawOwedMultiple LukyDrawFreeTimes LukyDrawWithTotalCount MissionBtnLastClickDay OpenGameCount PaymentCount
        Int32 0: RewardCodeClaimCount RollbackVersion SendFriendHeart ServerTimeToLocalInterval StageBeforeDownload TimeBag TimeStageTrigger
        Int32 0: UIGameEndWatchVideoCount USER_PAY_TIMES UsedItemCount Win_Key_Current_Level
        Int32 1: SubscriptionFreeTrial_vip
        Int32 3: Christmas_Key_Energy_Count
        Int32 4: GiftGuidStage
        Int32 5: Key_Energy_CountHalloween
        Int64 0: FBTokenTimeOutDate GetHeartTime1 GiftBagVersion GiftPackVideoPlayTime_1 LastOrderId LowCoinsTime LuckyDrawCountDown PassStageTime RegDay
        Int64 0: StartGiftTime_1 SteadyClockLead SteadyClockSeen SubscriptionLeftTime_vip TimeBagExpireDate TimeStageEndTime firstViewHeartAd
        NoticeItem: ServerNotice
        PetEnum None: PetToAnnounce
        SavedNumbers: CanGetChallengeRewardLevelToday FreeItems Key_Past_SeasonsHalloween Key_Stage_StarsHalloween PetsNew TimeStages
        SavedSecret: FBToken kiitoken savedtoken
        Single 0: PlayTime
        StarterStep GameInited: StarterStep
        String []: NotificationGift SaveNotification
        String: ActivityTimeDate AutoGenDevicesId ChallengeRewardOwed CountDownString DownloadedConfigContent EventLeftOvers FBID FBLoginAdapter_HeadUrl FBLoginAdapter_Id
        String: FBLoginAdapter_NickName GameStatistics HeadUrl LocalChallengeDataDate NewVersion NewVersionContents NewVersionUrl Orders ServerExtend
        String: SettledMessages SocialGoldOwedTo SocialHeadUrl TimerItems UnansweredLike UnsentDisplayName UnsentHead
        TimeStageType None: TimeStageType
        """;

    /// <summary>
    /// DeclaredOnly keeps inherited members out, so the entries of a base class have to be asked
    /// for by that class itself.
    /// </summary>
    private const BindingFlags Any = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    [Fact]
    public void WhatAnyVersionHasSavedIsFoundAgain()
    {
        // The game must run first, as some of the owners below, such as the festival, come from
        // its managers.
        Start();
        // Collected before the save is emptied. The last two have keys made from a number or a
        // kind, so one example of each stands in the list.
        SavedEntry[] entries = [.. Shared(), .. OfOne(), OfferSlot.IsRetired(new CloudGiftBag { Id = 7 }), LessonsLearnt.Of(FtueType.Map)];
        // With no entry left in the save, each Value gives what stands for a missing one, which is
        // the part that InSaves records.
        DB.DeleteAll();
        // Compares in one direction only: a new entry in the code passes, while one that was
        // removed, renamed, retyped or given another starting value is named in the failure.
        Assert.Empty(InSaves.Split('\n').SelectMany(Keys).Except(entries.Select(Describe)));
    }

    /// <summary>
    /// "Int32 -1: A B" becomes "Int32 -1: A" and "Int32 -1: B". The split is at a colon with a
    /// space, so the colons in 00:00:00 do no harm. A line that doesn't give two parts throws, lest
    /// its keys go unchecked.
    /// </summary>
    private static IEnumerable<string> Keys(string line) =>
        line.Split(": ") is [string kind, string keys] ? keys.Split(' ').Select(key => $"{kind}: {key}") : throw new InvalidDataException(line);

    /// <summary>
    /// Types with open type parameters are skipped, because their static fields can't be read
    /// without a concrete type.
    /// </summary>
    private static IEnumerable<SavedEntry> Shared() =>
        typeof(DB).Assembly.GetTypes().Where(static type => !type.ContainsGenericParameters).SelectMany(static type => EntriesOf(type, owner: null));

    /// <summary>Of what there are several: one of each kind.</summary>
    private static IEnumerable<SavedEntry> OfOne()
    {
        // Must be there by now, since the festival and two of its parts serve as owners below.
        FestivalActivity festival = FestivalManager.Instance!.halloweenActivity!;
        object[] owners =
        [
            new ChasingDay(), AccountBackups.LastDay, new OfferSlot(GiftBagManager.PopPos.Login), new SavedSDKUser(nameof(FBLoginAdapter)), new SavedSubscription("vip"), HeartLimit.Taken, HeartLimit.Given,
            festival.energy, festival.rewards[0], new Gate(CapsConfig.Blockers[0]),
        ];
        // The festival is asked twice: as its own class in the loop, and as FestivalActivity here,
        // because the search leaves out what a class inherits.
        return [.. owners.SelectMany(static owner => EntriesOf(owner.GetType(), owner)), .. EntriesOf(typeof(FestivalActivity), festival)];
    }

    /// <summary>
    /// Without an owner the static members are read, and with one the instance members. OfType
    /// drops fields that are null or hold something else, whereas properties are picked by their
    /// declared type before they are read.
    /// </summary>
    private static IEnumerable<SavedEntry> EntriesOf(Type type, object? owner) =>
    [
        .. type.GetFields(Any).Where(field => field.IsStatic == owner is null).Select(field => field.GetValue(owner)).OfType<SavedEntry>(),

        // Those whose key is made for each look.
        .. from property in type.GetProperties(Any)
           where property.PropertyType.IsAssignableTo(typeof(SavedEntry)) && property.GetMethod!.IsStatic == owner is null
           select (SavedEntry)property.GetValue(owner)!,
    ];

    /// <summary>
    /// An entry holding an int, with 0 for a missing value and the key BackDay, becomes "Int32 0:
    /// BackDay". A type without exactly one type argument goes by its own name, as SavedNumbers
    /// does.
    /// </summary>
    private static string Describe(SavedEntry entry)
    {
        Type type = entry.GetType();
        string kind = type.GetGenericArguments() is [var held] ? held.Name : type.Name;
        // Null where the type has no property of that name. Null and lists add no text below, and
        // TrimEnd then removes the space left after the kind.
        object? initial = type.GetProperty("Value")?.GetValue(entry);
        // Asked of SavedEntry itself, where Key is declared, with flags that also find it if it
        // isn't public.
        object? key = typeof(SavedEntry).GetProperty("Key", Any)!.GetValue(entry);
        // The invariant culture keeps dates and numbers in the form written in InSaves, whatever
        // the machine's language.
        return $"{string.Create(CultureInfo.InvariantCulture, $"{kind} {(initial is IList ? "" : initial)}").TrimEnd()}: {key}";
    }
}
