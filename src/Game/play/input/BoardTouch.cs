using System.Numerics;
using Engine.Touch;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.IngameUi;
using Game.Shop;

namespace Game.Play;

/// <summary>Makes swaps of a finger's swipes and pairs of taps, and hands its taps to the item that is aimed.</summary>
internal sealed class BoardTouch(StageTry stage) : SilentListener
{
    private const float SwipeLength = BoardGeometry.BLOCKWIDTH * 0.4f;
    private const float TapSlack = 10;

    /// <summary>What two ways may differ by and still be as long: a finger's place has gone through two cameras.</summary>
    private const float Blur = 0.01f;

    private static readonly Position Nowhere = Position.UnAvailablePos;

    private readonly Selection _selection = new(stage.View);

    /// <summary>Where the finger took hold of a piece, on the board.</summary>
    private Vector2 _heldAt;
    private Position _held = Nowhere;

    /// <summary>A finger has come down in this try. The one that has pressed "Play" is still to be lifted, and means nothing.</summary>
    private bool _wasTouched;

    /// <summary>The finger came down on a piece that it may take, and has swapped nothing since.</summary>
    private bool _mayTap;

    /// <summary>It has made its swap, or belongs to a button: the board hears no more of it.</summary>
    private bool _isSpent;

    private static Touches Touches => BaseApplication.BaseSingleton.Scene.Touches;

    private BoardGame Game => stage.Game;

    public void Begin()
    {
        Touches.TouchStart += OnTouchBegin;
        Touches.Swipe += OnTouchMove;
        Touches.TouchUp += OnTouchEnd;
        Touches.SimpleTap += OnTap;
    }

    public void Clear()
    {
        Touches.TouchStart -= OnTouchBegin;
        Touches.Swipe -= OnTouchMove;
        Touches.TouchUp -= OnTouchEnd;
        Touches.SimpleTap -= OnTap;
        _selection.Clear();
    }

    /// <summary>While an item is aimed there is neither a hint nor a chosen piece.</summary>
    public void Tick()
    {
        bool aims = GlobalVars.UsingItem != PurchasedItem.None;
        stage.View.Get<PieceHints>().Held = aims;
        if (aims)
        {
            Select(Nowhere);
        }
    }

    /// <summary>Whatever was chosen is somewhere else afterwards, or gone.</summary>
    public override void PhaseChanged(TGameFlow phase)
    {
        if (phase != TGameFlow.EGameState_Playing)
        {
            LetGo();
            Select(Nowhere);
        }
    }

    /// <summary>Where both ways are as long, it is up or down.</summary>
    private static TDirection DirectionOf(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y) + Blur
        ? way.X > 0 ? TDirection.EDir_Right : TDirection.EDir_Left
        : way.Y < 0 ? TDirection.EDir_Down : TDirection.EDir_Up;

    /// <summary>An item that is aimed and a tool of the editor have the finger to themselves.</summary>
    private bool MayMove(Gesture gesture) =>
        gesture.Finger == 0 && GlobalVars.UsingItem == PurchasedItem.None && GlobalVars.EditState == TEditState.None && stage.IsMoveAble;

    private void OnTouchBegin(Gesture gesture)
    {
        _wasTouched = true;
        if (gesture.Finger != 0)
        {
            return;
        }

        // A lesson's text lies over the whole screen, and still its swap is to be made.
        _isSpent = gesture.OverWidget && !stage.Lesson.Holds;
        Vector2 point = OnBoard(gesture);
        Position cell = GetBlockByTouch(point);
        if (_isSpent || !MayMove(gesture) || !cell.IsAvailable() || !stage.Lesson.Allows(cell))
        {
            return;
        }

        if (Game.CanTake(cell))
        {
            Hold(cell, point);
            _mayTap = true;
        }
        else
        {
            stage.Skill.CountWrongClick();
        }
    }

