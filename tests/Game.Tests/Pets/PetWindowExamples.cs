/*
 * Shows the pet list in its different states, along with the greeting of a new pet and the offer
 * of a slot. The helpers write the save, have PetManager read it again, and then open the window,
 * because the window shows what the manager holds at that time.
 */
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Rewards;
using Game.Tests.AllWindows;

namespace Game.Tests.Pets;

/// <summary>Every pet with its name and its skill, and each face of the list.</summary>
public sealed class PetWindowExamples : IWindowExamples
{
    private static readonly PetEnum[] All = [.. Enumerable.Range(1, 13).Select(id => (PetEnum)id)];

    public IEnumerable<WindowExample> Examples =>
    [
        .. All.Select(pet => WindowExample.Of<UIPetList>($"{pet}", _ => List(pet, $"{(int)pet},4", points: 500))),
        WindowExample.Of<UIPetList>("no points", _ => List(PetEnum.Pet_Anole1, "9,4")),
        WindowExample.Of<UIPetList>("some points", _ => List(PetEnum.Pet_Anole1, "9,4", points: 200)),
        WindowExample.Of<UIPetList>("grown", _ => List(PetEnum.Pet_Anole1, "9,5")),
        WindowExample.Of<UIPetList>("to come", _ => List(PetEnum.Pet_Anole4, "")),
        WindowExample.Of<UIPetList>("for a rank", _ => List(PetEnum.Pet_Pirate, "")),
        WindowExample.Of<UIPetList>("secret", _ => List(PetEnum.Pet_Joke, "")),
        WindowExample.Of<UIPetList>("types", _ => Help("PetTypeHelp")),
        WindowExample.Of<UIPetList>("coins", _ => Help("BuyPetPointHelp")),
        .. ((int[])[1, 2, 4, 12]).Select(id => WindowExample.Of<UIUnlockPet>($"pet {id}", _ => Greet(id))),
        .. ((int[])[1, 2]).Select(slot => WindowExample.Of<UIBuyPetPosition>($"slot {slot}", _ => UIBuyPetPosition.BuyPosition(slot))),
    ];

    /// <summary>
    /// The text holds pairs of a pet's number and its level: "9,4" is pet 9 at level 4, and an
    /// empty text means no pets.
    /// </summary>
    private static void Own(string pets)
    {
        DB.SetString("Pets", pets);
        PetManager.Instance!.Reload();
    }

    /// <summary>
    /// Points are set even when none are given, so that those of an earlier example do not show up
    /// in this one.
    /// </summary>
    private static UIPetList List(PetEnum pet, string owned, int points = 0)
    {
        Own(owned);
        LocalUser.Current.PetPoint = points;
        return Windows.Open<UIPetList>(list => list.SetShowPet(pet));
    }

    private static void Help(string button) => List(PetEnum.Pet_Anole1, "9,4").GetChildComponent<Button>(button).OnClick!();

    private static void Greet(int id)
    {
        Own($"{id},1");
        // Set before the window is opened, which takes the pet to greet from the save and not from
        // an argument.
        DB.SetInt("PetToAnnounce", id);
        Windows.Open<UIUnlockPet>();
    }
}
