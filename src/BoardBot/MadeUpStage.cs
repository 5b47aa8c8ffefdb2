/*
 * Builds a random StageData from a seed. Make runs the steps in a fixed order over one random
 * source, the stage and the list of free cells. MakeShape fills that list, and the links, layers
 * and pieces then choose from it and mostly take out what they use, so that obstacles don't pile
 * up. Goals come last, as a nut goal adds births, a drop rule and exits to what is already there.
 * Another order or number of draws gives a different stage for the same seed.
 */
using Game.Board;

namespace BoardBot;

/// <summary>Stages that nobody would draw: every obstacle and creature, mixed at random on boards of any shape.</summary>
public sealed class MadeUpStage
{
    private static readonly TBlockColor[] Goals =
    [
        .. CellLayers.Goals, TBlockColor.Purple, TBlockColor.Green, TBlockColor.Blue, TBlockColor.Yellow,
        TBlockColor.BigGrid1, TBlockColor.BigGrid2, TBlockColor.WenXiang, TBlockColor.TimeBomb, TBlockColor.Bomb, TBlockColor.LineBomb,
        TBlockColor.XBomb, TBlockColor.ColorBomb, TBlockColor.Bee, TBlockColor.Virus, TBlockColor.FissionVirus,
        TBlockColor.SuperVirus, TBlockColor.Syrup, TBlockColor.ColorBubble, TBlockColor.FlyBomb, TBlockColor.Flame, TBlockColor.Nut1, TBlockColor.Nut2,
    ];

    /// <summary>
    /// Checked only before each sprinkled thing, so a big block may still take the list below it,
    /// and so may MakePieces.
    /// </summary>
    private const int LeastFree = 24;

    private readonly Random _random;
    private readonly StageData _stage = new();
    /// <summary>
    /// Used cells that nothing has taken yet. Holes and the top used cell of each column never
    /// enter it.
    /// </summary>
    private readonly List<Position> _free = [];

    private MadeUpStage(int seed) => _random = new Random(seed);

    public static StageData Make(int seed)
    {
        var made = new MadeUpStage(seed);
        made.MakeShape();
        made.MakeLinks();
        made.MakeLayers();
        made.MakePieces();
        made.MakeGoals();
        return made._stage;
    }

    private bool OneIn(int count) => _random.Next(count) == 0;

    private void MakeShape()
    {
        _stage.LoadedStageNum = OneIn(2) ? 100 : 300;
        // The upper bound of Next is excluded: 4 to 6 colours, and 6 to 15 steps below.
        _stage.ColorCount = _random.Next(4, 7);
        _stage.StepLimit = _random.Next(6, 16);
        _stage.StarScore[0] = 5000;
        _stage.StarScore[1] = 20000;
        _stage.StarScore[2] = 50000;
        int width = _random.Next(5, 10);
        int height = _random.Next(5, 10);
        // Keeps the shape within columns 0 to 8: a width of 9 leaves only 0, a width of 5 allows 0
        // to 4.
        int left = _random.Next(10 - width);
        int top = _random.Next(10 - height);
        int holes = OneIn(2) ? 0 : _random.Next(8);
        for (int x = left; x < left + width; x++)
        {
            for (int y = top; y < top + height; y++)
            {
                _stage.GridData[x, y] = GridFlag.GenerateCap;
            }
        }

        for (int i = 0; i < holes; i++)
        {
            // The same cell can be drawn twice, so there may be fewer holes than were asked for.
            _stage.GridData[left + _random.Next(width), top + _random.Next(height)] = GridFlag.None;
        }

        for (int x = 0; x < GameArea.BlockCountX; x++)
        {
            bool isFed = false;
            for (int y = 0; y < GameArea.BlockCountY; y++)
            {
                if (_stage.GridData[x, y] == GridFlag.None)
                {
                    continue;
                }

                if (isFed)
                {
                    _free.Add(new Position(x, y));
                }
                else
                {
                    // The topmost used cell of a column is where its pieces are born. It gets the
                    // list of births and stays out of the free cells, so no later step puts
                    // anything on it.
                    isFed = true;
                    _stage.ExtendBirths[Position.ToInt(x, y)] = MakeBirths();
                }
            }
        }
    }

