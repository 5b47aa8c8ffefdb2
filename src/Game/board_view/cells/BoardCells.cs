using Game.Board;

namespace Game.BoardView;

/// <summary>
/// Keeps every cell looking as the board holds it. It compares the two each tick rather than count on being told, so no
/// rule can leave a wrong picture behind; a show that needs the old look for a moment asks for it.
/// </summary>
public sealed class BoardCells(GameBlockArea view) : BoardShow(view)
{
    private const string Swelling = "ShowSelefGrown";

    private readonly CellGrid<GridSprites?> _gridBackImage = new();
    private readonly CellGrid<CellLook> _drawn = new();
    private readonly CellGrid<int> _keptUntil = new();
    private readonly List<Position> _used = [];
    private CellLooks _looks = null!;

    public Coat Coat => _looks.Coat;

    public override bool IsAtRest
    {
        get
        {
            foreach (Position cell in _used)
            {
                if (Now < _keptUntil[cell] || !this[cell].IsAtRest)
                {
                    return false;
                }
            }

            return true;
        }
    }

    /// <summary>The objects of a used cell.</summary>
    public GridSprites this[Position cell] => _gridBackImage[cell] ?? throw new ArgumentException($"{cell} is no cell of the board");

    /// <summary>None for a hole, and outside of the board.</summary>
    public GridSprites? At(Position cell) => GameArea.CheckPosAvailable(cell) ? _gridBackImage[cell] : null;

    /// <summary>A cell looks as it does for at least so many milliseconds more, whatever it becomes or has become in this tick.</summary>
    public void KeepLook(Position cell, int duration) => _keptUntil[cell] = Math.Max(_keptUntil[cell], Now + duration);

    /// <summary>A cell looks as the board holds it, at once.</summary>
    public void ProcessGridSprites(Position cell)
    {
        _keptUntil[cell] = 0;
        CellLook look = _looks.Of(cell);
        if (look != _drawn[cell])
        {
            _drawn[cell] = look;
            this[cell].Show(look, moves: true);
        }
    }

    /// <summary>A cell looks open until <see cref="ShowBlocker"/>.</summary>
    public void HideBlocker(Position cell)
    {
        _drawn[cell] = _looks.Of(cell) with { Blocker = null };
        this[cell].Show(_drawn[cell], moves: false);
        _keptUntil[cell] = int.MaxValue;
    }

    /// <summary>What still closes the cell by now swells up.</summary>
    public void ShowBlocker(Position cell)
    {
        if (_keptUntil[cell] == int.MaxValue)
        {
            _drawn[cell] = _looks.Of(cell);
            this[cell].Show(_drawn[cell], moves: false);
            this[cell].Play(GridFlag.Chocolate, Swelling);
            _keptUntil[cell] = 0;
        }
    }

    public override void Begin()
    {
        _looks = new CellLooks(Area);
        foreach (Position cell in Area.Range)
        {
            if (Area.IsUsed(cell))
            {
                _used.Add(cell);
                _gridBackImage[cell] = new GridSprites(View, cell);
                _drawn[cell] = _looks.Of(cell);
                this[cell].Show(_drawn[cell], moves: false);
            }
        }
    }

    public override void Tick()
    {
        foreach (Position cell in _used)
        {
            if (Now >= _keptUntil[cell])
            {
                ProcessGridSprites(cell);
            }
        }
    }

    public override void Clear()
    {
        _used.ForEach(cell => this[cell].DestoryLayers());
        _used.Clear();
        _gridBackImage.Clear();
        _keptUntil.Clear();
    }

    public override string? FindFault()
    {
        foreach (Position cell in _used)
        {
            CellLook shown = this[cell].Shown;
            CellLook held = _looks.Of(cell);
            if ((shown != held ? $"shows {shown} in place of {held}" : this[cell].FindFault()) is { } fault)
            {
                return $"the cell {cell} {fault}";
            }
        }

        return null;
    }

    public override void NameContent(ContentNames names)
    {
        names.Pictures.AddRange([.. CellLooks.Pictures, .. RoundDoorFigure.Pictures, BigGridFigure.SmallCrack, BigGridFigure.WideCrack]);
        names.Pictures.AddRange("Grid0", "Grid1", "GridFlash", "JellySpark", "JellyDoubleSpark");
        names.CellClips.AddRange("Spread", "ChocolateGrowAnim", "PopIn", "Smothered", Swelling);
        names.Templates.AddRange(GridSprites.Templates);
    }

    public override void LayerHit(Position cell, GridFlag layer, int left)
    {
        if (layer == GridFlag.JetBottle)
        {
            _looks.Shake(cell);
        }
    }
}
