using System.Numerics;
using Engine.Touch;
using Game.App;
using Game.Board;
using Game.Play;

namespace Game.Editor;

/// <summary>The finger on the board while a tool is in the hand: a tap edits one cell, and a drag paints each that it passes.</summary>
/// <param name="edit">Edits a cell, and says whether that changed anything. The second value tells it that the stroke has changed some already.</param>
internal sealed class BrushFinger(Func<Position, bool, bool> edit)
{
    /// <summary>A quick finger skips no cell.</summary>
    private const float Step = GameArea.CellSize / 4f;

    private static readonly TEditState[] Paints =
        [TEditState.ChangeColor, TEditState.ChangeSpecial, TEditState.EditStageGrid, TEditState.EditRope, TEditState.DelPortal];

    private readonly HashSet<Position> _passed = [];
    private Vector2 _at;
    private bool _hasChanged;

    private static Touches Touches => BaseApplication.BaseSingleton.Scene.Touches;

    private static bool HasTool => GlobalVars.EditState != TEditState.None && StageTry.Current is not null && !StageTry.IsPaused;

    public void Begin()
    {
        End();
        Touches.TouchStart += OnTouchStart;
        Touches.Swipe += OnSwipe;
        Touches.SimpleTap += OnTap;
    }

    public void End()
    {
        Touches.TouchStart -= OnTouchStart;
        Touches.Swipe -= OnSwipe;
        Touches.SimpleTap -= OnTap;
    }

    private static Vector2 OnBoard(Gesture gesture) =>
        StageTry.Current!.View.Node.ToLocal(UIWindowManager.Singleton.GameCamera.FromScreen(gesture.Point)).AsVector2();

    private void OnTouchStart(Gesture gesture)
    {
        if (gesture.Finger == 0 && StageTry.Current is not null)
        {
            _passed.Clear();
            _at = OnBoard(gesture);
            _hasChanged = false;
        }
    }

    private void OnSwipe(Gesture gesture)
    {
        if (gesture is not { Finger: 0, OverWidget: false } || !HasTool || !Paints.Contains(GlobalVars.EditState))
        {
            return;
        }

        Vector2 to = OnBoard(gesture);
        Vector2 way = to - _at;
        for (float passed = 0; passed < way.Length(); passed += Step)
        {
            Edit(_at + (Vector2.Normalize(way) * passed));
        }

        Edit(to);
        _at = to;
    }

    private void OnTap(Gesture gesture)
    {
        if (gesture is { Finger: 0, OverWidget: false } && HasTool)
        {
            Edit(OnBoard(gesture));
        }
    }

    private void Edit(Vector2 point)
    {
        Position cell = StageTry.Current!.View.Geometry.CellAt(new Vector3(point, 0));
        if (GameArea.CheckPosAvailable(cell) && _passed.Add(cell))
        {
            _hasChanged |= edit(cell, _hasChanged);
        }
    }
}
