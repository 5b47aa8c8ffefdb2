using Game.Board;

namespace Board.Tests;

/// <summary>
/// Boards from pictures, one character for a cell: 1 to 6 a piece of that colour, '.' an empty cell, ' ' or
/// '#' a hole. Everything else (layers, specials) a test adds by itself.
/// </summary>
internal static class TestBoard
{
    /// <summary>A tempo of their own, so that the game's can be tuned by eye without any test of a rule noticing.</summary>
    public static readonly BoardSettings Settings = new()
    {
        DropSpeed = 3,
        DropAcc = 5,
        SlideSpeed = 8,
        EatTime = 400,
        MoveTime = 200,
        ExchangeItemMoveTimePerBlock = 300,
        EatLineEffectStartDelay = 170,
        EatLineEffectInterval = 35,
        FlyBombFlight = 900,
        BigGridRemove = 500,
        VirusInfect = 500,
        SuperVirusInfect = 800,
        VirusFission = 800,
        JetBottle = 1200,
        FlameRise = 300,
        ReshuffleOut = 600,
        ReshuffleIn = 600,
        ColorItem = 700,
        HammerFission = 400,
        StepReward = 500,
        GoalFlight = 800,
        BigGrids = Shipped.BigGrids,
    };

    /// <summary>What the game is played with.</summary>
    public static BoardSettings Shipped => BoardSettings.ReadFolder(Repository.PathOf("content/Config"));

    /// <summary>The stage of a picture: its cells and start colours, so that a whole game opens with them.</summary>
    public static StageData Stage(string picture, int stepLimit = 20)
    {
        var stage = new StageData { ColorCount = 6, StepLimit = stepLimit, Seed = 1, UseColorArray = 1 };
        string[] rows = picture.Split('\n');
        for (int y = 0; y < rows.Length; y++)
        {
            for (int x = 0; x < rows[y].Length; x++)
            {
                if (rows[y][x] is ' ' or '#' or '\r')
                {
                    continue;
                }

                stage.GridData[x, y] = GridFlag.GenerateCap;
                if (char.IsAsciiDigit(rows[y][x]))
                {
                    stage.ColorArray[Position.ToInt(x, y)] = rows[y][x] - '0';
                }
            }
        }

        return stage;
    }

    /// <summary>Gives a stage without goals one that nobody reaches, so that its rules go on.</summary>
    public static StageData Endless(StageData stage)
    {
        if (stage.CollectCount.All(count => count == 0))
        {
            stage.CollectColors[0] = TBlockColor.ColorBomb_ColorBomb;
            stage.CollectCount[0] = 99;
        }

        return stage;
    }

    /// <summary>The bare board in play, without any opening rule.</summary>
    public static GameArea Area(StageData stage, IBoardListener? listener = null, BoardSettings? settings = null)
    {
        var area = new GameArea(stage, settings ?? Settings, new PlayerValues(), listener ?? SilentListener.Instance);
        area.SetSeed(stage.Seed);
        area.Phase.Flow = TGameFlow.EGameState_Playing;
        foreach ((int key, int color) in stage.ColorArray)
        {
            Put(area, Position.CreatePosition(key), TSpecialBlock.Normal, (TBlockColor)color);
        }

        return area;
    }

    public static GameArea Area(string picture) => Area(Stage(picture));

    /// <summary>Makes the piece of a cell, in place of the one there.</summary>
    public static LogicBlock Put(GameArea area, Position cell, TSpecialBlock special, TBlockColor color)
    {
        area.MakeBlockFree(cell);
        LogicBlock block = area.PutNewBlock(cell);
        block.Become(special, color);
        area.Counters.CountIn(block);
        return block;
    }

    /// <summary>All pieces in the order of every scan.</summary>
    public static List<LogicBlock> Pieces(GameArea area)
    {
        List<LogicBlock> pieces = [];
        foreach (Position cell in area.Range)
        {
            if (area.GetBlock(cell) is { } piece)
            {
                pieces.Add(piece);
            }
        }

        return pieces;
    }
}
