using System.Globalization;

namespace Game.Rewards;

/// <summary>Owned pets as the save and the account hold them: "9,3,4,1," is pet 9 at level 3 and pet 4 at level 1.</summary>
internal static class PetText
{
    /// <summary>Skips pairs that can't be read. Of two with one id the higher level holds.</summary>
    public static OrderedDictionary<PetEnum, int> Read(string text)
    {
        var levels = new OrderedDictionary<PetEnum, int>();
        foreach (string[] pair in text.Split(',', StringSplitOptions.RemoveEmptyEntries).Chunk(2))
        {
            if (pair.Length == 2 && int.TryParse(pair[0], CultureInfo.InvariantCulture, out int id) && int.TryParse(pair[1], CultureInfo.InvariantCulture, out int level))
            {
                levels[(PetEnum)id] = Math.Max(levels.GetValueOrDefault((PetEnum)id), Math.Clamp(level, 1, PetManager.MAX_LEVEL));
            }
        }

        return levels;
    }

    public static string Write(IEnumerable<PetObj> pets) => string.Concat(pets.Select(pet => Pair(pet.Id, pet.level)));

    /// <summary>All pets of both texts by their ids, each at its better level.</summary>
    public static string Merge(string one, string other) =>
        string.Concat(Read(one).Concat(Read(other)).GroupBy(pet => pet.Key, pet => pet.Value).OrderBy(pet => pet.Key).Select(pet => Pair(pet.Key, pet.Max())));

    private static string Pair(PetEnum id, int level) => string.Create(CultureInfo.InvariantCulture, $"{(int)id},{level},");
}
