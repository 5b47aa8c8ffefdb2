using Game.App;
using Game.Board;
using static Game.Rewards.PetEnum;

namespace Game.Rewards;

// What the owned pets are worth to the rest of the game.
public sealed partial class PetManager
{
    private const int SecondsSavedByLevel = 60;
    private const int JokerSteps = 2;

    /// <summary>For <see cref="PlayerValues.PetLevels"/>. The board adds the bonus, and nobody else.</summary>
    public Dictionary<TBlockColor, int> ScoreLevels
    {
        get
        {
            Dictionary<TBlockColor, int> levels = [];
            foreach ((TBlockColor color, PetEnum pet) in PetSkills.ScoreColors)
            {
                if (Owns(pet))
                {
                    levels.Add(color, LevelOf(pet));
                }
            }

            return levels;
        }
    }

    /// <summary>Seconds by which each heart comes sooner. Those that came while the game was closed are counted before the manager is made.</summary>
    public static int GetReduceHeartInterval() =>
        SecondsSavedByLevel * (Instance?.LevelOf(Pet_Rabbit) ?? (GlobalVars.InitFinished ? 0 : PetText.Read(User.Pets).GetValueOrDefault(Pet_Rabbit)));

    public static int GetPetExtraChallengeScore(PetEnum id, int level) => id switch
    {
        Pet_Goat => level,
        Pet_ChallengeScore => 2 * level,
        _ => 0,
    };

    /// <summary>Tickets a day beyond the first.</summary>
    public int GetPetExtraChallengeChance() => LevelOf(Pet_Goat);

    /// <summary>Coins on top of those that a stage of the challenge pays.</summary>
    public int GetPetExtraChallengeGold(int gold) => ShareOf(gold, Pet_Anole5);

    /// <summary>Score on top of that of a stage of the challenge.</summary>
    public int GetPetExtraStageScore(int score) => ShareOf(score, Pet_Pirate);

    /// <param name="stagesPlayed">In the running challenge, before the stage that begins.</param>
    public int GetPetExtraChallengeSteps(int stagesPlayed) => LevelInSlot(Pet_Joke) > stagesPlayed ? JokerSteps : 0;

    public int GetPetExtraChallengeScore(PetEnum id) =>
        GetPetExtraChallengeScore(id, GetPetData(id)?.type == PetType.PetType_Passive ? LevelOf(id) : LevelInSlot(id));

    /// <summary>At its level and the next. One that isn't owned has level 1 for both.</summary>
    public void GetPetSkillDescription(PetEnum petid, out string skillcurrent, out string skillnext)
    {
        skillcurrent = PetSkills.Describe(GetPetData(petid), Math.Max(1, LevelOf(petid)));
        skillnext = PetSkills.Describe(GetPetData(petid), LevelOf(petid) + 1);
    }

    /// <summary>At any level and the next. Here the goat counts the day's own ticket too.</summary>
    public void GetPetSkillDescription(PetEnum petid, int petlevel, out string skillcurrent, out string skillnext)
    {
        int level = Math.Max(1, petlevel) + (petid == Pet_Goat ? 1 : 0);
        skillcurrent = PetSkills.Describe(GetPetData(petid), level);
        skillnext = PetSkills.Describe(GetPetData(petid), level + 1);
    }

    private int LevelInSlot(PetEnum pet) => PetsUsedInChallenge.Contains(pet) ? LevelOf(pet) : 0;

    private int ShareOf(int amount, PetEnum pet) => LevelInSlot(pet) is > 0 and int level ? (int)((long)amount * PetSkills.Percent(pet, level) / 100) : 0;
}