    private TSpecialBlock[] MakeBirths()
    {
        // Normal is always among them, so the list is never empty. Each special from ColorBubble
        // on joins with an even chance.
        List<TSpecialBlock> births = [TSpecialBlock.Normal];
        for (TSpecialBlock special = TSpecialBlock.ColorBubble; special < TSpecialBlock.Max; special++)
        {
            if (OneIn(2))
            {
                births.Add(special);
            }
        }

        return [.. births];
    }

    /// <summary>Belts, portals and ropes.</summary>
    private void MakeLinks()
    {
        // The belt has to be tried before the portal, which gives way if there is one.
        if (OneIn(4))
        {
            MakeBelt();
        }

        if (OneIn(4))
        {
            MakePortal();
        }

        for (int i = OneIn(3) ? _random.Next(1, 6) : 0; i > 0; i--)
        {
            AddRope(Any(), TDirection.EDir_Right, TDirection.EDir_Left);
            AddRope(Any(), TDirection.EDir_Down, TDirection.EDir_Up);
        }
    }

    /// <summary>Both cells that share the side list it.</summary>
    private void AddRope(Position cell, TDirection side, TDirection otherSide)
    {
        Position neighbour = cell.GoTo(side);
        // Without a free neighbour there is no rope at all, so neither cell lists a side that the
        // other lacks.
        if (_free.Contains(neighbour))
        {
            _stage.Ropes[cell.ToInt()] = [.. _stage.Ropes.GetValueOrDefault(cell.ToInt(), []), side];
            _stage.Ropes[neighbour.ToInt()] = [.. _stage.Ropes.GetValueOrDefault(neighbour.ToInt(), []), otherSide];
        }
    }

    private void MakeBelt()
    {
        Position a = Any();
        // A square of four cells, clockwise from its upper left.
        Position[] loop = [a, a.GoTo(TDirection.EDir_Right), a.GoTo(TDirection.EDir_DownRight), a.GoTo(TDirection.EDir_Down)];
        if (!loop.All(_free.Contains))
        {
            return;
        }

        for (int i = 0; i < loop.Length; i++)
        {
            // The remainder closes the loop: the fourth link leads from the cell below a back to
            // a. Each cell is the start of one link and the end of one, so no key is added twice.
            var link = new Portal(loop[i], loop[(i + 1) % loop.Length], flag: 2);
            _stage.TransporterFromMap.Add(link.from.ToInt(), link);
            _stage.TransporterToMap.Add(link.to.ToInt(), link);
        }
    }

    /// <summary>From the cell over a new hole to the one below it, which is then fed by nothing else.</summary>
    private void MakePortal()
    {
        Position hole = Any();
        Position from = hole.GoTo(TDirection.EDir_Up);
        Position to = hole.GoTo(TDirection.EDir_Down);
        // Everything is checked before the stage is touched. The hole itself is free already, as
        // Any returned it.
        if (!_free.Contains(from) || !_free.Contains(to) || _stage.TransporterFromMap.Count > 0)
        {
            return;
        }

        _stage.GridData[hole] = GridFlag.None;
        // Nothing may be put in the hole from now on. The two ends stay free, so later steps can
        // still cover them.
        _free.Remove(hole);
        _stage.AddFlag(from, GridFlag.PortalStart);
        _stage.AddFlag(to, GridFlag.PortalEnd);
        var portal = new Portal(from, to, flag: 1);
        _stage.PortalFromMap.Add(from.ToInt(), portal);
        _stage.PortalToMap.Add(to.ToInt(), portal);
    }

    private void MakeLayers()
    {
        // Jelly lies under other things, so its cells stay free and the later layers can share
        // them.
        Sprinkle(3, 20, cell => _stage.AddFlag(cell, OneIn(2) ? GridFlag.Jelly : GridFlag.JellyDouble), keepsFree: true);
        // A big block needs a whole square of free cells, so it comes before the single obstacles
        // that would break such squares up.
        Sprinkle(8, 3, MakeBigBlock);
        Sprinkle(4, 8, cell => _stage.AddFlag(cell, GridFlag.Cage));
        Sprinkle(4, 8, cell => Cover(cell, StoneOfAnyLevel()));
        Sprinkle(5, 6, cell => Cover(cell, GridFlag.Chocolate));
        Sprinkle(8, 2, cell => Cover(cell, GridFlag.ChocolateMachine));
        Sprinkle(6, 4, cell => Cover(cell, GridFlag.Flower));
        Sprinkle(6, 3, MakeJetBottle);
        Sprinkle(6, 4, MakeTreasureBox);
        Sprinkle(6, 3, MakeFish);
        Sprinkle(5, 6, MakeDoor);
        Sprinkle(6, 2, MakeFlame);
    }

