using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Board;
using Game.Config;
using Game.Map;

namespace Game.Rewards;

/// <summary>The pets: what scripts can read of them, and what their table must hold.</summary>
internal sealed class PetsFeature : Feature
{
    private const string File = PetData.File;

    public override string? Moving => Windows.Front is UIPetList { IsRevealing: true } ? "a pet" : null;

    public override void Listen() => News.Listen<PetNews>(static _ => MapPopManager.PopNewPet());

    public override void AddTo(Dump dump) => dump.Add("pets", () => PetManager.Instance is { } pets ? Describe(pets) : "none");

    public override void Check(ConfigCheck check)
    {
        List<PetData> pets = PetData.Load();
        foreach ((int row, PetData pet) in pets.Index())
        {
            check.That((int)pet.id == row + 1, $"{File}: the ids don't count up from 1");
            Array.ForEach([pet.NameKey, pet.SkillKey, pet.TypeKey], key => check.Text(File, key));
            Array.ForEach([pet.Picture, pet.LockedPicture, pet.BigPicture], name => check.Picture(File, name));
            if (pet.openStage != PetData.NoStage)
            {
                check.Stage(File, Math.Max(1, pet.openStage));
            }
        }

        List<PetData> collectors = pets.FindAll(pet => pet.collectColor != TBlockColor.None);
        check.That(collectors.DistinctBy(pet => pet.collectColor).Count() == collectors.Count, $"{File}: two pets collect one colour");
        foreach (PetData pet in collectors)
        {
            check.Text(File, $"PetCollectType{(int)pet.collectColor}");
            check.That(pet.NeedPowerAt(PetManager.MAX_LEVEL) > 0, $"{File}: {pet.id} needs no power at its last level");
        }
    }

    private static JsonObject Describe(PetManager pets) => new()
    {
        ["count"] = pets.MyPets.Count,
        ["levels"] = new JsonObject(pets.MyPets.Select(pet => KeyValuePair.Create($"{pet.Key}", (JsonNode?)pet.Value.level))),
        ["new"] = string.Join(',', pets.NewPets),
        ["newcomer"] = $"{pets.Newcomer?.Id ?? PetEnum.None}",
        ["points"] = LocalUser.Current.PetPoint,
        ["slots"] = pets.SlotsText,
        ["openSlots"] = LocalUser.Current.ChallengeTakePetCount,
    };
}
