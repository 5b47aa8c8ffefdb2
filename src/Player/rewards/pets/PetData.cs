using Game.App;
using Game.Board;
using Game.Config;
using static Game.Config.TableField;
using static Game.Rewards.PetUnlock;

namespace Game.Rewards;

/// <summary>A row of the table of pets.</summary>
public sealed record PetData
{
    public const string File = "PetData";

    /// <summary>The open stage of a pet that no stage opens.</summary>
    public const int NoStage = 9999;

    private const string StageWord = "stage";
    private const int PowerSavedByLevel = 20;

    private static readonly (string Word, PetUnlockCondition Condition)[] Conditions =
    [
        ("gold", PetUnlockCondition.Gold), ("petpoint", PetUnlockCondition.PetPoint), ("challengerank", PetUnlockCondition.ChallengeRank),
    ];

    public PetEnum id { get; init; }

    public PetType type { get; init; }

    /// <summary>Pet points from each level to the next.</summary>
    public IReadOnlyList<int> exps { get; init; } = [];

    public IReadOnlyList<int> golds { get; init; } = [];

    public string name => Localization.Get(NameKey);

    public int rarity { get; init; }

    /// <summary>It joins the player who has finished so many stages.</summary>
    public int openStage { get; init; }

    /// <summary>The pieces that fill its power.</summary>
    public TBlockColor collectColor { get; init; }

    /// <summary>At level 1.</summary>
    public int needPowerPoint { get; init; }

    public bool canUseInChallenge { get; init; }

    /// <summary>Its share in the draw; 0 for one that isn't hidden.</summary>
    public int weight { get; init; }

    public PetUnlock? unlock { get; init; }

    public bool IsHidden => weight > 0;

    /// <summary>The worst rank in the challenge that opens it, if one does.</summary>
    public int? OpenRank => unlock is { condition: PetUnlockCondition.ChallengeRank } ? unlock.param : null;

    public string NameKey => $"PetName{(int)id}";

    public string SkillKey => $"PetUnlockInfo{(int)id}";

    public string TypeKey => $"PetType{(int)type}";

    public string Picture => $"Block{(int)id}";

    public string LockedPicture => $"{Picture}_1";

    public string BigPicture => $"BlockBig{(int)id}";

    /// <inheritdoc cref="ConfigTable.ReadWhole"/>
    public static List<PetData> Load() => ConfigTable.ReadWhole(File, Parse);

    public int NeedPowerAt(int level) => needPowerPoint - PowerSavedByLevel * (level - 1);

    private static PetData Parse(string[] fields)
    {
        string opens = fields[6];
        PetUnlock? unlock = Conditions
            .Where(entry => opens.StartsWith(entry.Word, StringComparison.Ordinal))
            .Select(entry => new PetUnlock(entry.Condition, NumberAfter(entry.Word, opens)))
            .FirstOrDefault();
        var pet = new PetData
        {
            id = (PetEnum)Count(fields[0]),
            exps = [.. fields[2].Split(',').Select(Count)],
            golds = [.. fields[3].Split(',').Select(Count)],
            type = (PetType)Count(fields[4]),
            rarity = Count(fields[5]),
            unlock = unlock,
            openStage = unlock is not null ? NoStage : opens.StartsWith(StageWord, StringComparison.Ordinal) ? NumberAfter(StageWord, opens) : Count(opens),
            needPowerPoint = Count(fields[7]),
            collectColor = (TBlockColor)Count(fields[8]),
            canUseInChallenge = Count(fields[9]) == 1,
            weight = Count(fields[10]),
        };
        return pet.exps.Count >= PetManager.MAX_LEVEL - 1 ? pet : throw new FormatException("A level has no price");
    }

    private static int NumberAfter(string word, string text) => Count(text[(word.Length + 1)..]);
}