    /// <summary>Puts up to so many of a kind on cells that are still free, in one stage of a few. Room to play is left.</summary>
    private void Sprinkle(int oneIn, int most, Action<Position> put, bool keepsFree = false)
    {
        // Sprinkle(4, 8, ...) puts 1 to 8 things in one stage of four. A board of 5 by 5 has at
        // most 20 free cells, fewer than the limit, and so gets no layers.
        for (int i = OneIn(oneIn) ? _random.Next(1, most + 1) : 0; i > 0 && _free.Count > LeastFree; i--)
        {
            Position cell = Any();
            // A cell that already has jelly isn't given a second kind. The turn is used up all the
            // same.
            if (!_stage.CheckFlag(cell, GridFlag.AnyJelly) || !keepsFree)
            {
                put(cell);
            }

            if (!keepsFree)
            {
                // The cell goes even if nothing was put there, as when a big block didn't fit. It
                // can't be drawn again, so the maps keyed by cell get no duplicate key, at which
                // Add would throw.
                _free.Remove(cell);
            }
        }
    }

    /// <summary>
    /// The cell stays in the list, and an empty list throws, so callers must see to both.
    /// </summary>
    private Position Any() => _free[_random.Next(_free.Count)];

    private void Cover(Position cell, GridFlag layer)
    {
        // The cell's GenerateCap is exchanged for its opposite, so it never carries both.
        _stage.ClearFlag(cell, GridFlag.GenerateCap);
        _stage.AddFlag(cell, layer | GridFlag.NotGenerateCap);
    }

    private GridFlag StoneOfAnyLevel() => _random.Next(6) switch
    {
        0 => GridFlag.Stone,
        1 => GridFlag.Stone2,
        2 => GridFlag.Stone3,
        3 => GridFlag.Stone4,
        4 => GridFlag.Stone5,
        _ => GridFlag.Stone6,
    };

    private void MakeBigBlock(Position anchor)
    {
        int id = _random.Next(3);
        int size = id == 2 ? 3 : 2;
        // Counts row by row from the anchor at the upper left: size 2 at (3, 4) gives (3, 4), (4,
        // 4), (3, 5) and (4, 5).
        var cells = Enumerable.Range(0, size * size).Select(i => new Position(anchor.x + i % size, anchor.y + i / size)).ToList();
        // Holes, cells off the board and taken cells are all missing from the list, so this one
        // test covers them.
        if (cells.All(_free.Contains))
        {
            _stage.BigGridsMap.Add(anchor.ToInt(), id);
            _free.RemoveAll(cells.Contains);
        }
    }

    private void MakeJetBottle(Position cell)
    {
        Cover(cell, GridFlag.JetBottle);
        _stage.JetBottles.Add(cell.ToInt(), _random.Next(1, 7));
    }

    private void MakeTreasureBox(Position cell)
    {
        _stage.AddFlag(cell, GridFlag.TreasureBox);
        _stage.TreasureBoxes.Add(cell.ToInt(), _random.Next(1, 4));
        // Several boxes share one rule for keys. MakePieces comes later and also uses TryAdd, so
        // it can't replace this one.
        _stage.SpecialDrops.TryAdd(TSpecialBlock.Key, new SpecialEditorDropConfig { initNum = 2, minCount = 1 });
    }

    private void MakeFish(Position cell)
    {
        _stage.AddFlag(cell, GridFlag.FishBirth);
        _stage.FishBirths.Add(cell.ToInt(), _random.Next(1, 4));
    }

    private void MakeDoor(Position cell)
    {
        _stage.AddFlag(cell, GridFlag.RoundDoor);
        _stage.RoundDoors.Add(cell.ToInt(), [_random.Next(2), _random.Next(1, 4), _random.Next(1, 4)]);
    }

