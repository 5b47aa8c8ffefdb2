using Game.App;
using Game.Board;
using Game.Shop;
using static Game.Rewards.PetEnum;

namespace Game.Rewards;

/// <summary>What each pet is good for, and how good at each level. Rules and texts take their figures from here.</summary>
internal static class PetSkills
{
    /// <summary>Who raises the score of which pieces.</summary>
    public static readonly (TBlockColor Color, PetEnum Pet)[] ScoreColors =
    [
        (TBlockColor.Purple, Pet_Anole1), (TBlockColor.Green, Pet_Anole2), (TBlockColor.Blue, Pet_Anole3), (TBlockColor.Yellow, Pet_Anole4),
    ];

    public static PurchasedItem ItemOf(PetEnum pet) => pet switch
    {
        Pet_Bear => PurchasedItem.ItemInGame_Hammer,
        Pet_Octopus => PurchasedItem.ItemInGame_Rainbow,
        Pet_Duck => PurchasedItem.ItemInGame_Resort,
        Pet_Crocodile => PurchasedItem.ItemInGame_Exchange,
        Pet_Joke => PurchasedItem.ItemPreGame_PlusStep,
        _ => PurchasedItem.None,
    };

    /// <summary>Of score or coins; 0 for a pet whose skill is another.</summary>
    public static int Percent(PetEnum pet, int level) => pet switch
    {
        Pet_Pirate => 5 + 5 * level,
        >= Pet_Anole1 and <= Pet_Anole4 => 10 * level,
        Pet_Anole5 => 20 * level,
        _ => 0,
    };

    /// <summary>What stands in the gap of its skill's text.</summary>
    public static string Figure(PetData pet, int level) => pet.id switch
    {
        Pet_Goat or Pet_Joke or Pet_Rabbit => $"{level}",
        _ when Percent(pet.id, level) is > 0 and int percent => $"{percent}%",
        _ => $"{pet.NeedPowerAt(level)}",
    };

    public static string Describe(PetData? pet, int level) =>
        pet is { id: >= Pet_Goat and <= Pet_Anole5 } ? Localization.Get(pet.SkillKey, Figure(pet, level)).Replace('@', '\n') : "";
}
