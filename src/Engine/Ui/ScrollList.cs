using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// Shows any number of rows in the <see cref="Panel"/> of its object with only as many objects as fit into
/// it: a row that has left the visible window comes back at its other end with new content.
/// </summary>
public sealed class ScrollList : Component
{
    private const int Nothing = -1;

    private readonly List<Node> _rows = [];

    /// <summary>The row of the list that each object shows.</summary>
    private readonly List<int> _shown = [];

    private Vector3 _first;
    private Action<Node, int>? _fill;

    public override TickPhase Phase => TickPhase.Layout;

    /// <summary>A child that the others are copies of. It stands where the first row shall stand.</summary>
    public Node? Row { get; set; }

    /// <summary>Is seen in place of the rows when there are none.</summary>
    public Node? Empty { get; set; }

    /// <summary>From one row to the next.</summary>
    public Vector2 Step { get; set; } = new(0, -100);

    /// <summary>A template may give it, to show a full list while nobody has filled one: its rows are numbered.</summary>
    public int Count { get; set; }

    /// <summary>What all rows would cover, seen from the object.</summary>
    internal Bounds? Whole
    {
        get
        {
            if (_rows.Count == 0 || Count == 0)
            {
                return null;
            }

            Vector3 moved = _first - _rows[0].Position;
            Bounds first = Bounds.OfTree(_rows[0]).MovedBy(new Vector2(moved.X, moved.Y));
            return first.Union(first.MovedBy(Step * (Count - 1)));
        }
    }

    /// <summary>Shows that many rows; each is filled when it comes into view.</summary>
    public void Show(int count, Action<Node, int> fill)
    {
        if (_rows.Count == 0)
        {
            Node row = Row ?? throw new InvalidOperationException($"{Node} has no row to show");
            _first = row.Position;
            _rows.Add(row);
            _shown.Add(Nothing);
        }

        Count = count;
        _fill = fill;
        Empty?.Active = count == 0;
        Node.Get<ScrollView>()?.ForgetLimits();
        Refresh();
    }

    /// <summary>Fills the visible rows again.</summary>
    public void Refresh()
    {
        ForgetShown();
        Arrange();
    }

    protected override void OnCreate()
    {
        if (Count > 0 && _rows.Count == 0)
        {
            Show(Count, static (row, index) => row.GetBelow<Label>()?.Write($"{index + 1}"));
        }
    }

    protected override void OnTick() => Arrange();

    private void Arrange()
    {
        if (_fill is null || Node.Get<Panel>() is not { } panel)
        {
            return;
        }

        // Rows from the middle of the window to its edge, and one more that looks in from outside.
        float length = Step.Length();
        Vector2 along = Step / length;
        float middle = Vector2.Dot(panel.ClipCenter - new Vector2(_first.X, _first.Y), along) / length;
        float reach = (Vector2.Dot(panel.ClipSize, Vector2.Abs(along)) / length / 2) + 1;
        AddRows((int)MathF.Ceiling(2 * reach) + 1);

        int from = Math.Clamp((int)MathF.Floor(middle - reach), 0, Math.Max(0, Count - _rows.Count));
        for (int index = from; index < from + _rows.Count; index++)
        {
            Fill(index % _rows.Count, index);
        }
    }

    private void AddRows(int needed)
    {
        if (_rows.Count >= needed)
        {
            return;
        }

        while (_rows.Count < needed)
        {
            _rows.Add(_rows[0].Copy());
            _shown.Add(Nothing);
        }

        ForgetShown();
    }

    private void ForgetShown() => CollectionsMarshal.AsSpan(_shown).Fill(Nothing);

    private void Fill(int place, int index)
    {
        if (_shown[place] == index)
        {
            return;
        }

        _shown[place] = index;
        Node row = _rows[place];
        row.Active = index < Count;
        if (row.Active)
        {
            row.Position = _first + new Vector3(Step * index, 0);
            row.Jump();
            _fill!(row, index);
        }
    }
}
