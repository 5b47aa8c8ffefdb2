namespace Game.Events;

public sealed partial class MissionManager
{
    /// <summary>What a mission asks for, and what its values after the target mean. The numbers stand in the table.</summary>
    public enum MissionCase
    {
        /// <summary>In one try; the stage and the kind of piece.</summary>
        CollectColorsInStage,

        /// <summary>The kind of piece.</summary>
        CollectColors,

        /// <summary>The stage.</summary>
        FinishStageWithStar,
        FinishStage,

        /// <summary>The item; without one, any.</summary>
        UseItem,

        /// <summary>Runs that were begun.</summary>
        Challenge,

        /// <summary>Stages won in one run.</summary>
        FinishChallengeStage,
        GetStars,

        /// <summary>The target is a level; the pet.</summary>
        UpgragePet,

        /// <summary>The pet stands in place of a target.</summary>
        UnlockPet,

        /// <summary>The pet.</summary>
        UsePetSkill,
        FriendsCount,

        /// <summary>The riddle stands in place of a target.</summary>
        RiddleStageClear,

        /// <summary>The target counts riddles; the boxes that each must have given.</summary>
        RiddleBoxOpen,
        RiddleSubLevelPass,

        /// <summary>Nothing counts for it.</summary>
        ChallengeRankByDay,
    }
}
