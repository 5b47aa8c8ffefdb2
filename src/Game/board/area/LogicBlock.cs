namespace Game.Board;

/// <summary>
/// One piece. Everybody may look, only the rules of the board may change it. Pieces are reused:
/// <see cref="Life"/> tells whether it is still the one that was meant.
/// </summary>
public sealed class LogicBlock
{
    /// <summary>How every piece begins. It stands on no board.</summary>
    private static readonly LogicBlock Blank = new(null!, -1);

    private readonly GameArea _area;

    internal LogicBlock(GameArea area, int number)
    {
        _area = area;
        Number = number;
    }

    /// <summary>Its place among all pieces of its board, the same in every copy of the board.</summary>
    public int Number { get; }

    /// <summary>Changes whenever the piece is taken into use again.</summary>
    public int Life { get; private set; }

    public TBlockColor color { get; private set; }

    public TSpecialBlock special { get; private set; }

    public int x { get; internal set; }

    public int y { get; internal set; }

    public Position Cell => new(x, y);

    /// <summary>The goal slot it counts for, or -1.</summary>
    public int CollectIndex { get; private set; } = -1;

    /// <summary>Hits the special still takes.</summary>
    public int specialHitCount { get; internal set; }

    public HitType hitBy { get; internal set; }

    /// <summary>Turns since a super virus was hit.</summary>
    public int WaitingStep { get; internal set; }

    public int EatStartTime { get; internal set; }

    public int EatDuration { get; internal set; }

    /// <summary>Eaten by a match that made a special.</summary>
    public bool EatByGenSpecial { get; internal set; }

    /// <summary>Has lost a layer since the board last came to rest.</summary>
    public bool HasBeenHit { get; internal set; }

    /// <summary>Its cell has been processed.</summary>
    public bool IsRealEat { get; internal set; }

    public bool HasBeenCollected { get; internal set; }

    /// <summary>Its score has been given.</summary>
    public bool EatProgressAdded { get; internal set; }

    /// <summary>Hits received while its eating is pending.</summary>
    public int hittingCount { get; internal set; }

    /// <summary>Still hit from around: cleared when an obstacle breaks.</summary>
    public bool IndirectionEat { get; internal set; }

    /// <summary>What a virus covers.</summary>
    public TSpecialBlock saveSpecial { get; internal set; }

    public TBlockColor saveColor { get; internal set; }

    public int saveSpecialHitCount { get; internal set; }

    public int TimeBombCountDown { get; internal set; }

    /// <summary>1 or 2 for the two kinds of nuts.</summary>
    public int nutIndex { get; private set; }

    /// <summary>The file or an edit put it there, and no rule.</summary>
    public bool IsPlaced { get; internal set; }

    public bool IsJetBlock { get; internal set; }

    public int flameRiseCount { get; internal set; }

    public Position droppingFrom { get; internal set; }

    public int DropingStartTime { get; internal set; }

    /// <summary>Portals that it fell through since the board last came to rest.</summary>
    public int PortalsPassed { get; internal set; }

    /// <summary>How far it is drawn from its cell while it moves, in design units (a cell is 68 wide).</summary>
    public int x_move { get; internal set; }

    public int y_move { get; internal set; }

    /// <summary>The cell of the match that ate it; a goal piece flies from there.</summary>
    public Position eatLinePos { get; internal set; } = Position.UnAvailablePos;

    /// <summary>Whether <see cref="PieceCounters"/> has it among the pieces on the board.</summary>
    internal bool IsCounted { get; set; }

    /// <summary>The board counts its falling and eating pieces here, so no rule has to.</summary>
    public BlockState CurState
    {
        get;
        internal set
        {
            if (field == value)
            {
                return;
            }

            _area.EatingBlockCount += (value == BlockState.Eating ? 1 : 0) - (field == BlockState.Eating ? 1 : 0);
            _area.DropingBlockCount += (IsDropState(value) ? 1 : 0) - (IsDropState(field) ? 1 : 0);
            if (value == BlockState.Moving)
            {
                _area.GridDatas[x, y].noActionStep = 0;
            }

            field = value;
        }
    }

    public SepcialDropConfig Config => SepcialDropConfig.Of(special);

    public bool CanBeReshuffled => SelectAble() && (special == TSpecialBlock.Normal || Config.canRestore);

    public bool IsEating() => CurState == BlockState.Eating;

    public bool IsDroping() => IsDropState(CurState);

    public bool IsDropDownAble() => CurState is BlockState.Normal or BlockState.MovingEnd && !_area.Swap.Holds(Cell);

    /// <summary>Whether it can be taken for a swap.</summary>
    public bool SelectAble() => CurState == BlockState.Normal && !GameUitil.IsVirus(special);

