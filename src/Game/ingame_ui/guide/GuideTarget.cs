using System.Numerics;
using Engine.Cameras;
using Engine.Scenes;
using Engine.Touch;

namespace Game.IngameUi;

/// <summary>The object that a step points at, while it is framed or lifted. Frame and hand follow it.</summary>
internal sealed class GuideTarget
{
    private static readonly Vector2 DefaultArea = new(300, 200);

    private readonly Node _object;
    private readonly FtueItem _item;
    private readonly Node _window;
    private readonly Node _aim;
    private readonly GuideMask _mask;
    private readonly LiftedObject? _lifted;
    private readonly FtueAnim? _anim;

    public GuideTarget(Node target, FtueItem item, Node window, GuideMask mask, LessonHand hand)
    {
        _object = target;
        _item = item;
        _window = window;
        _mask = mask;
        _aim = window.Find("Aim")!;
        _lifted = item.IsFramed ? null : new LiftedObject(target, window.Find("TargetPanel")!);
        _anim = _lifted is not null && item.pointToObjAnim > 0 ? new FtueAnim(target, item) : null;
        if (item.lockEvent)
        {
            Awaited = target.Get<BoxCollider>() is null ? _aim : FtuePressReceiver.IsInWindow(target) ? target : null;
        }

        Awaited?.GetOrAdd<FtuePressReceiver>().Enabled = true;
        _aim.Get<BoxCollider>()!.Size = DefaultArea;
        _aim.Active = Awaited == _aim;
        if (item.IsFramed)
        {
            mask.Frame(open: Awaited == target);
        }

        Follow();
        if (item.displayPoint || item.lockEvent)
        {
            hand.PointAt(_aim);
        }
    }

    /// <summary>What has to be clicked; none if any tap goes on. The hand's own area stands in for an object that takes no finger.</summary>
    public Node? Awaited { get; }

    /// <summary>Its window may close under it.</summary>
    public bool IsThere => !_object.Destroyed && _object.ActiveInTree;

    public void Follow()
    {
        _lifted?.Follow();
        if (IsThere && Camera.Showing(_object) is { } there && Camera.Showing(_window) is { } here)
        {
            Vector3 place = _window.ToLocal(here.FromScreen(there.ToScreen(_object.WorldPosition))) with { Z = 0 };

            // A step's measures are those of the object's own window, which may be shrunk to fit the screen.
            float scale = _object.Parent!.WorldScale.Y / _window.WorldScale.Y;
            _aim.Position = place + ((_item.point.ToVector3() + new Vector3(0, _item.pointAreaPos.y, 0)) * scale);
            if (_item.IsFramed)
            {
                Vector2 size = _aim.Get<BoxCollider>()!.Size = Vector2.Round(_item.pointArea.ToVector2() * scale / 2) * 2;
                _mask.PlaceFrame(place + (_item.pointAreaPos.ToVector3() * scale), size);
            }

            _anim?.Update();
        }
    }

    public void PutBack()
    {
        _aim.Active = false;
        if (!_object.Destroyed)
        {
            _object.Get<FtuePressReceiver>()?.Enabled = false;
            _anim?.Stop();
        }

        _lifted?.PutBack();
    }
}
