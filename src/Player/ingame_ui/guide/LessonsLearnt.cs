using Game.Config;

namespace Game.IngameUi;

/// <summary>Up to which stage the player knows the guided lessons of a kind.</summary>
public static class LessonsLearnt
{
    public static int Of(FtueType type) => DB.GetInt(KeyOf(type));

    public static void Set(FtueType type, int stage) => DB.SetInt(KeyOf(type), stage);

    /// <summary>What the player has learnt on another machine isn't taught again.</summary>
    public static void CatchUp()
    {
        Set(FtueType.Game, LocalUser.Current.FinishedStageCount);
        Set(FtueType.Map, LocalUser.Current.FinishedStageCount);
    }

    private static string KeyOf(FtueType type) => $"FtueType_{(int)type}";
}
