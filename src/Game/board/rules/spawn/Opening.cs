using Foundation;

namespace Game.Board;

/// <summary>Sets a stage up: the opening board with a move, preset and initial specials, obstacles, and pre-game items.</summary>
internal sealed class Opening(GameArea area) : BoardRule(area)
{
    private const int MostRetries = 500;

    /// <summary>From this stage on, nuts have birth points of their own.</summary>
    private const int FirstStageWithNutBirths = 201;

    /// <summary>Runs once, when the game is made. The phase stays EGameState_UnStart.</summary>
    public void SetUp()
    {
        // First, so that the move which the board opens with lies on free cells.
        Area.Scenery.SetUp();
        if (Playing.StandingPieces is { } pieces)
        {
            pieces.ForEach(piece => piece.PutOn(Area));
            Area.Counters.CalcPowerDownAndGridElements();
            return;
        }

        int startColumn = ChooseStartColumn(Area.GameSeed.Next());
        if (Playing.UseColorArray != 0)
        {
            FillFromColorArray();
        }
        else
        {
            FillByChance(startColumn);
        }

        foreach ((int key, TSpecialBlock special) in Playing.SpecialBlock)
        {
            Position cell = Position.CreatePosition(key);
            if (Area.GetBlock(cell) is { } block)
            {
                Preset(block, special, Area.Loaded.SpecialBlockNum.TryGetValue(key, out int number) ? number : null);
            }
        }

        AddInitialSpecials();
        Area.PreGame.AddPreGameItems();
        Area.PreGame.AddStreakSpecials();
        Area.Counters.CalcPowerDownAndGridElements();

        // The search for a move to open with has left one, but the player is told of a move only once he may make it.
        Area.HelpBlocks.Clear();
    }

    /// <summary>A cell with a plain piece at rest, by one draw of the board's own chance; no cell when there is none.</summary>
    public Position FindRandomPos()
    {
        int draw = Area.GameSeed.Next();
        int count = 0;
        foreach (Position cell in Area.Range)
        {
            count += IsPlain(cell) ? 1 : 0;
        }

        int index = count == 0 ? -1 : draw % count;
        foreach (Position cell in Area.Range)
        {
            if (IsPlain(cell) && index-- == 0)
            {
                return cell;
            }
        }

        return Position.UnAvailablePos;
    }

    private bool IsPlain(Position cell) => Area.GetBlock(cell) is { CurState: BlockState.Normal, special: TSpecialBlock.Normal };

    private int ChooseStartColumn(int draw)
    {
        if (Playing.IsNutStage())
        {
            TSpecialBlock born = Playing.LoadedStageNum < FirstStageWithNutBirths ? TSpecialBlock.Normal : TSpecialBlock.Nut;
            List<int> columns = [];
            foreach (Position cell in Area.Range)
            {
                if (Playing.CheckBirth(cell.x, cell.y, born) && !Playing.CheckFlag(cell, GridFlag.JetBottle | GridFlag.Flower | GridFlag.Cage))
                {
                    columns.Add(cell.x);
                }
            }

            if (columns.Count > 0)
            {
                return columns[draw % columns.Count];
            }

            Log.Error("收集目标是果酱,但没有配置果酱生成点!");
        }

        return Area.Range.XStart + draw % Math.Max(1, Area.Range.Width);
    }

    private void FillFromColorArray()
    {
        foreach (Position cell in Area.Range)
        {
            if (!Area.IsUsed(cell) || Playing.CheckFlag(cell, GridFlag.BigBlock) || !Playing.ColorArray.TryGetValue(cell.ToInt(), out int color))
            {
                continue;
            }

            Area.Spawning.CreateBlock(cell, -1, avoidLine: true);
            LogicBlock block = Area.GetBlock(cell)!;
            if (block.special != TSpecialBlock.Nut && GameUitil.IsPlainColor((TBlockColor)color))
            {
                block.Recolor((TBlockColor)color);
            }
        }
    }

    private void FillByChance(int startColumn)
    {
        for (int i = 0; i <= MostRetries; i++)
        {
            if (Fill(startColumn, insist: true) && Area.Hints.Help())
            {
                return;
            }

            FreeAllBlocks();
        }

        Log.Error("找了500次也没找到可用开局!策划请检查掉落配置!");
        Area.OpensWithoutMove = true;
        Fill(startColumn, insist: false);
    }

    /// <summary>Makes every piece; false when one can't avoid a line and <paramref name="insist"/> forbids it.</summary>
    private bool Fill(int startColumn, bool insist)
    {
        PlayRange range = Area.Range;
        for (int i = 0; i < range.Width; i++)
        {
            int x = range.XStart + (startColumn + i) % range.Width;
            for (int y = range.YStart; y <= range.YEnd; y++)
            {
                if (Playing.CheckFlag(x, y, GridFlag.GenerateCap) && !Area.Spawning.CreateBlock(new Position(x, y), -1, avoidLine: true) && insist)
                {
                    return false;
                }
            }
        }

        return true;
    }

    private void FreeAllBlocks()
    {
        foreach (Position cell in Area.Range)
        {
            Area.MakeBlockFree(cell);
        }

        Area.Counters.Clear();
    }

    /// <param name="number">What the file says of a bomb's steps or a nut's goal.</param>
    private void Preset(LogicBlock block, TSpecialBlock special, int? number)
    {
        // A nut that was born there has its goal already.
        int nutIndex = special != TSpecialBlock.Nut ? 0 : number is 1 or 2 ? number.Value : block.special == special ? block.nutIndex : Area.Spawning.ChooseNut();
        TBlockColor color = block.color == TBlockColor.None ? Area.Spawning.GetRandomColor() : block.color;
        Area.Counters.GetSpecialCounter(special).lastDropStep = Playing.StepLimit;
        MakeSpecial(block, special, color, number ?? Area.Loaded.TimeBombCountDown, nutIndex);
        block.IsPlaced = true;
        if (special == TSpecialBlock.Flame)
        {
            block.CurState = BlockState.Locked;
        }
    }

    private void AddInitialSpecials()
    {
        foreach (TSpecialBlock special in GameUitil.SpecialDropPrioritylevel)
        {
            int wanted = Playing.GetSpecialDrop(special)?.initNum ?? 0;
            while (Area.Counters.GetSpecialCounter(special).currentCount < wanted && FindRandomPos() is var cell && cell.IsAvailable())
            {
                LogicBlock block = Area.GetBlock(cell)!;
                MakeSpecial(block, special, block.color, Area.Loaded.TimeBombCountDown, nutIndex: 0);
                Log.Info($"{special} Generated!");
            }
        }
    }

    private void MakeSpecial(LogicBlock block, TSpecialBlock special, TBlockColor color, int countDown, int nutIndex)
    {
        block.saveSpecial = TSpecialBlock.Normal;
        block.saveColor = color;
        block.TimeBombCountDown = special == TSpecialBlock.TimeBomb ? countDown : 0;
        block.Become(special, SepcialDropConfig.Of(special).hasColor ? color : TBlockColor.None, nutIndex);
        Area.Spawning.Lock(block);
    }
}
