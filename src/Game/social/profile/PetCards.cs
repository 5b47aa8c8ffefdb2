using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Rewards;

namespace Game.Social;

/// <summary>A player's pets in two rows. Up to eight fill them row by row; more go on to the right, and scroll.</summary>
public sealed class PetCards : Component
{
    private const int Rows = 2;
    private const int ColumnsInView = 4;

    private static readonly Vector2 Step = new(108, -124);

    [NotCopied]
    private CellList? _cards;

    /// <summary>The others are copies of it.</summary>
    public Node First { get; set; } = null!;

    /// <summary>Lie below the first cards, so that a few pets don't look lost.</summary>
    public Node Places { get; set; } = null!;

    /// <summary>Is seen when there is no pet.</summary>
    public Node Empty { get; set; } = null!;

    /// <param name="pressed">None where the cards are only to be looked at.</param>
    public void RefreshPetList(IReadOnlyList<PetObj> pets, Action<PetEnum>? pressed)
    {
        Node.Get<ScrollView>()!.Reset();
        Empty.Active = pets.Count == 0;
        Places.Active = pets.Count is > 0 and < Rows * ColumnsInView;
        _cards ??= new CellList(First);
        foreach ((int i, Node card) in _cards.Show(pets.Count).Index())
        {
            PetObj pet = pets[i];
            Vector2 place = pets.Count > Rows * ColumnsInView ? new(i / Rows, i % Rows) : new(i % ColumnsInView, i / ColumnsInView);
            card.Name = $"PetCard{i + 1}";
            card.Position = First.Position + new Vector3(place * Step, 0);
            card.Get<PetCard>()!.Show(pet.petData, pet.level);
            Button button = card.Get<Button>()!;
            button.Enabled = pressed is not null;
            button.OnClick = () => pressed?.Invoke(pet.Id);
        }
    }
}