    /// <summary>
    /// The one way in which a piece becomes something else, with fresh hits. The counts of the board follow;
    /// what the piece hides (<see cref="saveSpecial"/> and its like) stays.
    /// </summary>
    internal void Become(TSpecialBlock newSpecial, TBlockColor newColor, int newNutIndex = 0)
    {
        bool wasCounted = IsCounted;
        _area.Counters.CountOut(this);
        special = newSpecial;
        color = newColor;
        nutIndex = newNutIndex;
        IndirectionEat = Config.needIndirectionEat;
        specialHitCount = newSpecial == TSpecialBlock.Normal ? 0 : Config.hitCount;
        if (wasCounted)
        {
            _area.Counters.CountIn(this);
        }

        Refresh();
    }

    /// <summary>Changes only the colour.</summary>
    internal void Recolor(TBlockColor newColor)
    {
        bool wasCounted = IsCounted;
        _area.Counters.CountOut(this);
        color = newColor;
        if (wasCounted)
        {
            _area.Counters.CountIn(this);
        }

        Refresh();
    }

    /// <summary>Finds its goal again and lets the view redraw it.</summary>
    internal void Refresh()
    {
        CollectIndex = FindCollectIndex();
        _area.Listener.PieceChanged(this);
    }

    /// <summary>A cage or treasure box over the cell holds the piece.</summary>
    internal void InitLockState(GridFlag flag)
    {
        if ((flag & CellLayers.Holders) != 0 && !IsEating())
        {
            CurState = BlockState.Locked;
        }
    }

    /// <summary>Starts the eating, or moves an eating that waits to an earlier time.</summary>
    internal void Eat(int delay)
    {
        int start = _area.CurTime + delay;
        if (IsEating())
        {
            EatStartTime = Math.Min(EatStartTime, start);
            return;
        }

        // Under a cage only the cage breaks; what changes in place is counted when it changes.
        if (CurState != BlockState.Locked && !Config.changeSkin)
        {
            _area.Counters.Destroyed(this);
        }

        _area.Scores.EatColorBombCount += special == TSpecialBlock.Rainbow ? 1 : 0;
        _area.Scores.EatOneStepTimeBomb += special == TSpecialBlock.TimeBomb && TimeBombCountDown == 1 ? 1 : 0;
        CurState = BlockState.Eating;
        EatStartTime = start;
        HasBeenCollected = false;
        _area.Listener.PieceEating(this, delay);
    }

    /// <summary>Makes it blank for its next use. On the board, it must have been counted out before.</summary>
    internal void Reset()
    {
        int life = Life + 1;
        Copy(Blank);
        Life = life;
    }

    /// <summary>Takes over the piece with the same number of another board.</summary>
    internal void Copy(LogicBlock other)
    {
        x = other.x;
        y = other.y;
        CurState = other.CurState;
        Life = other.Life;
        color = other.color;
        special = other.special;
        CollectIndex = other.CollectIndex;
        specialHitCount = other.specialHitCount;
        hitBy = other.hitBy;
        WaitingStep = other.WaitingStep;
        EatStartTime = other.EatStartTime;
        EatDuration = other.EatDuration;
        EatByGenSpecial = other.EatByGenSpecial;
        HasBeenHit = other.HasBeenHit;
        IsRealEat = other.IsRealEat;
        HasBeenCollected = other.HasBeenCollected;
        EatProgressAdded = other.EatProgressAdded;
        hittingCount = other.hittingCount;
        IndirectionEat = other.IndirectionEat;
        saveSpecial = other.saveSpecial;
        saveColor = other.saveColor;
        saveSpecialHitCount = other.saveSpecialHitCount;
        TimeBombCountDown = other.TimeBombCountDown;
        nutIndex = other.nutIndex;
        IsPlaced = other.IsPlaced;
        IsJetBlock = other.IsJetBlock;
        flameRiseCount = other.flameRiseCount;
        droppingFrom = other.droppingFrom;
        DropingStartTime = other.DropingStartTime;
        PortalsPassed = other.PortalsPassed;
        x_move = other.x_move;
        y_move = other.y_move;
        eatLinePos = other.eatLinePos;
        IsCounted = other.IsCounted;
    }

    private static bool IsDropState(BlockState state) => state is BlockState.Moving or BlockState.MovingEnd;

    private int FindCollectIndex()
    {
        int index = -1;
        for (int i = 0; i < StageData.GoalSlots; i++)
        {
            if (_area.Loaded.CollectCount[i] <= 0)
            {
                continue;
            }

            TBlockColor goal = _area.Loaded.CollectColors[i];
            if (CountsFor(goal))
            {
                return i;
            }

            if (special == TSpecialBlock.Nut && goal == (nutIndex == 1 ? TBlockColor.Nut1 : TBlockColor.Nut2) && nutIndex > 0)
            {
                index = i;
            }
        }

        return index;
    }

    private bool CountsFor(TBlockColor goal) =>
        goal == color && special != TSpecialBlock.Rainbow || goal == Config.goal && goal != TBlockColor.None;
}
