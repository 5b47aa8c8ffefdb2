using System.Numerics;
using Game.App;
using Game.Board;
using Game.BoardView;

namespace Game.Play;

/// <summary>
/// What the board keeps back until the banner has gone, so that the player sees it arrive: the specials and steps of the
/// boosters and of a streak, the counts of the time bombs, the chocolate. For the rules all of it is there from the start.
/// </summary>
internal sealed class Reveals(StageTry stage)
{
    private const float BoosterInterval = 0.15f;
    private const float StreakInterval = 0.2f;
    private const float ChocolateInterval = 0.05f;
    private const float WatchSize = 220;

    private readonly List<(GameBlock Block, int ID, string Picture)> _specials = [];
    private readonly List<(GameBlock Block, int ID, string Picture)> _streak = [];
    private readonly List<Position> _chocolate = [];
    private int _stepBoosters;

    private static FlyPoint Middle => UIWindowManager.Singleton.GameAnchorObject(UIWindowManager.Anchor.Center);

    /// <summary>Boosters come from below the board's left edge.</summary>
    private FlyPoint BoosterSource => stage.PlaceOf(new Position(stage.Game.Area.Range.XStart, stage.Game.Area.Range.YEnd + 1));

    private BoardCells Cells => stage.View.Get<BoardCells>();

    public void Conceal()
    {
        foreach (PreGameUse use in stage.Game.PreGameUses.Where(static use => use.Result == PreGameResult.Applied))
        {
            ConcealBooster(use);
        }

        GameArea area = stage.Game.Area;
        foreach (Position cell in stage.Game.StreakCells)
        {
            _streak.Add(ConcealSpecial(cell, BoardNames.GetSpecialImgStr(area.GetBlock(cell)!.special)));
        }

        foreach (Position cell in area.Range)
        {
            if (area.Stage.CheckFlag(cell, GridFlag.Chocolate) && !area.IsClosedDoor(cell))
            {
                Cells.HideBlocker(cell);
                _chocolate.Add(cell);
            }
        }

        stage.View.Pieces.DisplayHp = FindBombs().Count == 0;
    }

    public void PlayStartBlockAnim()
    {
        int place = 0;
        foreach ((GameBlock block, int id, string picture) in _specials)
        {
            FlySpecial(block, id, picture, place++ * BoosterInterval);
        }

        for (int i = 0; i < _stepBoosters; i++)
        {
            stage.Steps.FlyBooster(BoosterSource, place++ * BoosterInterval);
        }

        foreach ((int i, (GameBlock block, int id, string picture)) in _streak.Index())
        {
            FlySpecial(block, id, picture, place * BoosterInterval + i * StreakInterval);
        }

        if (!stage.View.Pieces.DisplayHp)
        {
            ShowWatch();
        }

        foreach (Position cell in _chocolate)
        {
            stage.After(cell.x * ChocolateInterval, () => Cells.ShowBlocker(cell));
        }
    }

    private void ConcealBooster(PreGameUse use)
    {
        if (use.Item == PreGameItem.PlusStep)
        {
            stage.Steps.HoldBooster();
            _stepBoosters++;
        }

        foreach (Position cell in use.Cells)
        {
            _specials.Add(ConcealSpecial(cell, $"{PreGameBoosters.ItemOf(use.Item)}"));
        }
    }

    private (GameBlock Block, int ID, string Picture) ConcealSpecial(Position cell, string picture)
    {
        GameBlock block = stage.View.Pieces.At(cell)!;
        block.Disguise(block.Face with { Special = TSpecialBlock.Normal });
        return (block, block.ID, picture);
    }

    private void FlySpecial(GameBlock block, int id, string picture, float delay)
    {
        if (Target() is { } piece)
        {
            stage.Effects.AddFlyEffect(EffectSprite.UISIngleSprite, picture, "stepanim", BoosterSource, stage.PlaceOf(piece.Cell), 0, delay, Land);
        }

        // A quick player may have eaten it before anything arrives.
        LogicBlock? Target() => block.ID == id && block.Piece?.IsEating() == false ? block.Piece : null;

        void Land()
        {
            if (Target() is { } struck)
            {
                stage.View.Get<BirthShow>().SpecialMade(struck, SpecialOrigin.PreGameItem);
            }
        }
    }

    private void WindUpBombs()
    {
        float flight = 0;
        foreach (LogicBlock bomb in FindBombs())
        {
            flight = stage.Effects.AddFlyEffect(EffectSprite.UISIngleSprite, "EndRewardEffect", "TimeBombAlert", Middle, stage.PlaceOf(bomb.Cell));
        }

        stage.After(flight, () =>
        {
            stage.View.Pieces.DisplayHp = true;
            FindBombs().ForEach(stage.View.Pieces.TimeBombTicked);
        });
    }

    private List<LogicBlock> FindBombs()
    {
        List<LogicBlock> bombs = [];
        foreach (Position cell in stage.Game.Area.Range)
        {
            if (stage.Game.Area.GetBlock(cell) is { special: TSpecialBlock.TimeBomb } bomb)
            {
                bombs.Add(bomb);
            }
        }

        return bombs;
    }

    private void ShowWatch() => stage.Effects.AddTweenerAnim(
        new AnimParameter
        {
            spriteAtlast = EffectSprite.GameElemSprite1,
            justImg = true,
            imgName = "TimeStage_Watch",
            effectName = "TimeBombAlert",
            size = new Vector2(WatchSize),
            posFrom = Middle,
            callback = WindUpBombs,
        },
        null);
}
