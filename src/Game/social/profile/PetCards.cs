using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.Rewards;

namespace Game.Social;

/// <summary>A player's pets in two rows. Up to eight fill them row by row; more go on to the right, and scroll.</summary>
public sealed class PetCards : Component
{
    private const int Rows = 2;
    private const int ColumnsInView = 4;

    private static readonly Vector2 Step = new(108, -124);

    [NotCopied]
    private readonly List<Node> _cards = [];

    /// <summary>The others are copies of it.</summary>
    public Node First { get; set; } = null!;

    /// <summary>Is seen when there is no pet.</summary>
    public Node Empty { get; set; } = null!;

    /// <param name="pressed">None where the cards are only to be looked at.</param>
    public void RefreshPetList(Dictionary<PetEnum, PetObj> petsMap, Action<PetEnum>? pressed)
    {
        Node.Get<ScrollView>()!.Reset();
        Empty.Active = petsMap.Count == 0;
        while (_cards.Count < Math.Max(petsMap.Count, 1))
        {
            _cards.Add(_cards.Count == 0 ? First : First.Copy());
            _cards[^1].Name = $"PetCard{_cards.Count}";
        }

        foreach ((int i, Node card) in _cards.Index())
        {
            card.Active = i < petsMap.Count;
        }

        foreach ((int i, (PetEnum pet, PetObj owned)) in petsMap.Index())
        {
            Vector2 place = petsMap.Count > Rows * ColumnsInView ? new(i / Rows, i % Rows) : new(i % ColumnsInView, i / ColumnsInView);
            Node card = _cards[i];
            card.Position = First.Position + new Vector3(place * Step, 0);
            card.Find<Sprite>("Pet")!.Picture = $"Block{(int)pet}";
            card.Find<Label>("LevelTxt")!.Text = $"Lv{owned.level}";
            Button button = card.Get<Button>()!;
            (button.Enabled, button.OnClick) = (pressed is not null, () => pressed?.Invoke(pet));
        }
    }
}
