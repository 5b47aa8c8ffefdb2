using Game.Cloud;
using Game.Config;
using Game.Rewards;

namespace Game.Social;

/// <summary>What the profile window tells of a player, from the save or from an account.</summary>
public sealed record PlayerProfile(string Name, string Head, string NumberId, IReadOnlyList<PetObj> Pets)
{
    private const int StarsOfAStage = 3;

    public int Level { get; init; }

    public int Stars { get; init; }

    public int Reputation { get; init; }

    public int PetPoints { get; init; }

    public int Likes { get; init; }

    public static PlayerProfile Of(LocalUser user) => new(user.GetDisplayName(), OwnHead.Text, user.UserShortId, [.. PetManager.Instance?.MyPets.Values ?? []])
    {
        Level = Math.Max(user.FinishedStageCount, 1),
        Stars = user.TotalStar,
        Reputation = user.Reputation,
        PetPoints = user.PetPoint,
        Likes = user.Sentiment,
    };

    public static PlayerProfile Of(CloudGameUser other) => new(other.DisplayName, other.HeadUrl, $"{other.NumberId}", [.. (PetManager.Instance?.GetPetsMap(other.Pets) ?? []).Values])
    {
        Level = other.AvailabeStage,
        Stars = other.Stars.Sum(stars => Math.Clamp(stars, 0, StarsOfAStage)),
        Reputation = other.ChallengeReputation,
        PetPoints = other.ChallengeFriendPoint,
        Likes = other.Sentiment,
    };
}
