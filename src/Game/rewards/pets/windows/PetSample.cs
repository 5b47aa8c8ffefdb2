using Engine.Scenes;

namespace Game.Rewards;

/// <summary>For the gallery: the pets' window of a player who owns five of them, at one pet.</summary>
public sealed class PetSample : Component
{
    private const int DrawPrice = 100;

    private static readonly OrderedDictionary<PetEnum, int> Levels = PetText.Read("9,2,4,5,1,1,2,3,5,1");

    public override TickPhase Phase => TickPhase.Behaviour;

    public PetEnum Pet { get; set; }

    public int Points { get; set; }

    protected override void OnStart()
    {
        List<PetData> pets = PetData.Load();
        PetShelf shelf = Node.GetBelow<PetShelf>()!;
        shelf.Show(pets, Levels.GetValueOrDefault);
        shelf.OnChoose = Show;
        Show(pets.Find(pet => pet.id == Pet)!);
        shelf.ScrollTo(Pet);

        void Show(PetData pet)
        {
            int level = Levels.GetValueOrDefault(pet.id);
            shelf.Mark(pet.id);
            Node.GetBelow<PetPage>()!.Show(pet, level, new PetPrice(pet.exps.ElementAtOrDefault(level - 1) is > 0 and int price ? price : DrawPrice, Points));
        }
    }
}
