using Game.Board;
using Game.BoardView;
using Game.Modes;
using Game.Shop;

namespace Game.Events;

public sealed partial class MissionManager
{
    /// <summary>A row of the table, and all that follows from it whoever plays.</summary>
    /// <param name="Values">The target, then up to two that say what counts.</param>
    public sealed record MissionData(int ID, MissionCase Type, int[] Values, GameRewards Rewards)
    {
        public int Value1 => Values.ElementAtOrDefault(1);

        public int Value2 => Values.ElementAtOrDefault(2);

        public int Target => Type switch
        {
            MissionCase.UnlockPet => 1,
            MissionCase.RiddleStageClear => RiddleManager.LEVEL_NUM,
            _ => Values[0],
        };

        /// <summary>The one that must be played for it, if any.</summary>
        public int? Stage => Type switch
        {
            MissionCase.CollectColorsInStage or MissionCase.FinishStageWithStar => Value1,
            MissionCase.FinishStage => Values[0],
            _ => null,
        };

        public int? Pet => Type switch
        {
            MissionCase.UnlockPet => Values[0],
            MissionCase.UpgragePet or MissionCase.UsePetSkill => Value1,
            _ => null,
        };

        public bool IsOfChallenge => Type is MissionCase.Challenge or MissionCase.FinishChallengeStage or MissionCase.UsePetSkill;

        public bool IsOfRiddles => Type is MissionCase.RiddleStageClear or MissionCase.RiddleBoxOpen or MissionCase.RiddleSubLevelPass;

        public string TitleKey => $"TxtMissionTitle{ID}";

        /// <summary>Takes the first value, and the name of pet or item or else the second value.</summary>
        public string ContentKey => $"TxtMissionContent{ID}";

        public string DiscribeKey => $"TxtMissionDiscribe{ID}";

        /// <summary>Of the pet or the item that it is about.</summary>
        public string? NameKey => Pet is { } pet ? $"PetName{pet}" : Type == MissionCase.UseItem ? $"ItemName{Value1}" : null;

        public string IconName => Type switch
        {
            MissionCase.CollectColorsInStage => BoardNames.PictureOfGoal((TBlockColor)Value2, stage: null),
            MissionCase.CollectColors => BoardNames.PictureOfGoal((TBlockColor)Value1, stage: null),
            MissionCase.FinishStageWithStar or MissionCase.GetStars => "IconStar",
            MissionCase.FinishStage => "pic-userdetails-levels",
            MissionCase.UseItem => $"{(PurchasedItem)Value1}",
            MissionCase.Challenge or MissionCase.FinishChallengeStage => "Campain",
            MissionCase.FriendsCount => "mail",
            _ when Pet is { } pet => $"Block{pet}",
            _ => IsOfRiddles ? "Riddle4" : "",
        };
    }
}
