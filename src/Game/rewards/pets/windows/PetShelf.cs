using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;

namespace Game.Rewards;

/// <summary>All pets in two rows that scroll sideways: the known ones, then those that were drawn, then the secrets.</summary>
public sealed class PetShelf : Component
{
    private const int Rows = 2;
    private const float Step = 108;
    private const float Margins = 16;
    private const float ScaleWhenSpread = 0.88f;

    private CellList? _cells;
    private List<PetCard> _cards = [];

    public Action<PetData>? OnChoose { get; set; }

    /// <summary>Set before the first pet is shown. Rows that stand further apart have smaller cards, and so fit the same shelf.</summary>
    public float RowStep { get; set; } = Step;

    public IEnumerable<PetData> Pets => _cards.Select(card => card.Pet!);

    private Sprite Content => Node.Find<Sprite>("Margin")!;

    /// <param name="levelOf">0 for a pet that isn't owned.</param>
    public void Show(IReadOnlyList<PetData> pets, Func<PetEnum, int> levelOf)
    {
        _cells ??= new CellList(Node.Find("Pet")!);
        _cards = [.. _cells.Show(pets.Count).Select(PlaceCard)];
        Content.Width = (pets.Count + Rows - 1) / Rows * Step + Margins;
        foreach ((PetCard card, PetData pet) in _cards.Zip(pets.OrderBy(pet => !pet.IsHidden ? 0 : levelOf(pet.id) > 0 ? 1 : 2)))
        {
            card.Show(pet, levelOf(pet.id));
        }
    }

    public void Mark(PetEnum pet) => _cards.ForEach(card => card.IsChosen = card.Pet!.id == pet);

    /// <summary>As near to the middle as the ends allow.</summary>
    public void ScrollTo(PetEnum pet)
    {
        float visible = Node.Get<Panel>()!.ClipSize.X;
        float place = _cards.Find(card => card.Pet!.id == pet)!.Node.Position.X;
        Node.Get<ScrollView>()!.Offset = new Vector2(Math.Clamp(place, 0, Math.Max(0, Content.Width - visible)), 0);
    }

    private PetCard PlaceCard(Node node, int index)
    {
        (int column, int row) = Math.DivRem(index, Rows);
        node.Position = new Vector3(_cells!.First.Position.X + (column * Step), (0.5f - row) * RowStep, 0);
        node.Scale = new Vector3(RowStep > Step ? ScaleWhenSpread : 1);
        PetCard card = node.Get<PetCard>()!;
        node.Get<Button>()!.OnClick = () => OnChoose?.Invoke(card.Pet!);
        return card;
    }
}