    /// <summary>A flame, and its torch somewhere above.</summary>
    private void MakeFlame(Position cell)
    {
        _stage.SpecialBlock.Add(cell.ToInt(), TSpecialBlock.Flame);
        // Climbs from the flame and gives each free cell one chance in three. The torch's cell
        // stays in the list, so a piece may still be put there.
        for (int y = cell.y - 1; y >= 0; y--)
        {
            if (_free.Contains(new Position(cell.x, y)) && OneIn(3))
            {
                _stage.AddFlag(new Position(cell.x, y), GridFlag.Torch);
                return;
            }
        }
    }

    /// <summary>Specials that stand there at the start, and those that are born.</summary>
    private void MakePieces()
    {
        _stage.TimeBombCountDown = _random.Next(4, 12);
        // The limit for sprinkling doesn't hold here; only an empty list ends it early.
        for (int i = _random.Next(12); i > 0 && _free.Count > 0; i--)
        {
            Position cell = Any();
            _free.Remove(cell);
            // Flames are left out, since MakeFlame places them together with a torch.
            _stage.SpecialBlock.Add(cell.ToInt(), (TSpecialBlock)_random.Next(1, (int)TSpecialBlock.Flame));
        }

        for (int i = _random.Next(5); i > 0; i--)
        {
            var special = (TSpecialBlock)_random.Next(1, (int)TSpecialBlock.Max);
            // A kind drawn again keeps the rule it has.
            _stage.SpecialDrops.TryAdd(special, MakeBirthRule());
        }

        if (OneIn(2))
        {
            // Eight numbers in pairs: 0 to 10 in the even places, 1 to 5 in the odd ones.
            _stage.RandBoxConfig = [.. Enumerable.Range(0, 8).Select(i => i % 2 == 0 ? _random.Next(11) : _random.Next(1, 6))];
        }

        _stage.SpecialAreaGenTypes.Add(TSpecialBlock.Syrup, new AreaGenConfig(_random.Next(1, 15), _random.Next(1, 5), _random.Next(3)));
    }

    private SpecialEditorDropConfig MakeBirthRule()
    {
        // The numbers are drawn independently, so maxCount can come out below minCount.
        var rule = new SpecialEditorDropConfig
        {
            initNum = _random.Next(4),
            minCount = _random.Next(3),
            maxCount = _random.Next(6),
            dropSpace = _random.Next(5),
            spaceCount = _random.Next(3),
        };
        if (OneIn(3))
        {
            rule.relation.Add(Goals[_random.Next(Goals.Length)], new RelationConfig(_random.Next(4), _random.Next(10)));
        }

        return rule;
    }

    private void MakeGoals()
    {
        // Half of the stages ask for colours alone, so that many are won.
        TBlockColor[] kinds = OneIn(2) ? [.. Goals] : [TBlockColor.Purple, TBlockColor.Green, TBlockColor.Blue, TBlockColor.Yellow];
        // Shuffles in place, which is why kinds is a copy: shuffling the shared Goals would make a
        // stage depend on those made before it.
        _random.Shuffle(kinds);
        int count = _random.Next(1, StageData.GoalSlots + 1);
        // Taking the first few after the shuffle uses no entry twice.
        for (int i = 0; i < count; i++)
        {
            _stage.CollectColors[i] = kinds[i];
            // Kinds below NotInUse are asked for 1 to 29 times, the others 1 to 4 times.
            _stage.CollectCount[i] = _random.Next(1, kinds[i] < TBlockColor.NotInUse ? 30 : 5);
        }

        _stage.RefreshNutCount();
        if (!_stage.IsNutStage())
        {
            return;
        }

        // By ref, so that the new lists land in the stage's own array. Cells where nothing is born
        // stay null.
        foreach (ref TSpecialBlock[]? births in _stage.ExtendBirths.AsSpan())
        {
            births = births is null ? null : [.. births, TSpecialBlock.Nut];
        }

        // A rule for nuts that MakePieces has already drawn stays in force.
        _stage.SpecialDrops.TryAdd(TSpecialBlock.Nut, new SpecialEditorDropConfig { initNum = 1, minCount = 1 });
        for (int x = 0; x < GameArea.BlockCountX; x++)
        {
            // Searches from the bottom and marks only the lowest used cell, where a nut leaves the
            // column. A column without cells gets no exit.
            for (int y = GameArea.BlockCountY - 1; y >= 0; y--)
            {
                if (_stage.GridData[x, y] != GridFlag.None)
                {
                    _stage.GridData[x, y] |= GridFlag.FruitExit;
                    break;
                }
            }
        }
    }
}
