using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Modes;
using Game.Rewards;
using Game.Shop;

namespace Game.Map;

/// <content>Whether a window that comes again and again may come now.</content>
public static partial class MapPopManager
{
    private const int VersionSlot = 0;
    private const int NoticeSlot = 2;
    private const int DailySlot = 3;

    // Seconds of real time.
    private const int ActivityCoolDown = 720;
    private const int DailyVideoCoolDown = 300;
    private const int GiftCoolDown = 300;
    private const int ChallengeCoolDown = 480;

    private const int FirstStageWithChallengeNotice = 30;

    private static double _lastPopActivity;
    private static double _lastPopDailyTime;
    private static double _lastPopGiftPackTime;
    private static double _challengePopSpace;

    private static double Now => GameClock.Current.RealTime;

    private static LocalUser User => LocalUser.Current;

    private static bool IsWalkDue => Journey.IsWalkDue;

    private static bool KnowsChallenge => GameEnviroment.Instance.UseChallenge && ChallengeManager.IsOn && User.StageAvailableCount >= FirstStageWithChallengeNotice;

    /// <summary>True when a festival's invitation was queued.</summary>
    public static bool PopActivite() => !IsWalkDue && TakeTurn(ref _lastPopActivity, ActivityCoolDown) && FestivalManager.Instance?.LoginPush() == true;

    /// <summary>True only for the day's reward itself, not for the offer to have it again for a video.</summary>
    public static bool PopDailyReward()
    {
        if (!Invitations.HasSignIn)
        {
            return false;
        }

        if (SignIn.IsDue)
        {
            Analytics.DesignEvent("DailyRewards:NormalPop");
            Invite<UIDailyRewards>(DailySlot);
            return true;
        }

        if (!IsWalkDue && Now - _lastPopDailyTime >= CoolDown(DailyVideoCoolDown)
            && GlobalVars.Ads?.CanPlayVideo(AdPlacement.Of(UIDailyRewards.Placement)) == true && SignIn.CanRepeat)
        {
            _lastPopDailyTime = Now + CoolDown(DailyVideoCoolDown);
            Invite<UIDailyRewards>(DailySlot);
        }

        return false;
    }

    /// <summary>True when the wheel was queued.</summary>
    public static bool PopLuckyDraw()
    {
        if (!Invitations.InviteToWheel(UIActivityDraw.CanWatchVideo(UIActivityDraw.freeSpin)))
        {
            return false;
        }

        Analytics.DesignEvent("Gamb:Pop");
        return Invite<UIActivityDraw>(DailySlot);
    }

    /// <summary>Asks for a gift offer.</summary>
    public static void PopGiftBag(GiftBagManager.PopPos popPos)
    {
        if (GiftBagManager.Instance is not { Active: true } gifts || Windows.Existing<UIGift>() is { popPos: not GiftBagManager.PopPos.None }
            || IsWalkDue || FtueManager.Instance.HasFtue() || !TakeTurn(ref _lastPopGiftPackTime, GiftCoolDown))
        {
            return;
        }

        gifts.PopGift(popPos, Queue, fromHud: false);

        // A position without a waiting window would keep all later offers away.
        void Queue()
        {
            UIGift offer = Windows.Get<UIGift>();
            if (SetPopWindowInMap(offer, CommonSlot))
            {
                offer.popPos = popPos;
            }
        }
    }

    /// <summary>The last challenge's reward if there is one, else the invitation to today's.</summary>
    public static void PopStartChallenge()
    {
        bool rewarded = ChallengeManager.CanGetChallengeReward;
        if (KnowsChallenge && rewarded)
        {
            PopChallengeReward();
        }
        else if (KnowsChallenge && Invitations.ComeAgain)
        {
            Invite<UIChallengeNotice>();
        }
    }

    public static void PopChallengeReward() => Invite<UIChallengeReward>();

    /// <summary>True when the challenge's notice was queued.</summary>
    public static bool PopStartChallengeFromNormalGame()
    {
        if (!KnowsChallenge || !Invitations.ComeAgain || IsWalkDue || User.StageAvailableCount > CapsConfig.TotalStageCount || ChallengeManager.HasChallengeToday
            || Now <= _challengePopSpace)
        {
            return false;
        }

        _challengePopSpace = Now + CoolDown(ChallengeCoolDown);
        Queue<UIChallengeNotice>();
        return true;
    }

    /// <summary>Without a cloud they wait: what they offer, such as a gift code, can't be had then.</summary>
    public static void PopNewNotice()
    {
        if (CloudInitializing.Instance is { IsOffLine: false } && CloudStore.Instance?.LocalNotice.Exists(notice => !notice.IsRead) == true)
        {
            SetPopWindowInMap(Windows.Get<UIServerNotice>(), NoticeSlot);
        }
    }

    public static void PopNewPet()
    {
        if (PetManager.Instance?.Newcomer is not null)
        {
            Queue<UIUnlockPet>();
        }
    }

    public static void PopNoticaions() => NotificationManager.Singleton?.PopNotification();

    /// <summary>A forced update is asked for every time, any other once a day.</summary>
    public static void PopNewVersion() => Guard.Run("asking for a new version", static () =>
    {
        int running = GameEnviroment.Instance.clientVersionNumber;
        int announced = AnnouncedVersion.Number;
        if (running >= announced || Windows.IsVisible<UIMessageBox>())
        {
            return;
        }

        GlobalVars.HasNewVersion = true;
        if (AnnouncedVersion.IsForced || (AnnouncedVersion.OfferedOn != GlobalVars.TimeNow.DayOfYear && CloudInitializing.Instance is { IsOffLine: false }))
        {
            UINewVersion window = Windows.Get<UINewVersion>();
            window.SetNewVersion(announced, running);
            SetPopWindowInMap(window, VersionSlot);
        }
    });

    private static int CoolDown(int seconds) => GameEnviroment.Instance.OpenDevModeOnMobile ? 1 : seconds;

    /// <param name="last">When it was done last; 0 for never.</param>
    private static bool TakeTurn(ref double last, int coolDown)
    {
        if (last > 0 && Now - last < CoolDown(coolDown))
        {
            return false;
        }

        last = Now;
        return true;
    }
}
