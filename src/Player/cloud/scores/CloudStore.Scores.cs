using Game.Config;

namespace Game.Cloud;

/// <summary>The boards of stages. The tag is "Riddle" for those of riddles, and empty or "Stage" for the others.</summary>
public sealed partial class CloudStore
{
    private readonly Dictionary<(int Level, string Tag), LevelBoard> _levelScoresMap = [];

    /// <summary>Results that their boards haven't got yet.</summary>
    internal bool HasUnsentScores => AllBoards.Any(static board => board.HasUnsent);

    private IEnumerable<LevelBoard> AllBoards =>
    [
        .. Enumerable.Range(1, LocalUser.Current.StageScores.Length).Select(stage => BoardOf(stage, "")),
        .. Enumerable.Range(1, LocalUser.Current.RiddleScores.Length).Select(riddle => BoardOf(riddle, "Riddle")),
    ];

    /// <summary>One number that ranks by stars or stages first, and then by points.</summary>
    public static int RankingValue(int steps, int points) => (steps * ChallengeLevelScore) + points;

    /// <summary>Offers a result to a board. If it doesn't get there, the next login offers it again.</summary>
    /// <param name="callback">The board holds it or something better.</param>
    /// <param name="onError">Also at once, without an account or for more points than a stage can give.</param>
    public void UploadLevelData(int level, int score, int star, string tag, Action? callback = null, Action? onError = null) =>
        BoardOf(level, tag).Upload(score, star, callback, onError);

    /// <summary>The best first. A board that was seen before comes at once, as it was then.</summary>
    public void GetLevelScoreData(int level, string tag, Action<List<CloudLevelData>>? onSuccess, Action? onError = null) =>
        BoardOf(level, tag).Get(onSuccess, onError);

    /// <summary>One after another: whoever comes back from a long journey has a hundred. After a failure the next login goes on.</summary>
    internal void UploadUnsentScores() => AllBoards.FirstOrDefault(static board => board.HasUnsent)?.UploadUnsent(UploadUnsentScores);

    private LevelBoard BoardOf(int level, string tag)
    {
        (int Level, string Tag) key = (level, tag.Length > 0 ? tag : "Stage");
        return _levelScoresMap.TryGetValue(key, out LevelBoard? board) ? board : _levelScoresMap[key] = new LevelBoard(key.Level, key.Tag);
    }
}
