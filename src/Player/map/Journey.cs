using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Rewards;

namespace Game.Map;

/// <summary>How far the player has come, and what the map still owes them for it. All of it outlives a restart.</summary>
public static class Journey
{
    /// <summary>The newest open stage.</summary>
    public static int Newest => LocalUser.Current.StageAvailableCount;

    /// <summary>The stage whose win takes the player further. It may lie behind a closed gate.</summary>
    public static int Next => IsAtClosedGate ? Newest + 1 : Newest;

    /// <summary>The stage before a gate is won, and the one behind it isn't open.</summary>
    public static bool IsAtClosedGate =>
        LocalUser.Current.FinishedStageCount == Newest && Newest != CapsConfig.TotalStageCount && CapsConfig.IsNextToBlocker(Newest);

    /// <summary>The last stage of the map is won.</summary>
    public static bool IsAtItsEnd => LocalUser.Current.FinishedStageCount >= CapsConfig.TotalStageCount;

    /// <summary>The head has yet to walk to the newest stage, or to the gate behind it.</summary>
    public static bool IsWalkDue
    {
        get => LocalUser.Current is { NeedMoveHeadToNextStage: 1 } or { NeedMoveHeadToGate: true };
        set
        {
            LocalUser.Current.NeedMoveHeadToNextStage = value ? 1 : 0;
            LocalUser.Current.NeedMoveHeadToGate = false;
        }
    }

    public static bool IsStoryDue
    {
        get => GlobalVars.NeedPlayArearTip == 1;
        set => GlobalVars.NeedPlayArearTip = value ? 1 : 0;
    }

    public static bool OwesAShow => IsWalkDue || IsStoryDue;

    /// <summary>The last stage that is drawn open: a new one opens when the head comes.</summary>
    public static int Reached => IsStoryDue || (IsWalkDue && !IsAtClosedGate) ? Math.Max(1, Newest - 1) : Newest;

    /// <summary>The player has yet to see one of these, whenever the game was left. Asked in each tick, so not with HasFlag, which leaves garbage until it is compiled in earnest.</summary>
    public static bool Owes(MapNews news) => (LocalUser.Current.UnseenNews & news) != MapNews.None;

    public static void Announce(MapNews news) => LocalUser.Current.UnseenNews |= news;

    /// <summary>They were seen, or the player has gone on without them.</summary>
    public static void NoteSeen(MapNews news)
    {
        if (Owes(news))
        {
            LocalUser.Current.UnseenNews &= ~news;
        }
    }

    /// <summary>The head has come to the newest stage, or to the gate behind it.</summary>
    public static void Arrive()
    {
        IsWalkDue = false;

        // What belonged to the place before is no news any more.
        NoteSeen(~MapNews.Lasting);
        GlobalVars.ArriveNewLevel = true;
        Analytics.ResetCustomDimensions();
        CloudLoginManager.Instance?.UploadUserData();
        if (GiftBagManager.Instance is { Active: true } gifts)
        {
            gifts.StartCacheImg();
        }
    }

    /// <summary>The story of a new area is told. After that of the first, the head sets out.</summary>
    /// <returns>False if none was due.</returns>
    public static bool EndStory()
    {
        if (!IsStoryDue)
        {
            return false;
        }

        IsStoryDue = false;
        IsWalkDue |= Newest == 2;
        return true;
    }

    /// <summary>The gate before the player is open, and so is the stage behind it. The map has yet to show both.</summary>
    public static void PassGate()
    {
        OpenStage(Newest + 1);
        IsWalkDue = true;
        IsStoryDue = MapAreas.OpensWithStory(Newest);
        Analytics.SetLevel(Newest);
        WinningStreak.Instance?.RweardLevelUp();
        CloudLoginManager.Instance?.UploadUserData();
    }

    /// <summary>The player had won all stages, and this version brings more.</summary>
    public static void OpenAddedStages()
    {
        GlobalVars.VersionUp = false;
        IsWalkDue = true;
        if (!IsAtClosedGate)
        {
            OpenStage(LocalUser.Current.FinishedStageCount + 1);
        }
    }

    private static void OpenStage(int stage) => LocalUser.Current.StageAvailableCount = stage;
}
