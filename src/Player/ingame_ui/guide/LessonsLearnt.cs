using Game.Config;

namespace Game.IngameUi;

/// <summary>Up to which stage the player knows the guided lessons of a kind.</summary>
public static class LessonsLearnt
{
    public static Saved<int> Of(FtueType type) => new($"FtueType_{(int)type}", 0);

    /// <summary>What the player has learnt on another machine isn't taught again.</summary>
    public static void CatchUp()
    {
        Of(FtueType.Game).Value = LocalUser.Current.FinishedStageCount;
        Of(FtueType.Map).Value = LocalUser.Current.FinishedStageCount;
    }

    /// <summary>The next player of this save has yet to learn all of it.</summary>
    public static void Forget()
    {
        Of(FtueType.Game).Delete();
        Of(FtueType.Map).Delete();
    }
}