    private void OnTouchMove(Gesture gesture)
    {
        if (_isSpent || !MayMove(gesture))
        {
            return;
        }

        Vector2 point = OnBoard(gesture);
        Position cell = GetBlockByTouch(point);
        if (!_held.IsAvailable())
        {
            // A finger that came down too early, or beside the pieces, takes the first one that it meets.
            if (!stage.Lesson.Holds && Game.CanTake(cell) && stage.Lesson.Allows(cell))
            {
                Hold(cell, point);
            }
        }
        else if (Vector2.Distance(point, _heldAt) >= SwipeLength)
        {
            Swipe(DirectionOf(point - _heldAt), onBoard: cell.IsAvailable());
        }
    }

    private void Swipe(TDirection direction, bool onBoard)
    {
        Position target = _held.GoTo(direction);
        if (!GameArea.CheckPosAvailable(target) || Game.Area.Stage.HasRopes(_held, direction))
        {
            if (!onBoard)
            {
                LetGo();
            }
        }
        else if (!Game.CanTake(target))
        {
            // It counts once, however long the finger pushes.
            stage.Skill.CountWrongClick();
            _isSpent = true;
        }
        else
        {
            _isSpent = MoveSelected(_held, target);
        }
    }

    private void OnTouchEnd(Gesture gesture)
    {
        if (_wasTouched)
        {
            stage.Start.Hurry();
        }

        if (gesture.Finger != 0)
        {
            return;
        }

        Position cell = _held;
        bool tapped = _mayTap && MayMove(gesture) && Vector2.Distance(OnBoard(gesture), _heldAt) < TapSlack;
        LetGo();
        if (tapped)
        {
            Tap(cell);
        }
        else
        {
            Select(Nowhere);
        }
    }

    private void Tap(Position cell)
    {
        Position first = _selection.Tapped;
        if (!first.IsAvailable() || Position.GetSqrtDistance(first, cell) != 1)
        {
            Select(cell);
        }
        else if (Game.Area.Stage.HasRopes(first, GameUitil.GetDirFromPos(first, cell)))
        {
            Select(Nowhere);
        }
        else
        {
            // While something still falls below either, the choice stays.
            MoveSelected(first, cell);
        }
    }

    /// <summary>Only a resting board is aimed at: what falls or is being eaten would be gone when the item lands.</summary>
    private void OnTap(Gesture gesture)
    {
        Position cell = GetBlockByTouch(OnBoard(gesture));
        if (gesture is { Finger: 0, OverWidget: false } && stage.IsMoveAble && Game.IsTurnOver && cell.IsAvailable()
            && stage.Items.IsTarget(GlobalVars.UsingItem, cell))
        {
            stage.View.Get<PieceHints>().ClearHelpPoint();
            Windows.Get<UIGameBottom>().SelectTarget(cell);
        }
    }

    private bool MoveSelected(Position from, Position to)
    {
        bool taught = stage.Lesson.Holds;
        if (!stage.Lesson.Allows(from) || !stage.Lesson.Allows(to) || !Game.CanSwap(from, to))
        {
            return false;
        }

        LetGo();
        Select(Nowhere);
        Game.Swap(from, to);
        if (taught)
        {
            LessonWindow.Current!.OnSwapBegun();
        }

        return true;
    }

    private void Hold(Position cell, Vector2 point)
    {
        _held = cell;
        _heldAt = point;
        _selection.Light(cell);
    }

    private void LetGo()
    {
        Hold(Nowhere, default);
        _mayTap = false;
    }

    private void Select(Position cell) => _selection.SetClickMoveSelectedPos(cell);

    private Vector2 OnBoard(Gesture gesture) =>
        stage.View.Node.ToLocal(UIWindowManager.Singleton.GameCamera.FromScreen(gesture.Point)).AsVector2();

    /// <summary>Any of the nine by nine cells, used or not.</summary>
    private Position GetBlockByTouch(Vector2 point)
    {
        Position cell = stage.View.Geometry.CellAt(new Vector3(point, 0));
        return GameArea.CheckPosAvailable(cell) ? cell : Nowhere;
    }
}
