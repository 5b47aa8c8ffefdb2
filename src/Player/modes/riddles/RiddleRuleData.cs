using Game.Config;
using static Game.Config.TableField;

namespace Game.Modes;

/// <summary>How much friends can help with one kind of box. The rows stand in the order of the boxes.</summary>
/// <param name="helpFriendCount">With so many cuts taken in a riddle, no friend helps with this box any more.</param>
/// <param name="reduceTimePerFriend">In hours.</param>
public sealed record RiddleRuleData(string name, int id, int rewardId, int openTime, int helpFriendCount, int reduceTimePerFriend, int minOpenTime)
{
    public const string File = "BoxStageRule";

    /// <summary>The riddles do without the rows that can't be read.</summary>
    public static List<RiddleRuleData> Load() => ConfigTable.Read(File, Parse, mayBeEmpty: false);

    private static RiddleRuleData Parse(string[] row) =>
        new(row[0], Number(row[1]), Number(row[2]), Number(row[3]), Number(row[4]), Number(row[5]), Number(row[6]));
}
